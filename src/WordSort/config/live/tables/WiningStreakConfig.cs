using wordmsg.game;

namespace WordSort;

/// <summary>Wins in a row multiply the gold.</summary>
public sealed record WiningStreakConfig
{
    public bool winOnstate { get; set; }

    /// <summary>Open once the player has passed this level.</summary>
    public int winLevel { get; set; }

    public int winVersion { get; set; }

    /// <summary>Rows of the gear's number from 1 on, the wins that it needs, and what it multiplies by.</summary>
    public float[][] winGear { get; set; } = [];
}

public sealed class WiningStreakConfigLoader() : GameLoaderBase<WiningStreakConfig>(GameCfgType.WinningStreakType, "WiningStreak")
{
    public bool IsOpen() => GetConfig() is { winOnstate: true } table && UserAssetHub.LevelAsset.Level >= table.winLevel;

    /// <summary>That of the best gear reached; 0 before the first.</summary>
    public float GetStreakMultiplier(int streak) => GetConfig() is { winOnstate: true } table
        ? table.winGear.Where(gear => gear is [_, var needed, _] && needed <= streak).Select(gear => gear[2]).Append(0).Max()
        : 0;
}
