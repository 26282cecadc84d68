using wordmsg.game;

namespace WordSort;

/// <summary>One level for each day.</summary>
public sealed partial class DailyLevelInfoLoader()
    : LevelLoadBase(GameCfgType.DailyLevelsVersionCfg, "DailyLevelsVersionCfg", WordLevelType.Daily, "DailyLevelVersionDicKey", "Daily/")
{
    const int PreDownloadDays = 5;

    protected override int GetNext() => Key(TimeHelper.GetServerDateTime());

    /// <summary>Days that were missed can still be played, within their month.</summary>
    public override (int Start, int End)? GetUpcoming()
    {
        var today = TimeHelper.GetServerDateTime();
        return (Key(today.AddDays(-Math.Min(PreDownloadDays, today.Day - 1))), Key(today));
    }

    static int Key(DateTime date) => date.Year * 10000 + date.Month * 100 + date.Day;
}
