/*
 * Puts a player into the design contest at a chosen number of wins and opens its windows or its
 * button on the home page. Climb lays the ground for the rest: it fixes the clock, writes a
 * config, loads it and fills the shared contest data. Invite, Button, Look and Lose call it first
 * and then change a detail, such as the time of a loss or the wins already shown. Only after that
 * do they open a window or refresh the page, because these draw from the data.
 */
using System.Globalization;
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>The design contest in a climb of a player.</summary>
static class ContestShots
{
    const string Popups = "Canvas/Layers/Popup/";

    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["contest-enter"] = game => Invite(game, lostAgo: 0),
        ["contest-cooling"] = game => Invite(game, lostAgo: 5.5),
        ["contest-match"] = game =>
        {
            Climb(game, 0);
            UIManager.Instance.ShowUIForms(UIDataDefine.DesignerEnterUI);
            game.Run(4);
        },
        ["contest-board"] = game => Look(game, 3, shown: 3),
        ["contest-start"] = game => Look(game, 0, shown: -1),
        ["contest-help"] = game =>
        {
            Look(game, 2, shown: 2);
            UIManager.Instance.ShowUIForms(UIDataDefine.DesignerHelpUI);
            game.Run(1);
        },
        ["contest-out"] = game =>
        {
            Lose(game);
            game.Run(4);
        },
        ["contest-top"] = game => Look(game, 7, shown: 7, seconds: 1.6),
        ["contest-reward"] = game => Look(game, 7, shown: 7, seconds: 6),
        ["contest-paid"] = game => Look(game, 7, shown: 7, received: 1),
        ["contest-button"] = game => Button(game, 2),
        ["contest-button-open"] = game => Button(game, -1),
        ["contest-button-prize"] = game => Button(game, 7),
        ["contest-button-done"] = game => Button(game, 7, received: 1),
        ["contest-button-cooling"] = game =>
        {
            Button(game, -1);
            // Lost 300,000 ms ago, which is five minutes. The button has been drawn by then, so it
            // needs the refresh on the next line.
            Contest.Data.failTime = TimeHelper.GetServerTimeMs() - 300_000;
            HomeUI.Instance!.Refresh(SValue.FromEnum(RefreshType.Designer));
            game.Run(0.5);
        },
    };

    static DesignerMgr Contest => DesignerMgr.Instance;

    /// <summary>The home page, in the morning.</summary>
    /// <param name="levels">won; below 0: not in the contest</param>
    static void Climb(Headless game, int levels, int received = 0)
    {
        // Moves the clock by the difference to a fixed morning, before the home page or the
        // contest data take any time from it.
        game.Time.Advance(new DateTime(2026, 4, 16, 9, 41, 24) - TimeHelper.GetServerDateTime());
        HomeShots.Reach(game, 24);
        // The file must exist before the loader is initialized with 1, the number in its name.
        Utils.WriteEncryptedFile(PathDefine.CDNConfigs + "Activity/", "Designer_1",
            """{ "id": 1, "sMOnstate": true, "sMLevel": 12, "period": 1, "peopleNum": 100, "levelCount": 7, "reward": { "goodsInfos": [ { "goodsId": 1001, "count": 800 } ] } }""");
        ActivityConfigHub.GetDesignerLoader().Initialize(1);
        var data = Contest.Data;
        (data.hasQueryed, data.invitedOn, data.data) = (true, TimeHelper.GetDayStartMs(TimeHelper.GetServerTimeMs()), null);
        // The data stay null here, which is how a player outside the contest is told from one with
        // 0 wins.
        if (levels < 0) return;
        data.data = new();
        // A hundred records, as peopleNum says. Number 0 is the player, the others get ids from
        // 1,000,001 to 1,000,099. Since 7 and 15 share no factor, the avatars run through all of 0
        // to 14 before one repeats: 3, 10, 2 and so on.
        for (var i = 0; i < 100; i++) data.data.record.Add(new()
        {
            userId = i == 0 ? UserMgr.Instance.UserId : i + 1_000_000, avatarType = AvatarType.BUILT_IN, avatar = ((i * 7 + 3) % 15).ToString(CultureInfo.InvariantCulture),
            finishedTime = TimeHelper.GetNextDayStartMs(), signUpTime = TimeHelper.GetServerTimeMs(),
        });
        var own = Contest.OwnRecord!;
        (own.currentNum, own.received) = (levels, received);
        // The levels won start at 21: three wins are 21, 22 and 23, so the next to play is 24, the
        // one that Lose reports.
        own.passLevel.AddRange(Enumerable.Range(21, levels));
        (data.curAniPro, data.isSeen) = (levels, true);
    }

    /// <summary>
    /// lostAgo is in minutes, so 5.5 becomes 330,000 ms; 0 leaves the time of the loss untouched.
    /// </summary>
    static void Invite(Headless game, double lostAgo)
    {
        Climb(game, -1);
        if (lostAgo > 0) Contest.Data.failTime = TimeHelper.GetServerTimeMs() - (long)(lostAgo * 60_000);
        UIManager.Instance.ShowUIForms(UIDataDefine.DesignerEnableUI);
        game.Run(1);
    }

    public static void Button(Headless game, int levels, int received = 0)
    {
        Climb(game, levels, received);
        // The home page was drawn before the contest data were written, so it has to be refreshed.
        HomeUI.Instance!.Refresh(SValue.FromEnum(RefreshType.All));
        game.Run(0.5);
    }

    public static void Look(Headless game, int levels, int shown, double seconds = 3, int received = 0)
    {
        Climb(game, levels, received);
        // Replaces the value from Climb, which equals the wins. With 3 wins and shown = 2 the
        // window still has one step to play; with equal numbers it has none.
        Contest.Data.curAniPro = shown;
        UIManager.Instance.ShowUIForms(UIDataDefine.DesignerUI);
        game.Run(seconds);
    }

    /// <summary>The fourth level is lost.</summary>
    public static void Lose(Headless game)
    {
        // Runs no time after the window opens, so that a caller can wait for the end or film it
        // from the beginning.
        Climb(game, 3);
        Contest.OnLevelEnd(isWin: false, 24);
        UIManager.Instance.ShowUIForms(UIDataDefine.DesignerUI);
    }
}
