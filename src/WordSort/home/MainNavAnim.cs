using Engine;

namespace WordSort;

/// <summary>Shares the bar among its buttons, the chosen one getting more, and slides the plate behind that one.</summary>
public sealed class MainNavAnim : Component
{
    public const float NavDwTime = 0.4f;
    public const Ease NavDwEase = Ease.OutQuart;

    /// <summary>Of the chosen button, in parts of the bar.</summary>
    const float SelectWidth = 443f / 1080;

    readonly List<Tween> slides = [];
    MainNav selected = MainNav.Home;

    /// <summary>Behind the chosen button.</summary>
    public Box bg0 = null!;

    /// <summary>The buttons, from left to right.</summary>
    public SceneObject btns = null!;

    public bool IsPlaying { get; private set; }

    /// <summary>At once, also from the middle of a slide.</summary>
    public void Init(MainNav selected)
    {
        Stop();
        this.selected = selected;
        bg0.AnchoredPosition = new(CenterOf((int)selected, (int)selected), bg0.AnchoredPosition.Y);
        foreach (var (index, button) in btns.Children.Index())
        {
            button.Box.Width = WidthOf(index, (int)selected);
            button.Box.AnchoredPosition = new(CenterOf(index, (int)selected), button.Box.AnchoredPosition.Y);
        }
    }

    public void AnimTo(MainNav from, MainNav to)
    {
        if (from == to) return;
        Stop();
        (selected, IsPlaying) = (to, true);
        slides.Add(bg0.MoveAnchored(0, CenterOf((int)to, (int)to), NavDwTime).Ease(NavDwEase).OnComplete(() =>
        {
            IsPlaying = false;
            EventDefine.MainNavFinish.Invoke();
        }));
        foreach (var (index, button) in btns.Children.Index())
        {
            button.Box.Width = WidthOf(index, (int)to);
            slides.Add(button.Box.MoveAnchored(0, CenterOf(index, (int)to), NavDwTime).Ease(NavDwEase));
        }
    }

    protected override void Deactivated()
    {
        Init(selected);
        base.Deactivated();
    }

    void Stop()
    {
        foreach (var slide in slides) slide.Kill();
        slides.Clear();
        IsPlaying = false;
    }

    float WidthOf(int button, int selected) => Box.Width * (button == selected ? SelectWidth : (1 - SelectWidth) / (btns.Children.Count - 1));

    /// <summary>From the bar's middle.</summary>
    float CenterOf(int button, int selected)
    {
        var center = WidthOf(button, selected) / 2 - Box.Width / 2;
        for (var left = 0; left < button; left++) center += WidthOf(left, selected);
        return LangMgr.Instance.IsArabic() ? -center : center;
    }
}
