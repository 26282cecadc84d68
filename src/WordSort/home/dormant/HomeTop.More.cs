/*
 * Adds to the top bar the display of endless lives, the press on the stars and a sparkle on the
 * portrait. ShowOtherLives answers the class's own life display through its ref flag, where true
 * means that the usual count is not to be written. The sparkle object and its hiding timer are
 * kept between calls so that ShowEffect can restart them.
 */
using Engine;

namespace WordSort;

// Lives without end, stars, and a spark at the portrait.
public sealed partial class HomeTop
{
    const float EffectSeconds = 0.5f;

    SceneObject? effect;
    Tween? hiding;

    partial void ShowOtherLives(ref bool isShown)
    {
        // Frozen lives also count as shown, but then the labels are left as they stand; only
        // endless lives write the sign and the countdown.
        isShown = HomeMgr.Instance.IsLifeFrozen || LifeMgr.Instance.IsInfiniteLife;
        if (!isShown || HomeMgr.Instance.IsLifeFrozen) return;
        // What is shown afterwards is written anew.
        (lifeValue, secondsShown) = (-1, -1);
        (lifeNum.Content, lifeTime.Content) = ("∞", TimeHelper.FormatCountdown(LifeMgr.Instance.InfiniteLifeSeconds));
        (lifeTime.Owner.ActiveSelf, lifeFull.Owner.ActiveSelf, lifeAdd.ActiveSelf) = (true, false, false);
    }

    public void OnStarClick() => Open(static () => Unavailable.OpenOrTell(UIDataDefine.EarnStarsUI));

    public void ShowEffect()
    {
        effect ??= ResourcesManager.Instance.LoadAndInstUI("Prefabs/Effects/CoinSparkle", headBtn.Owner);
        if (effect is not { } shown) return;
        // Otherwise the timer of an earlier call would cut the new spark short: called at 0 and
        // 0.3 s, it would vanish at 0.5 s instead of 0.8 s.
        hiding?.Kill();
        shown.ActiveSelf = false;
        shown.ActiveSelf = true;
        hiding = World.Current.Tweens.Call(EffectSeconds, () => shown.ActiveSelf = false).TieTo(shown);
    }

    /// <summary>The counters lie over what has a lower order.</summary>
    public void SetSortingOrder(int order)
    {
        var depth = Owner.GetOrAdd<UIDepth>();
        depth.order = order;
        depth.SetCanvasOverride(true);
    }
}
