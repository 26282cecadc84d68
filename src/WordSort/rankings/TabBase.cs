using Engine;

namespace WordSort;

/// <summary>As reports call the lists.</summary>
public enum RankFirstType { None, Levels, Cash, FirstWin, WinSteak }

/// <summary>A list of the ranking page. It has the whole screen while it is open.</summary>
public abstract partial class TabBase : Component, IScroll
{
    const float MoveTime = 0.5f, ButtonTime = 3;

    Tween? jump, hiding;

    /// <summary>The jump goes to the first row.</summary>
    bool isToTop;

    // --- For reports

    public abstract RankFirstType Kind { get; }
    public abstract RankingTab Tab { get; }
    public virtual RankingType Region => RankingType.None;

    // ---

    public Button _closeButton = null!;

    /// <summary>To the top; there while the player drags, and a little longer.</summary>
    public Button btnTop = null!;
    public InfiniteListView scrollList = null!;
    public ScrollRectPro scrollRect = null!;

    /// <summary>The list is on its way to a row: what it passes isn't looked at.</summary>
    protected bool IsJumping => jump is { IsActive: true };

    protected override void Activated()
    {
        base.Activated();
        ModuleCenter.GetAdsModule()?.HideBannerBehind(this);
        this.Listen(_closeButton, OnCloseClick);
        this.Listen(btnTop, () => MoveTo(0, RowPlace.Top));
        // A press on whatever has no meaning of its own.
        this.Listen(Owner.GetOrAdd<Button>(), RankUI.HideTips);
        (scrollRect.BeginDrag, scrollRect.EndDrag) = (_ => OnDragBegan(), _ => OnDragEnded());
        scrollRect.Changed += OnScrolled;
        HideJumpButton();
    }

    protected override void Deactivated()
    {
        scrollRect.ClearDragOnComplete();
        scrollRect.Changed -= OnScrolled;
        jump?.Kill();
        base.Deactivated();
    }

    void OnScrolled(System.Numerics.Vector2 position) => OnScrollChanged();

    protected abstract void OnScrollChanged();

    /// <summary>Opens it, anew at the top.</summary>
    public virtual void Display() => Owner.ActiveSelf = true;

    public virtual void Close()
    {
        if (!Owner.ActiveSelf) return;
        Owner.ActiveSelf = false;
        EventDefine.OnRankTabClose.Invoke();
    }

    static void OnCloseClick() => RankUI.Instance?.CloseSubPage();

    // --- Ways through the list

    protected void MoveTo(int row, RowPlace place)
    {
        RankUI.HideTips();
        HideJumpButton();
        jump?.Kill();
        isToTop = row == 0;
        jump = scrollList.MoveTo(row, MoveTime, place, margin: scrollList.TopPadding).OnComplete(OnScrollChanged);
    }

    /// <summary>Over its bar and the pinned rows the wheel turns the list, too.</summary>
    public void OnScroll(PointerEvent pointer) => scrollRect.OnScroll(pointer);

    void OnDragBegan()
    {
        RankUI.HideTips();
        var wasOnWayToTop = IsJumping && isToTop;
        jump?.Kill();
        if (wasOnWayToTop) scrollRect.Offset = default;
        hiding?.Kill();
        btnTop.Owner.ActiveSelf = scrollList.IsCanScroll;
    }

    void OnDragEnded()
    {
        hiding?.Kill();
        hiding = this.After(ButtonTime, HideJumpButton);
    }

    protected void HideJumpButton() => btnTop.Owner.ActiveSelf = false;
}
