using wordmsg;

namespace WordSort;

public sealed partial class WordMatchGame
{
    // --- Won

    /// <summary>From here on the level is won, whatever happens to the game.</summary>
    void Win()
    {
        if (!End(WordGameState.Win)) return;
        var level = GetCurrentLevel();
        if (!MatchData.IsDaily && level is 1 or 2 or 3 or 4 or 5 or 10) TrackSDK.TrackLevelReached(level);
        if (!MatchData.IsDaily && level == 4) TrackSDK.TrackTutorialCompleted();
        Tell(WordMatchEvents.OnGameEnd, true);
    }

    public void ForceWin()
    {
        Win();
        if (state != WordGameState.Win) return;
        MatchData.SolveAll();
        UIManager.GetInstance()?.ShowUIForms(UIDataDefine.WordGameOverUI);
    }

    /// <summary>
    /// What the player may take for the win without an advert: in the campaign the week's wins in a row multiply it, and who has bought
    /// adverts off has what one would pay.
    /// </summary>
    public int GetStreakWinGold()
    {
        var streak = ConfigHub.GetWiningStreakConfigLoader();
        var multiplier = streak.IsOpen() && !MatchData.IsDaily ? streak.GetStreakMultiplier(UserAssetHub.LevelAsset.WeekWinCount) : 0;
        var gold = (int)MathF.Ceiling(Math.Max(1, multiplier) * GetWinGold());
        return IsAdvertFree ? ForAdvert(gold) : gold;
    }

    public static bool IsAdvertFree => ModuleCenter.GetAdsModule() is { } adverts && adverts.HasRemoveAds() && adverts.IsAdLevelReached();

    /// <summary>What an advert makes of it.</summary>
    public static int ForAdvert(int gold) => (int)(WordGameDefine.GetWinAdvMultiple() * gold);

    /// <summary>The level's own gold, before any advert or week's streak multiplies it.</summary>
    public int GetWinGold()
    {
        var gold = MatchData.IsDaily ? WordGameDefine.DailyLevelRewardGold
            : MatchData.currentMapdata.d > 0 ? WordGameDefine.GetHardLevelWinCoin() : WordGameDefine.GetLevelWinCoin();
        return (int)MathF.Ceiling(GetStreakRewardScale() * gold);
    }

    public float GetStreakRewardScale()
    {
        foreach (var (streak, scale) in WordGameDefine.StreakingsRewardScale)
            if (Player.GetStreakCount() >= streak) return scale;
        return 1;
    }

    /// <summary>What is in the chest that comes with a level; null for a level without one.</summary>
    public static List<PropParam>? ChestOf(int level)
    {
        const int first = WordGameDefine.NewPlayerLevel;
        if (level <= first) return level % first == 0 ? [new(PropId.GOLD, ConfigHub.GetNewUserConfigLoader().GetConfig()?.newPropCoin ?? 0)] : null;
        var every = WordGameDefine.GetRewardLevelNum();
        return every == 0 || (level - first) % every != 0 ? null
            : [new(PropId.MATCHSTARTHINTPROP, 1), new(PropId.GOLD, ConfigHub.GetLevelConfigLoader().GetConfig()?.routineCoin ?? 0)];
    }

    // --- Lost

    /// <summary>The player leaves the level for good, which costs a life unless it is won.</summary>
    public void GiveUp()
    {
        if (state == WordGameState.Playing)
        {
            using var piece = PlayerPrefsUtils.InOnePiece();
            Lose();
            Player.UseLife();
        }
        ModuleCenter.GetWordGameModule()?.LeaveGame();
    }

    public void Lose()
    {
        if (!End(WordGameState.Lose)) return;
        if (!MatchData.IsDaily && UserAssetHub.LevelAsset.FailureCount is (2 or 3 or 5 or 10 or 20) and var failures) TrackSDK.TrackLevelFail(failures);
        Tell(WordMatchEvents.OnGameEnd, false);
    }

