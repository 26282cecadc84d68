using System.Globalization;
using Engine;
using wordmsg.pay;
using wordmsg.store;

namespace WordSort;

// What the store's own messages say, and a shop without the offers of the day.
public sealed partial class WordMallMgr
{
    /// <summary>The number of the store from which the game comes.</summary>
    const int Apple = 2;

    /// <summary>In the player's language, else in English.</summary>
    public static string GetItemName(ItemInfo item)
    {
        var code = LangMgr.Instance.GetLanguageCode(LangMgr.Instance.CurLang);
        return Named(code) is { Length: > 0 } name ? name : Named("En") ?? "";

        string? Named(string language) => item.name.Find(name => name.iso.Equals(language, StringComparison.OrdinalIgnoreCase))?.content;
    }

    public static string PriceText(float dollars) => string.Create(CultureInfo.InvariantCulture, $"$ {dollars}");
    public static MallItem? FindByStoreProduct(string googleOutId) => GetMallItems().FirstOrDefault(item => item.googleOutId == googleOutId);
    public static GetPurchaseStateResponse NewPurchaseState() => new() { success = true };

    /// <summary>By how it is called in the store: the more gold, the larger the pile.</summary>
    public static Sprite? GetGoldIcon(ItemInfo item)
    {
        var product = LoginMgr.Instance.GetDownloadChannel() == Apple ? item.appleOutId : item.googleOutId;
        var number = int.TryParse(product[(product.LastIndexOf("item", StringComparison.Ordinal) + 4)..], CultureInfo.InvariantCulture, out var known) ? known : 2;
        // There are two rows of them.
        return GoodsInfoHelper.GetPileIcon((long)PropId.GOLD, 1 + (number >= 9 ? number - 9 : number));
    }

    public static List<WordMallItemGoodsInfo> BuildEmptyTodayLimit() => [new() { commodityType = CommodityType.ITEM_TODAY_LIMIT }];

    /// <summary>Until the lobby tells them again.</summary>
    public void ForgetLimits()
    {
        IsLimitShow = false;
        RebuildServerItems();
        EventDefine.MallRedDotRefresh.Invoke();
    }
}

public static class WordMallUIExtensions
{
    const float TopBar = 317, Margin = 20;

    /// <summary>Leaves room for a bar above the list.</summary>
    public static void FitLayout(this WordMallUI shop, bool withTopBar)
    {
        shop.listView.Before = withTopBar ? Margin : 0;
        shop.listView.Box.OffsetMax = shop.listView.Box.OffsetMax with { Y = withTopBar ? -TopBar : 0 };
    }
}
