namespace WordSort;

public enum ItemTypeEnum
{
    ITEM_TYPE_ENUM_UNKNOWN = 0,
    ITEM_TYPE_ENUM_GOLD = 1,
    ITEM_NEWUSER_PACK = 2,
    ITEM_TYPE_ENUM_SPECIAL = 5,
    ITEM_TYPE_ENUM_PIGGY_BANK = 6,
    ITEM_TYPE_ENUM_SUPER_VALUE = 15,
    ITEM_TYPE_ENUM_RemoveAD = 18,
    ITEM_TYPE_ENUM_TODAY_LIMITED = 19,
}

public enum ItemTagType { ITEM_TAG_TYPE_NONE, ITEM_TAG_TYPE_NEW, ITEM_TAG_TYPE_BEST, ITEM_TAG_TYPE_POPULAR, ITEM_TAG_TYPE_HOT }

public enum ItemSaleStatus { ITEM_SALE_STATUS_UNKNOWN, ITEM_SALE_STATUS_ON_SALE, ITEM_SALE_STATUS_OFF_SALE, ITEM_SALE_STATUS_PRE_SALE }

/// <summary>The shop.</summary>
public sealed record MallConfig
{
    public List<MallItem> mallItems { get; set; } = [];
}

public sealed record MallItem
{
    public long id { get; set; }
    public List<ItemNameInfo> name { get; set; } = [];
    public ItemTypeEnum type { get; set; }

    /// <summary>The product in each store.</summary>
    public string appleOutId { get; set; } = "";
    public string googleOutId { get; set; } = "";

    public ItemTagType tagType { get; set; }

    /// <summary>US cents.</summary>
    public long price { get; set; }
    public ItemSaleStatus saleStatus { get; set; }

    /// <summary>The place among the others.</summary>
    public int sort { get; set; }

    /// <summary>Percent; 0 shows none.</summary>
    public int discount { get; set; }

    public ItemPackInfo goods { get; set; } = new();

    /// <summary>Given too with the first purchase.</summary>
    public ItemPackInfo? firstBuyGifts { get; set; }

    /// <summary>Given too with each purchase; with the removal of adverts only while the month's gold lasts.</summary>
    public ItemPackInfo? dailyGetItems { get; set; }
}

/// <summary>A name in one language.</summary>
public sealed record ItemNameInfo
{
    public string iso { get; set; } = "";
    public string content { get; set; } = "";
}
