/*
 * Adds lookups and setters around the player's assets, and gold helpers. GetAsset maps a kind to
 * its asset in the module. The level setters share Change, which writes one number into Data and
 * saves it, without checking its range.
 */
using wordmsg.game;

namespace WordSort;

public enum AssetType { Level, Prop, DailyLevel, Count }

public static class UserAssetKinds
{
    /// <summary>
    /// Count is no asset: like an undefined value it is logged and gives null, so callers must
    /// check.
    /// </summary>
    public static IBaseUserAsset? GetAsset(this UserAssetsModule module, AssetType type)
    {
        switch (type)
        {
            case AssetType.Level: return module.LevelAsset;
            case AssetType.Prop: return module.PropAsset;
            case AssetType.DailyLevel: return module.DailyLevelAsset;
        }
        Debuger.LogError("UserAssetsModule GetAsset Not Support Type:" + type);
        return null;
    }
}

/// <summary>Single numbers; play goes through <see cref="FinishLevel"/>, which keeps them together.</summary>
public sealed partial class UserLevelAsset
{
    public int MaxLevel => GameDefine.InsideLevelCount;

    public void SetWinStreakCount(int count) => Change(WinStreakCount, count, data => data.straight_win_count = count);
    public void SetFailStreakCount(int count) => Change(FailStreakCount, count, data => data.straight_fail_count = count);
    public void SetMaxStreak(int count) => Change(MaxStreak, count, data => data.max_streak = count);
    public void SetFailureCount(int count) => Change(FailureCount, count, data => data.failure_count = count);

    /// <summary>
    /// The server's time is stored in the same change, so count and tick are saved together.
    /// </summary>
    public void SetWeekWinCount(int count) => Change(WeekWinCount, count, data => (data.week_win_count, data.week_tick) = (count, TimeHelper.GetServerTimeMs()));

    void Change(int now, int count, Action<GameLevel> change)
    {
        // An equal number ends here, with no write and no save.
        if (now == count) return;
        change(Data);
        Save();
    }
}

public static class GoldMgrExtensions
{
    /// <summary>Whatever it is spent on, it is gold.</summary>
    public static void SpendGoldOfType(this GoldMgr gold, GoldType type, int amount, params int[] details) => gold.SpendGold(amount);

    /// <summary>What it costs to shorten a wait; null without an answer.</summary>
    public static async Task<List<SpeedUpGoldInfo>?> QuerySpeedUpGold(this GoldMgr gold)
    {
        // Only a LobbyFailure becomes null; other exceptions reach the caller.
        try { return (await CarServerApi.QuerySpeedUpGoldConfig().ToTask()).result; }
        catch (LobbyFailure failure)
        {
            // With an Error the lobby's own code and message are logged; without one there is only
            // the failure's message.
            Debuger.LogError(failure.Error is { } refusal ? $"CurrencyFormulaQuery error code:{refusal.Code}  msg:{refusal.Message}" : "CurrencyFormulaQuery Exception:" + failure.Message);
            return null;
        }
    }
}
