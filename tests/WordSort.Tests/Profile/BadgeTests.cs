/*
 * Checks how a badge is shown at a place and how a player puts one on or takes it off in its
 * window. The first test works on a bare stage with one prefab. The second plays through the
 * window in a kept game and compares the badge stored there with the one in the lobby's account.
 */
using Lobby;

namespace WordSort.Tests;

public sealed class BadgeTests
{
    [Fact]
    public void A_place_shows_one_badge_and_makes_each_once()
    {
        using var stage = new Stage();
        BadgeCfgLoader.Instance.Init();
        var place = stage.Game.World.Assets.Instantiate("Prefabs/Common/BadgeCommon/CommonBadge", stage.Canvas)!.Get<CommonBadge>()!;
        // ShowBadge is true only when another badge comes into view: the repeated 1001 gives
        // false, and so do 0 and the unknown 7, which leave the place empty. SingleOrDefault would
        // throw if two badges were active at once.
        var seen = new[] { 1001L, 1001, 1002, 0, 7, 1001 }.Select(id => (place.ShowBadge(id), place.m_badgePanel.GetInChildren<Badge>(includeInactive: false).SingleOrDefault()?.m_icon.Sprite?.Name)).ToList();
        const string shell = "parts-player/badge-shell-small", anchor = "parts-player/badge-anchor-small";
        Assert.Equal([(true, shell), (false, shell), (true, anchor), (false, null), (false, null), (true, shell)], seen);
        // Three changes made only two objects: the last 1001 switched the first one on again.
        Assert.Equal([true, false], place.m_badgePanel.Children.Select(badge => badge.ActiveSelf));
    }

    [Fact]
    public void A_badge_is_worn_and_taken_off_from_close_up()
    {
        const string Panel = "Canvas/Layers/Popup/BadgeEquipUI/Panel/";
        using var kept = KeptGame.Played();
        _ = kept.Lobby;
        kept.Game.RunUntil(() => MainNavBar.Instance != null && LoginMgr.Instance.LoginFinish);
        // There is no badge 7, so the window must not stay open.
        Open(7);
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.BadgeEquipUI));

        // The badge isn't unlocked yet: the tap changes nothing and leaves the window open, so
        // it's closed by hand.
        Press(1001, "NotBtn");
        Assert.Equal(0, Worn());
        Assert.True(UIManager.Instance.ExistUI(UIDataDefine.BadgeEquipUI));
        kept.Game.Tap(Panel + "PopBg/Close");
        UserMgr.Instance.UnlockBadge(1001, 0);
        // Taken off before the lobby has answered that he wears it.
        kept.Lobby.Switches.Set("api/UserService/saveBadge", new Switch(Trouble.Late));
        Press(1001, "EquipBtn");
        Assert.Equal(1001, Worn());
        // Only the answer is held back; the lobby has already stored the badge. Taking it off now
        // must not be undone when that answer arrives.
        kept.Game.RunUntil(() => AtLobby() == 1001);
        Press(1001, "UnequipBtn");
        Assert.Equal(0, Worn());
        kept.Lobby.Switches.TakeAllBack();
        kept.Game.RunUntil(() => AtLobby() == 0);

        // Alone keeps the lobby from working on its accounts while the test reads them.
        long AtLobby() => kept.Lobby.Alone(() => kept.Lobby.Get<Accounts>().Find(UserMgr.Instance.UserId)!.Info.badge);

        void Open(long id)
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.BadgeEquipUI, id);
            kept.Game.Run(1);
        }

        void Press(long id, string button)
        {
            Open(id);
            // Exactly one button may be active, which shows what state the window sees the badge
            // in.
            Assert.Equal([button], kept.Game.World.Find(Panel + "Button")!.Children.Where(each => each.ActiveSelf).Select(each => each.Name));
            kept.Game.Tap(Panel + "Button/" + button);
            kept.Game.Run(1);
        }

        static long Worn()
        {
            UserMgr.Instance.GetLocalBadge(out var id, out _);
            return id;
        }
    }
}
