/*
 * Brings a level to the screen and takes it off again. StartGame builds a fresh board and
 * TryResumeFromArchive refills a kept one; both load through LoadLevel and end in Open, which sets
 * the state to Playing. SaveArchive writes only in that state. LeaveGame closes the windows, drops
 * the archive and puts an empty level back.
 */
using Engine;

namespace WordSort;

/// <summary>
/// The word sort game between its level (<see cref="WordMatchGameData"/>) and all else: the player's things, the archive, the windows.
/// A screen calls it and redraws what <see cref="WordMatchEvents"/> tell.
/// </summary>
public sealed partial class WordMatchGame : IWordGame
{
    static readonly WordGameEnterData NoLevel = WordGameEnterData.CreateNormal(WordGameType.None, 0);

    /// <summary>
    /// LeaveGame destroys these, so a window of the level that is not listed here is not closed by
    /// it.
    /// </summary>
    static readonly UIData[] Windows =
    [
        UIDataDefine.WordMatchUI, UIDataDefine.WordTragetUI, UIDataDefine.WordFailUI, UIDataDefine.WordMistakeUI, UIDataDefine.BuyPropUI,
        UIDataDefine.WordGameOverUI,
    ];

    WordGameState state;

    /// <summary>An empty level while none is played: a late press finds nothing to act on.</summary>
    public WordMatchGameData MatchData { get; private set; } = new(NoLevel, new WordMapData(), "");

    static WordPlayerDataMgr Player => WordPlayerDataMgr.Instance;

    public WordGameType GetGameType() => WordGameType.WordMatch;
    public WordGameState GetGameState() => state;
    public int GetCurrentLevel() => MatchData.currentLevel;
    public WordLevelType GetCurrentLevelType() => MatchData.levelType;

    /// <summary>A level that is won stays the player's, and who has passed all levels may be in any that come again.</summary>
    public bool IsLevelStillCurrent() => MatchData.IsDaily || state == WordGameState.Win || IsNext(GetCurrentLevel());

    /// <summary>
    /// While levels remain, just the one that NextLevel gives counts; an archive of another level
    /// is out of date.
    /// </summary>
    static bool IsNext(int level) =>
        UserAssetHub.LevelAsset.IsMaxLevel ? UserLevelAsset.IsReplay(level) : level == UserAssetHub.LevelAsset.NextLevel();

    // --- Entering and leaving

    public bool CanEnter(WordGameEnterData enterData) => LoadMapData(enterData) != null;

    public void StartGame(WordGameEnterData enterData)
    {
        // Loading comes before Open, so a level without a map throws while the current game is
        // still untouched.
        var data = LoadLevel(enterData, Player.IsUseMatchStartHint)
            ?? throw new InvalidOperationException($"There is no level {enterData.level}");
        data.BuildBoard(World.Current.Dice);
        Open(data);
        Track("level_expo", "301011", EventType.Show, new { level_type = $"{data.levelType}", booster_used = data.useMatchStartHint, level_id = data.currentLevel });
    }

    static bool IsShown => UIManager.GetInstance()?.ExistUI(UIDataDefine.WordMatchUI) == true;

    public void LeaveGame()
    {
        // Asked before the windows go: afterwards the screen would no longer exist and the change
        // of scene would not play.
        if (IsShown) SceneChange.Play(SceneChangeStyle.GlazeOff);
        foreach (var window in Windows) UIManager.GetInstance()?.DestroyUIForms(window);
        WordMatchEvents.Clear();
        // Reads the level and the state, so it must run before both are reset below. A running
        // pass comes back only while the level is still being played, not after a win or a loss.
        Drop(GetCurrentLevelType(), state == WordGameState.Playing && MatchData.isPassRunning);
        MatchData = new(NoLevel, new WordMapData(), "");
        state = WordGameState.None;
    }

