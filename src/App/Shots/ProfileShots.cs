/*
 * Shows the player's profile and the tabs of its editor with the same made-up player in each
 * picture. Show reaches the home page, sets number, name and head, and only then calls the action
 * that opens a window. Edit passes Show an action that also unlocks frames, a name style and
 * badges, and afterwards taps a tab and, if asked, an item in its first row.
 */
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>The player's profile and the editor of his looks.</summary>
static class ProfileShots
{
    public static IEnumerable<KeyValuePair<string, Action<Headless>>> All => new Dictionary<string, Action<Headless>>
    {
        ["profile"] = game => Show(game, OpenProfile),
        ["profile-edit"] = game => Edit(game, 1),
        ["profile-edit-frames"] = game => Edit(game, 2, "HeadBg", 3),
        ["profile-edit-names"] = game => Edit(game, 3, "NickText", 1),
        ["profile-edit-badges"] = game => Edit(game, 4),
        ["profile-edit-leave"] = game =>
        {
            Edit(game, 1, "Head", 2);
            game.Tap(Editor + "PopBg/Close");
            game.Run(1);
        },
    };

    const string Editor = "Canvas/Layers/Popup/UserInfoUI/Panel/";

    /// <summary>Some things are there for a time, some are new, and one has run out.</summary>
    /// <param name="page">from 1 on</param>
    /// <param name="choice">what is chosen in its first row, from 1 on; 0 = nothing</param>
    static void Edit(Headless game, int page, string list = "", int choice = 0)
    {
        // The unlocks are handed over as an action because UserMgr is to be changed only once Show
        // has brought the game up, and still before the editor opens.
        Show(game, () =>
        {
            var (player, now) = (UserMgr.Instance, TimeHelper.GetServerTimeMs());
            // Even ids get 0 in place of an end time. Odd ones end 2 seconds from now plus id % 7
            // times 30,000,000 ms, which is 8 h 20 min: id 15 gets one such span, while id 21 gets
            // none and runs out before the picture is taken.
            foreach (var frame in HeadBgCfgLoader.Instance.GetConfig().Skip(2)) player.UnlockHeadFrame(frame.headFrameId, frame.headFrameId % 2 == 0 ? 0 : now + 2000 + frame.headFrameId % 7 * 30_000_000L);
            player.UnlockNameFacade(270001, now + 290_000_000);
            player.UnlockBadge(1003, 0);
            player.UnlockBadge(1001, 0);
            // Worn only after it was unlocked above, and kept on this device.
            player.SetLocalBadge(1, 1003, upload: false);
            UIManager.Instance.ShowUIForms(UIDataDefine.UserInfoUI);
        });
        game.Tap($"{Editor}TabNode/{page}");
        game.Run(2);
        if (choice > 0) game.Tap($"{Editor}SeleNode/{list}/Content/Row(Clone)/{choice}");
        game.Run(0.5);
    }

    static void Show(Headless game, Action open)
    {
        HomeShots.Reach(game, 23);
        // Set after the launch and before the window opens, so that it shows these fixed values.
        LoginMgr.Instance.LoginInfo.Value.showId = 204_829_137;
        LoginHelper.SaveCachedNickname("Marina");
        UserMgr.Instance.SetLocalHead("0", AvatarType.BUILT_IN, upload: false);
        open();
        game.Run(1.5);
    }

    static void OpenProfile() => UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(UserMgr.Instance.UserId)));
}
