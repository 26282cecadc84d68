using Engine;

namespace WordSort;

/// <summary>The one dim mask, which lies right under the popup in front.</summary>
public sealed partial class UIMaskManager : MgrSingleton<UIMaskManager>
{
    const float FadeTime = 0.2f, AppearTime = 0.15f;

    SceneObject goMaskPanel = null!;
    Image image = null!;
    Group canvasGroup = null!;
    Tween? fadeTween, appearTween;

    protected override void Created()
    {
        base.Created();
        goMaskPanel = UIManager.Instance.GetPopupNode().FindDeep("UIMask")!;
        image = goMaskPanel.Get<Image>()!;
        canvasGroup = goMaskPanel.GetOrAdd<Group>();
    }

    /// <summary>Not while it fades away.</summary>
    public bool isMaskOn() => goMaskPanel.Active && fadeTween is not { IsActive: true };

    /// <summary>From 0 to 1, as it is seen now.</summary>
    public float Darkness => goMaskPanel.Active ? image.Alpha * canvasGroup.Alpha : 0;

    /// <summary>Brings a popup to the front, with the mask that it asks for behind it.</summary>
    public void SetMaskWindow(SceneObject window, UIFormLucenyType lucency)
    {
        switch (lucency)
        {
            case UIFormLucenyType.Lucency: Show(0); break;
            case UIFormLucenyType.Translucence: Show(50 / 255f); break;
            case UIFormLucenyType.ImPenetrable: Show(0.9f); break;
            case UIFormLucenyType.Pentrate: HideMaskWindow(); break;
        }
        if (lucency != UIFormLucenyType.ImMask) goMaskPanel.ToLast();
        window.ToLast();
    }

    void Show(float alpha)
    {
        Appear();
        SetMaskAlpha(alpha);
    }

    /// <summary>From one popup to the next it stays.</summary>
    void Appear()
    {
        var seen = goMaskPanel.ActiveSelf ? canvasGroup.Alpha : 0;
        fadeTween?.Kill();
        appearTween?.Kill();
        canvasGroup.Alpha = seen;
        goMaskPanel.ActiveSelf = true;
        if (seen < 1) appearTween = canvasGroup.FadeTo(1, AppearTime).Ease(Ease.OutQuad);
    }

    /// <summary>It goes together with the popup, and takes touches until then: the second click of two on a close button means nothing behind it.</summary>
    public void HideMaskWindow()
    {
        if (!isMaskOn()) return;
        appearTween?.Kill();
        // What it belonged to is in the picture of the old screen.
        fadeTween = canvasGroup.FadeTo(0, SceneChange.IsRunning ? 0 : FadeTime).OnComplete(() => goMaskPanel.ActiveSelf = false);
    }

    // --- Its colour

    /// <summary>At once, whatever it was changing to.</summary>
    public void SetMaskAlpha(float alpha)
    {
        World.Current.Tweens.Kill(image);
        image.Color = Color.Black.WithAlpha(alpha);
    }

    public void SetMaskLucency() => SetMaskAlpha(0);
}
