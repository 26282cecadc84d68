using Engine;

namespace WordSort;

/// <summary>Badges, the change of a name, and what support tells, over the home page.</summary>
static class SupportShots
{
    public static IEnumerable<KeyValuePair<string, Action<Headless>>> All =>
        windows.Select(window => KeyValuePair.Create<string, Action<Headless>>(window.Key, game => Show(game, window.Value)));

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
    };

    static void Badge(long id) => UIManager.Instance.ShowUIForms(UIDataDefine.BadgeEquipUI, id);

    static void Show(Headless game, Action open)
    {
        HomeShots.Reach(game, 23);
        open();
        game.Run(1.5);
    }
}