    void Open(WordMatchGameData data)
    {
        LevelHelper.duringGame = LevelHelper.enteringGame = true;
        ResourcesManager.Instance.ClearCache();
        // Level and state are set before the window is shown, because a screen that begins calls
        // PublishBoard, which reads MatchData.
        MatchData = data;
        state = WordGameState.Playing;
        if (!IsShown) SceneChange.Play(SceneChangeStyle.GlazeOn);
        UIManager.GetInstance()?.ShowUIForms(UIDataDefine.WordMatchUI);
    }

    /// <summary>
    /// A missing map comes back as null, which StartGame turns into an exception and
    /// TryResumeFromArchive into a dropped archive. The start time is that of loading, so the
    /// duration tracked for a resumed level leaves out the time before.
    /// </summary>
    static WordMatchGameData? LoadLevel(WordGameEnterData level, bool useMatchStartHint) => LoadMapData(level) is not { } map ? null
        : new(level, map, GetLevelVersionCode(level)) { useMatchStartHint = useMatchStartHint, startTime = TimeHelper.GetServerTimeMs() };

    static WordMapData? LoadMapData(WordGameEnterData level) => level.levelType == WordLevelType.Daily
        ? ConfigHub.GetDailyLevelInfoLoader().GetLevelMap(level.level)
        : ConfigHub.GetLevelInfoLoader().GetLevelMap(level.level);

    static string GetLevelVersionCode(WordGameEnterData level) => level.levelType == WordLevelType.Daily
        ? ConfigHub.GetDailyLevelInfoLoader().GetLocalLevelVersion(level.level)
        : ConfigHub.GetLevelInfoLoader().GetLocalLevelVersion(level.level);

    // --- The archive

    /// <summary>Nothing is kept of a level that has ended.</summary>
    public void SaveArchive()
    {
        // Submit also calls this after the winning group, when End has already deleted the
        // archive; without the check the finished level would be written again.
        if (state == WordGameState.Playing) WordMatchArchive.Save(MatchData.ToArchive());
    }

    public void DropOldArchive()
    {
        if (WordMatchArchive.LoadArchive(WordLevelType.Normal) is { } kept && !IsNext(kept.level)) Drop(WordLevelType.Normal, kept.isPassRunning);
    }

    /// <summary>The level gives way to another one.</summary>
    static void Drop(WordLevelType type, bool isPassRunning)
    {
        // Both changes are saved together: if the pass came back but the archive stayed, its flag
        // would give the pass back again.
        using var piece = PlayerPrefsUtils.InOnePiece();
        if (isPassRunning) GiveBackPass();
        WordMatchArchive.DeleteArchive(type);
    }

    public bool TryResumeFromArchive(WordLevelType type, DateTime date)
    {
        // An archive that is missing or not valid is left alone; one that fails a check below is
        // dropped.
        if (WordMatchArchive.LoadArchive(type) is not { isValid: true } archive) return false;
        var level = new WordGameEnterData(GetGameType(), type, archive.level, archive.GetDailyDate());
        // RestoreFromArchive fills a newly loaded level, so a refusal leaves MatchData as it was.
        if (archive.IsOfDay(date) && archive.MatchesVersionCode(GetLevelVersionCode(level))
            && LoadLevel(level, archive.useMatchStartHint) is { } data && data.RestoreFromArchive(archive))
        {
            Open(data);
            if (!archive.isPassRunning) return true;
            // The pass was paid and saved, but its submit never came. RestoreFromArchive does not
            // take the flag over, so saving again clears it and the next restart gives nothing
            // back.
            using var piece = PlayerPrefsUtils.InOnePiece();
            GiveBackPass();
            SaveArchive();
            return true;
        }
        Drop(type, archive.isPassRunning);
        return false;
    }

    /// <summary>The level ended between the press and the submit.</summary>
    static void GiveBackPass() => UserAssetHub.GainProps([new(PropId.PASSPROP, 1)], wordmsg.eTrackType.LEVEL_USE);

    /// <summary>
    /// The name comes first here, but SendEvent takes the id first.
    /// </summary>
    static void Track(string name, string id, EventType kind, object extra) =>
        TrackMgr.Instance.SendEvent(id, name, kind, "", JsonConvertUtils.ToJson(extra));
}
