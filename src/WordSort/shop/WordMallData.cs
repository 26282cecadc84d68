using wordmsg.store;

namespace WordSort;

/// <summary>What an entry of the shop's list is.</summary>
public enum CommodityType { ITEM_TYPE_ENUM_UNKNOWN, ITEM_TODAY_LIMIT, ITEM_VALUE_GIFT, ITEM_REMOVE_AD_MONTH, ITEM_REMOVE_AD_PERMANENT, ITEM_GOLD }

/// <summary>One entry of the shop's list.</summary>
public sealed class WordMallItemGoodsInfo
{
    /// <summary>One, or up to three that stand in a row.</summary>
    public List<MallItem> commodityItem { get; set; } = [];

    /// <summary>The three offers of the day.</summary>
    public List<MinDailyLimitItem> dailyLimitItem { get; set; } = [];

    public CommodityType commodityType { get; set; }
    public bool isCommonTitle { get; set; }
    public bool isRemoveAdBanner { get; set; }

    /// <summary>The key of a title.</summary>
    public string name { get; set; } = "";

    /// <summary>Its place among those of its kind.</summary>
    public int index;
}

/// <summary>An offer of the day: gold for nothing or for an advert, something for gold, or something for money.</summary>
public sealed class MinDailyLimitItem
{
    public ItemPackInfo? mallPropItems { get; set; }

    /// <summary>What the store sells; only of the offer for money.</summary>
    public MallItem? mallItem { get; set; }

    public CommodityType commodityType { get; set; }

    /// <summary>0 = for nothing or an advert, 1 = it has a price.</summary>
    public int priceType { get; set; }

    /// <summary>In gold.</summary>
    public float price { get; set; }

    public bool canWatchAd { get; set; }

    // How often a day
    public int freeCount { get; set; }
    public int adCount { get; set; }
    public int buyCount { get; set; }

    /// <summary>Percent.</summary>
    public int discount { get; set; }
}

/// <summary>What the player has left of the day's offers, and what he has bought before. The shop's list follows from it and the table.</summary>
public sealed class WordMallData
{
    /// <summary>The lobby's offers of the day; null until it has answered once.</summary>
    public TodayLimitedConfig? mallSeverCfg;

    /// <summary>The day for which the counters stand, as <see cref="DayMgr.Renew"/> keeps it.</summary>
    public long lastRestTodayLimitedTime;

    public int leftTime_FreeGold = 1, leftTime_WatchAdGold = 3, leftTime_prop1 = 1, leftTime_prop2 = 1;

    /// <summary>1 while the gold of a day without adverts waits.</summary>
    public int leftTime_MonthRemoveAdGold = 1;

    public List<long> purchased_coin_pack_ids = [];

    /// <summary>Ahead of the lobby's until it has taken what changed here.</summary>
    public long version;
}

public sealed class CacheWordMallInfo : CacheWithKey<WordMallData>
{
    protected override string RawKey => PPDefine.WordMallInfo;
}
