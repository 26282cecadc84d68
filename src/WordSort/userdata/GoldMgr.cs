namespace WordSort;

/// <summary>The player's gold. What the game gives or takes goes through <see cref="UserAssetHub"/>, which also tells the lobby.</summary>
public sealed class GoldMgr : Singleton<GoldMgr>
{
    const long Thousand = 1000, Million = 1000 * Thousand, Billion = 1000 * Million;

    public int Gold => UserAssetHub.PropAsset.GetPropCount(PropId.GOLD);

    public bool CanAfford(int amount) => Gold >= amount;

    public void AddGold(int amount)
    {
        if (amount <= 0) return;
        UserAssetHub.PropAsset.AddProp(PropId.GOLD, amount);
    }

    /// <summary>Nothing happens when it is not enough.</summary>
    public void SpendGold(int amount)
    {
        if (amount <= 0 || !CanAfford(amount)) return;
        UserAssetHub.PropAsset.SpendProp(PropId.GOLD, amount);
    }

    /// <summary>Whole below a million; then "1000.00K", "2500.00M", cut after the second decimal.</summary>
    public static string FormatCompact(long amount) => amount switch
    {
        >= 1000 * Billion => FormatUnits(amount, Billion) + "B",
        >= Billion => FormatUnits(amount, Million) + "M",
        >= Million => FormatUnits(amount, Thousand) + "K",
        _ => $"{amount}",
    };

    static string FormatUnits(long amount, long unit) => $"{amount / unit}.{amount % unit / (unit / 100):00}";
}
