namespace WordSort;

/// <summary>An activity that runs for a time, as the rest of the game deals with all of them.</summary>
public interface IActivity
{
    ActivityCfgType Kind { get; }

    /// <summary>Loads what it keeps on the device.</summary>
    void ReloadCache() { }

    /// <summary>Asks the lobby how it stands.</summary>
    Task Query() => Task.CompletedTask;

    /// <summary>The lobby rests: makes a window ready that the player will see soon.</summary>
    void MakeReady() { }

    /// <summary>The lobby has not heard yet of a reward that the player has.</summary>
    bool HasPendingRewardFiles => false;

    /// <summary>Looks whether its time has come or is over.</summary>
    void Refresh() { }

    /// <param name="reset">another player may be here</param>
    void LoginCheck(bool reset) { }

    void OnLevelResult(LevelCompleteData result) { }

    /// <summary>After the run of wins was counted.</summary>
    void OnLevelWin(bool won) { }

    /// <summary>A level's share that was held until it was seen.</summary>
    void Collect(ActivityCollectData share) { }

    /// <summary>Opens its window on the return from a level, before the won gold flies home.</summary>
    /// <param name="closed">called when the player has closed it</param>
    /// <returns>false when there is nothing to show</returns>
    bool ShowAfterLevel(Action closed) => false;
}
