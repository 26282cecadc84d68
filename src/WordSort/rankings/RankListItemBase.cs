using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A row of a ranking: a player at his place. A tap leads to his card.</summary>
/// <typeparam name="TData">a row, as the lobby sends it</typeparam>
public abstract class RankListItemBase<TData> : InfiniteListViewItem where TData : class
{
    const float MoveTime = 0.3f;

    bool _isPlayingAni;

    /// <summary>All that is seen of it. A pinned copy hides it.</summary>
    public SceneObject Content = null!;

    public Button BtnItem = null!;

    /// <summary>Rows may be filled before they were ever active.</summary>
    protected RoleInfo ItemHelper => field ??= new(Content);

    /// <summary>Instead of the way to the player's card.</summary>
    public Action? OnTap { get; set; }

    public TData? Data { get; private set; }

    protected abstract long GetUserId(TData row);

    protected override void Created()
    {
        base.Created();
        this.Listen(BtnItem, OnClick);
    }

    /// <param name="data">null while it isn't known</param>
    /// <param name="place">from 1</param>
    public void Show(TData? data, int place)
    {
        Data = data;
        Content.ActiveSelf = data != null;
        if (data != null) Fill(data, place);
    }

    protected abstract void Fill(TData data, int place);

    void OnClick()
    {
        if (_isPlayingAni || Data == null) return;
        if (OnTap != null) OnTap();
        else RankUI.Instance?.ShowButtonTip(GetUserId(Data), ItemHelper.GetHeadPosition(), GetDirection());
    }

    /// <summary>Pinned rows belong to no list: the screen decides.</summary>
    public override bool GetDirection() => Box.WorldPosition.Y < 0;

    public override Tween PlayMoveAni()
    {
        _isPlayingAni = true;
        Content.Box.AnchoredPosition = new(LangMgr.Instance.IsArabic() ? -FitDefine.PhoneWidth : FitDefine.PhoneWidth, 0);
        return Content.Box.MoveAnchored(Vector2.Zero, MoveTime).Ease(Ease.OutSine).OnComplete(() => _isPlayingAni = false);
    }

    public override void ClearAni()
    {
        World.Current.Tweens.Kill(Content.Box);
        Content.Box.AnchoredPosition = default;
        _isPlayingAni = false;
    }

    protected override void Deactivated()
    {
        ClearAni();
        base.Deactivated();
    }
}
