namespace WordSort.Config;

/// <summary>The way to each table that the lobby may change.</summary>
public static class ConfigHub
{
    public static SystemConfigLoader GetSystemConfigLoader() => new();
    public static NewUserConfigLoader GetNewUserConfigLoader() => new();
    public static DailyChallengeConfigLoader GetDailyChallengeConfigLoader() => new();
    public static MallLoader GetMallLoader() => new();
}

public sealed class SystemConfigLoader
{
    public SystemConfig? GetConfig() => new() { lifeCap = 5, recoveryTime = 30, maxWatchAd = 5 };
}

public sealed class NewUserConfigLoader
{
    public int GetNewUserPropCount(int propId) => (PropId)propId switch
    {
        PropId.GOLD => 500,
        PropId.LIFE => 5,
        PropId.HINTPROP or PropId.CONNECTPROP or PropId.PASSPROP or PropId.MATCHSTARTHINTPROP => 2,
        _ => 0,
    };
}

public sealed class DailyChallengeConfigLoader
{
    public DailyChallengeConfig? GetConfig() => new();
}

public sealed class MallLoader
{
    public MallItem? GetItemById(long id) => null;
}

public sealed class SystemConfig
{
    public int uploadTime, lifeCap, recoveryTime, maxWatchAd;
}

public sealed class DailyChallengeConfig
{
    public int dailyBoxTotal = 3, starGoldConfig = 20, maxUnlockMonthWordTimes = 3;
    public ItemPackInfo monthReward = new();
    public List<DailyChallengeMonthlyGiftConfig> monthlyReward = [];
}

public sealed class DailyChallengeMonthlyGiftConfig
{
    public int winCount;
    public ItemPackInfo goods = new();
}

public sealed class MallItem
{
    public ItemPackInfo goods = new();
}

public sealed class ItemPackInfo
{
    public long rewardId;
    public List<GoodsInfo> goodsInfos = [];
}

public sealed class GoodsInfo
{
    public int goodsId, count;
    public string expand = "";
}

public sealed class RandomBoxInfo
{
    public long randomType;
    public int[] props = [], propWidth = [];
    public int[][] propCount = [], countWidth = [];
}
