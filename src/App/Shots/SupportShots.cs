using Engine;
using Lobby;
using Messages;

namespace WordSort;

/// <summary>Badges, the change of a name, and what support tells, over the home page.</summary>
static class SupportShots
{
    public static IEnumerable<KeyValuePair<string, Action<Headless>>> All =>
        windows.Select(window => KeyValuePair.Create<string, Action<Headless>>(window.Key, game => Show(game, window.Value)))
            .Append(new("change-name-refused", game => ShotLobby.Use(game, lobby => RefuseName(game, lobby))));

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
            UserMgr.Instance.SetLocalBadge(1, 1004, upload: false);
            Badge(1004);
        },
        ["change-name"] = () => ChangeName(),
    };

    static void Badge(long id) => UIManager.Instance.ShowUIForms(UIDataDefine.BadgeEquipUI, id);

    static void ChangeName() => UIManager.Instance.ShowUIForms(UIDataDefine.ChangeNameUI, SValue.FromObject(new ChangeNameData()));

    static void RefuseName(Headless game, Lobby.Lobby lobby)
    {
        lobby.Switches.Set("api/WordUserService/UpdateNickName", new(Trouble.Refuse, ErrorCode.NameRefused));
        ChangeName();
        game.Run(1);
        game.Tap("Canvas/Layers/Popup/ChangeNameUI/Panel/InputNameNode/ClearBtn");
        game.Send(new TextInput("xX_%$!_Xx"));
        game.Step();
        game.Tap("Canvas/Layers/Popup/ChangeNameUI/Panel/BtnContinue");
        game.RunUntil(() => game.World.Find("Canvas/Layers/Popup/ChangeNameUI/Panel/Wrong")!.Active);
        game.Run(1);
    }

    static void Show(Headless game, Action open)
    {
        HomeShots.Reach(game, 23);
        open();
        game.Run(1.5);
    }
}
