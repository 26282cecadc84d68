using Engine;
using wordmsg.game;

namespace WordSort;

/// <summary>The way through the numbered levels.</summary>
public sealed partial class UserLevelAsset : BaseUserAsset<GameLevelArchive>
{
    const string PopMaxLevel = "PopMaxLevel", Replay = "ReplayLevel";

    /// <summary>Those that are still to come, so that each comes once before any comes twice.</summary>
    static readonly PerWorld<Stack<int>> replays = new(() => []);

    /// <summary>The last one passed; 0 for a new player.</summary>
    public int Level => Data.level;

    public bool IsMaxLevel => Level >= GameDefine.InsideLevelCount;
    public int WinStreakCount => Data.straight_win_count;
    public int FailStreakCount => Data.straight_fail_count;
    public int MaxStreak => Data.max_streak;

    /// <summary>Of all time.</summary>
    public int FailureCount => Data.failure_count;

    /// <summary>Wins of this week since the last loss.</summary>
    public int WeekWinCount => TimeHelper.IsSameWeek(Data.week_tick) ? Data.week_win_count : 0;

    /// <summary>Which set of levels the player gets.</summary>
    public int LevelScheme => Data.current_level_scheme is > 0 and var chosen ? chosen : GameDefine.DefaultLevelScheme;

    protected override string CacheKey => "UserLevelAssetCache";

    GameLevel Data => Archive.data!;

    /// <summary>The one to play. After the last one it is a replay, the same until a level has ended.</summary>
    public int NextLevel() => IsMaxLevel ? NextReplay() : Level + 1;

    /// <summary>Whether a level comes again for who has passed them all.</summary>
    public static bool IsReplay(int level) => level is >= GameDefine.RoundLevelStart and <= GameDefine.InsideLevelCount;

    public void SetLevel(int level)
    {
        if (level == Level) return;
        Data.level = level;
        Save();
    }

    public void SetLevelScheme(int scheme)
    {
        if (scheme == Data.current_level_scheme) return;
        Data.current_level_scheme = scheme;
        Save();
    }

    /// <summary>Records how a level ended, and tells the lobby at once.</summary>
    public void FinishLevel(bool isWin)
    {
        var data = Data;
        data.week_win_count = isWin ? WeekWinCount + 1 : 0;
        data.week_tick = TimeHelper.GetServerTimeMs();
        data.straight_win_count = isWin ? data.straight_win_count + 1 : 0;
        data.straight_fail_count = isWin ? 0 : data.straight_fail_count + 1;
        data.max_streak = Math.Max(data.max_streak, data.straight_win_count);
        if (!isWin) data.failure_count++;
        else if (!IsMaxLevel) data.level++;
        PlayerPrefsUtils.DeleteKey(Replay);
        Save();
        Upload();
    }

    /// <summary>Tells the player once that all levels are passed.</summary>
    /// <returns>whether it was now</returns>
    public bool ShowMaxLevelPopup()
    {
        if (!IsMaxLevel || PlayerPrefsUtils.GetInt(PopMaxLevel) != 0) return false;
        var texts = LangMgr.Instance;
        AgainSureUI.Open(new AgainSureData
        {
            title = texts.GetUIText("maxlevel_title"),
            content = texts.GetUIText("maxlevel_content"),
            middle = texts.GetUIText("Setting_Text_OK"),
            isOneBtn = true,
        });
        PlayerPrefsUtils.SetInt(PopMaxLevel, 1);
        PlayerPrefsUtils.Save();
        return true;
    }

    static int NextReplay()
    {
        // A level that was broken off goes on, whatever was drawn.
        if (WordMatchArchive.LoadArchive(WordLevelType.Normal) is { } brokenOff && IsReplay(brokenOff.level)) return brokenOff.level;
        if (PlayerPrefsUtils.GetInt(Replay) is var drawn && IsReplay(drawn)) return drawn;
        drawn = DrawReplay();
        PlayerPrefsUtils.SetInt(Replay, drawn);
        PlayerPrefsUtils.Save();
        return drawn;
    }

    static int DrawReplay()
    {
        var left = replays.Value;
        if (left.Count == 0)
        {
            var levels = Enumerable.Range(GameDefine.RoundLevelStart, GameDefine.InsideLevelCount - GameDefine.RoundLevelStart + 1).ToArray();
            World.Current.Dice.Shuffle(levels);
            foreach (var level in levels) left.Push(level);
        }
        return left.Pop();
    }

    protected override bool Complete(GameLevelArchive archive)
    {
        if (archive.data != null) return false;
        archive.data = new GameLevel();
        return true;
    }

    protected override Task SendToLobby() =>
        LobbyClient.Request<UploadGameLevelResp>(new UploadGameLevelReq { archive = Archive }, LobbyRoute.At("api/WordGameService/UploadGameLevel")).ToTask();
}
