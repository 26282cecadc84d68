using Engine;
using wordmsg;

namespace WordSort;

/// <summary>Opens each window of friends and visitors, with some players in it.</summary>
static class SocialSamples
{
    /// <summary>No part of the game shows the page, so it has no row in the table of windows.</summary>
    static readonly UIData page = new(eUIName.TestMainUI, "Prefabs/Social/UI/SocialUI");

    static readonly string[] names = ["Kenji", "Ida", "ليلى", "Maximilian von Hohenstein", "Zoe 🌊", "<b>Noor</b>", "Mei Lin", "سامي", "Jonas", "Pavel"];

    public static readonly IReadOnlyList<(string Name, Action Open)> All =
    [
        ("friends", Friends), ("friends-search", SearchFriends), ("friends-visitors", Visitors), ("guild-rows", GuildRows),
    ];

    public static void SearchFriends() => UIManager.Instance.ShowUIForms(UIDataDefine.SearchFriendUI, SValue.FromObject(Levels()));

    public static void Visitors() => UIManager.Instance.ShowUIForms(UIDataDefine.IntereactLogUI, SValue.FromObject(
        Rows(row => LangMgr.Instance.GetUIText("friend_ago", TimeHelper.FormatShortDuration(3600 * (1 + 2 * row))))));

    public static void Friends()
    {
        UIManager.Instance.ShowUIForms(page);
        UIManager.Instance.GetUI<SocialUI>(page)!.Show(Levels(), [.. Levels().Take(2)]);
    }

    public static void GuildRows()
    {
        var sheet = DemoDormant.Sheet();
        RoleInfo.SetSelfGuild(1, "Potters");
        foreach (var (place, player) in Rows(_ => "").Take(6).Index())
        {
            var made = World.Current.Assets.Instantiate("Prefabs/Guild/UI/GuildRow", sheet)!;
            made.Box.AnchoredPosition = new(0, -400 - 166 * place);
            var row = new RoleInfo(made.Find("content")!);
            row.BindGuildRow(made.Find("content")!);
            row.ShowRankIndex(place == 4 ? UserMgr.Instance.UserId : place + 1, place + 1);
            row.ShowUserInfo(place + 1, player.Player);
            row.ShowGuildName("Glaziers", 1 + place % 2);
            row.SetHelpCount(12 - place, 1 + place % 2);
            row.SetRoundValue(480 - 97 * place);
        }
    }

    static IReadOnlyList<SocialRow> Levels() => Rows(row => LangMgr.Instance.GetUIText("Home_Btn_Level", 412 - row * 37));

    static SocialRow[] Rows(Func<int, string> text) =>
        [.. names.Select((name, row) => new SocialRow(new() { avatarId = $"{row}", avatarType = AvatarType.BUILT_IN, nickStr = name, headFrameId = HeadHelper.DefaultHeadBgId }, text(row)))];
}
