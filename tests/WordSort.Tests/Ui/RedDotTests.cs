/*
 * Checks the number badge against counts held by the managers: the constructor gives Support 98
 * and Life_Gift two entries, and Make builds a badge that sums the types it is given. Shown reads
 * back the dot and its text. The other types used here stay at zero.
 */
using Engine;

namespace WordSort.Tests;

public sealed class RedDotTests : IDisposable
{
    readonly Stage stage = new();

    public RedDotTests()
    {
        RedDotManager.Instance.Init();
        SupportMgr.Instance.feedBackRed = 98;
        LifeMgr.Instance.giftLife.Value = new() { detail = { new(), new() } };
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The callback runs before Stage puts the node on the canvas, so dot, text and types are in
    /// place when the badge's hooks first need them.
    /// </summary>
    RedDotItem Make(string name, Action<RedDotItem> set) => stage.Add<RedDotItem>(name, set: badge =>
    {
        badge.Go_RedDot = SceneObject.Create("Dot", badge.Owner);
        SceneObject.Create("Text", badge.Go_RedDot).Add<UIText>();
        badge.redDotStyle = RedDotStyle.Number;
        set(badge);
    });

    /// <summary>
    /// The text is read even while the dot is hidden, which is why hidden badges are expected to
    /// hold "0".
    /// </summary>
    static (bool, string) Shown(RedDotItem badge) => (badge.Go_RedDot!.ActiveSelf, badge.Go_RedDot.Find<UIText>("Text")!.Content);

    [Theory]
    [InlineData(true, "98", false, RedDotType.Support)]
    [InlineData(true, "100", false, RedDotType.Support, RedDotType.Life_Gift)]
    [InlineData(true, "99+", true, RedDotType.Life_Gift, RedDotType.Dress_Hat, RedDotType.Support)]
    [InlineData(false, "0", true, RedDotType.Email, RedDotType.Dress_Hat)]
    [InlineData(false, "0", false)]
    public void A_badge_sums_up_all_that_waits_behind_it(bool shown, string text, bool plus, params RedDotType[] types)
    {
        var badge = Make("Badge", made => (made.usePlus, made.redDotTypes) = (plus, [.. types]));
        Assert.Equal((shown, text), Shown(badge));
    }

    [Fact]
    public void A_badge_looks_again_when_told_until_it_is_taken_off()
    {
        var badge = Make("Badge", made => made.redDotTypes = [RedDotType.Support, RedDotType.Life_Gift]);
        (SupportMgr.Instance.feedBackRed, LifeMgr.Instance.giftLife.Value) = (0, new());
        // Email is not among the badge's types, so the stale 98 + 2 stays.
        RedDotManager.Instance.Notify(RedDotType.Email);
        Assert.Equal((true, "100"), Shown(badge));
        RedDotManager.Instance.Notify(RedDotType.Life_Gift);
        Assert.Equal((false, "0"), Shown(badge));

        SupportMgr.Instance.feedBackRed = 5;
        RedDotManager.Instance.Unregister(badge);
        RedDotManager.Instance.Notify(RedDotType.Support);
        RedDotManager.Instance.Notify(RedDotType.Life_Gift);
        Assert.Equal((false, "0"), Shown(badge));
        // Without a frame in between, a direct refresh still leaves the old text; after Step the
        // same call reads the 5.
        badge.RefreshRedCount();
        Assert.Equal((false, "0"), Shown(badge));
        stage.Game.Step();
        badge.RefreshRedCount();
        Assert.Equal((true, "5"), Shown(badge));
    }
}