    /// <summary>
    /// All that a level's end changes, in one piece: a kill leaves the level as it was, or its end whole. What must count whether or not
    /// the player comes back to the lobby gets its step here; what counts on the way back listens to <see cref="EventManager.OnWordBackToLobby"/>.
    /// </summary>
    /// <returns>false when the level had ended before: the first end counts</returns>
    bool End(WordGameState end)
    {
        if (state != WordGameState.Playing) return false;
        state = end;
        var (data, isWin) = (MatchData, end == WordGameState.Win);
        using (PlayerPrefsUtils.InOnePiece())
        {
            // Before the calendar goes to the lobby.
            if (data.IsDaily) DailyChallengeMgr.Instance.EndDay(data.dailyDate, isWin);
            // The way first: the streak and the chest go by it.
            if (!data.IsDaily) UserAssetHub.LevelAsset.FinishLevel(isWin);
            // Who has passed them all plays on, and that count stays.
            else if (!isWin || !UserAssetHub.DailyLevelAsset.IsMaxLevel) UserAssetHub.DailyLevelAsset.FinishLevel(isWin);
            DesignerMgr.Instance.OnLevelEnd(isWin, data.currentLevel);
            if (isWin && ChestOf(data.currentLevel) is { } chest) UserAssetHub.GainProps(chest, eTrackType.LEVEL_REWARD);
            if (isWin) Player.KeepWin(new() { gameType = GetGameType(), levelType = data.levelType, level = data.currentLevel, isWin = true, gold = GetStreakWinGold() });
            WordMatchArchive.DeleteArchive(data.levelType);
        }
        Track("level_finish", "401028", EventType.Composite, new
        {
            level_id = data.currentLevel,
            level_type = $"{data.levelType}",
            result_type = isWin ? 1 : 0,
            level_scheme = data.currentMapdata.scheme,
            level_duration = TimeHelper.GetServerTimeMs() - data.startTime,
        });
        return true;
    }

    // --- Going on after the last mistake

    public bool CanAdRevive() => MatchData.curAdReviveCount < WordGameDefine.MatchAdReviveMaxCount;

    public string AdReviveText()
    {
        var most = WordGameDefine.MatchAdReviveMaxCount;
        return $"{most - MatchData.curAdReviveCount} / {most}";
    }

    /// <summary>Sells more mistakes. A second press costs nothing.</summary>
    /// <returns>false when the player has too little gold</returns>
    public bool ContinueForGold()
    {
        if (!NeedsContinue) return true;
        var price = WordGameDefine.GetFailedReviveCoin();
        if (Player.GetGold() < price) return false;
        using (PlayerPrefsUtils.InOnePiece())
        {
            UserAssetHub.SpendGold(price, eTrackType.BUY_LIFE_DEDUCT);
            Continue(WordGameDefine.MatchGoldReviveToleratCount, forAdvert: false);
        }
        return true;
    }

    /// <summary>The player has watched an advert for it.</summary>
    public void ContinueForAdvert()
    {
        if (NeedsContinue && CanAdRevive()) Continue(WordGameDefine.MatchAdReviveToleratCount, forAdvert: true);
    }

    /// <summary>
    /// The player has bought something that brings mistakes along. Who has more of them keeps his. When the order comes after a restart, the
    /// level that has none left is a kept one.
    /// </summary>
    public void ContinueForGift(int mistakes)
    {
        if (state == WordGameState.Playing && MatchData.tolerantCount < mistakes) Continue(mistakes, forAdvert: false);
        else if (WordMatchArchive.LastWithoutMistakes is { } kept)
        {
            (kept.tolerantUsed, kept.resCount) = (mistakes, kept.resCount + 1);
            WordMatchArchive.Save(kept);
        }
    }

    bool NeedsContinue => state == WordGameState.Playing && MatchData.tolerantCount <= 0;

    void Continue(int mistakes, bool forAdvert)
    {
        MatchData.Continue(mistakes, forAdvert);
        SaveArchive();
        PlayerPrefsUtils.OnceSaved(EventManager.Instance.OnWordReviveChange.Invoke);
    }
}
