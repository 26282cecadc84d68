/*
 * Brings a headless game to states of the badge, name, update and help windows. The actions in
 * windows need only the home page, and Show wraps each into a state that the caller can draw. The
 * two states of a name change in progress need a lobby instead, whose answer to the request is set
 * by a Switch.
 */
using Engine;
using Lobby;
using Messages;
using wordmsg.game;

namespace WordSort;

/// <summary>Badges, the change of a name, and what support tells, over the home page.</summary>
static class SupportShots
{
    /// <summary>
    /// Built anew at each reading. Static initializers run from top to bottom, so a stored value
    /// here would find windows still null.
    /// </summary>
    public static IEnumerable<KeyValuePair<string, Action<Headless>>> All =>
        windows.Select(window => KeyValuePair.Create<string, Action<Headless>>(window.Key, game => Show(game, window.Value)))
            .Append(new("change-name-waiting", game => ChangeName(game, new(Trouble.Never))))
            .Append(new("change-name-refused", game => ChangeName(game, new(Trouble.Refuse, ErrorCode.NameRefused))));

    static readonly Dictionary<string, Action> windows = new()
    {
        ["badge"] = () => Badge(1001),
        ["badge-wear"] = () =>
        {
            UserMgr.Instance.UnlockBadge(1003, 0);
            Badge(1003);
        },
        ["badge-worn"] = () =>
        {
            UserMgr.Instance.UnlockBadge(1004, 0);
            // Unlocked above and now worn as well, while 1003 is only unlocked and 1001 is opened
            // without either; upload: false keeps the change on this side.
            UserMgr.Instance.SetLocalBadge(1, 1004, upload: false);
            Badge(1004);
        },
        ["change-name"] = ChangeName,
        ["change-name-long"] = () =>
        {
            LoginHelper.SaveCachedNickname("WWWWWWWWWWWWWWW");
            ChangeName();
        },
        ["update"] = () => Update(2),
        ["update-needed"] = () => Update(3),
        // No browser opens such an address.
        ["help-closed"] = () => UIManager.Instance.ShowUIForms(UIDataDefine.WebUI, "page://localhost:41873/help"),
    };

    static void Badge(long id) => UIManager.Instance.ShowUIForms(UIDataDefine.BadgeEquipUI, id);

    static void Update(int level)
    {
        // Fills in the version info by hand, ahead of the check that follows. The two update
        // states differ only in tipLevel.
        SupportMgr.Instance.versionInfos.Value = [new() { module = Module.MODULE_ALL, version = "1.1.0.0", tipLevel = level }];
        SupportMgr.Instance.CheckModuleUpdate(Module.MODULE_ALL, null);
    }

    static void ChangeName() => UIManager.Instance.ShowUIForms(UIDataDefine.ChangeNameUI, SValue.FromObject(new ChangeNameData()));

    static void ChangeName(Headless game, Switch trouble)
    {
        // The switch must be set before the tap on BtnContinue, which sends the new name.
        ShotLobby.Reach(game).Switches.Set("api/WordUserService/UpdateNickName", trouble);
        ChangeName();
        game.Run(1);
        // Empties the field, so that the name typed next stands alone.
        game.Tap("Canvas/Layers/Popup/ChangeNameUI/Panel/InputNameNode/ClearBtn");
        game.Send(new TextInput("xX_%$!_Xx"));
        game.Step();
        game.Tap("Canvas/Layers/Popup/ChangeNameUI/Panel/BtnContinue");
        // With Trouble.Never the condition holds at once and only the last second passes, as there
        // is no refusal to wait for. Otherwise it waits until the window shows "Wrong".
        game.RunUntil(() => trouble.Trouble == Trouble.Never || game.World.Find("Canvas/Layers/Popup/ChangeNameUI/Panel/Wrong")!.Active);
        game.Run(1);
    }

    static void Show(Headless game, Action open)
    {
        HomeShots.Reach(game, 23);
        open();
        game.Run(1.5);
    }
}
