using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace WordSort;

/// <summary>A purchase, from the press on the price until the store knows that the player has the goods.</summary>
public sealed class KeptPurchase
{
    /// <summary>As the player asked for it. Null when this game has sent an order that it didn't begin.</summary>
    public BuyParam? asked;

    /// <summary>Hash of the order's token, written before the lobby is first told of it: from then on it may have booked the order.</summary>
    public string token = "";

    /// <summary>The player knows that it is late.</summary>
    public bool isTold;

    /// <summary>Saved together with the goods.</summary>
    public bool isPaidOut;
}

/// <summary>
/// The purchases that are under way, by product: the store has one open order for each. Like the store's orders they belong to this
/// computer, and outlast a change of player and a clearing of his data.
/// </summary>
public static class PurchaseBook
{
    public static string HashOf(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    /// <summary>That of an order; what an earlier order of the same product has left is not it.</summary>
    public static KeptPurchase Find(string product, string hash) =>
        Read().GetValueOrDefault(product) is { } kept && (kept.token == "" || kept.token == hash) ? kept : new();

    /// <returns>whether it is on disk; inside a piece, that it will be</returns>
    public static bool Keep(string product, KeptPurchase purchase) => Change(kept => kept[product] = purchase);

    public static void Drop(string product) => Change(kept => kept.Remove(product));

    static bool Change(Action<Dictionary<string, KeptPurchase>> change)
    {
        var kept = Read();
        change(kept);
        PlayerPrefsUtils.SetString(PPDefine.StorePurchases, JsonConvertUtils.ToJson(kept));
        return PlayerPrefsUtils.Save();
    }

    static Dictionary<string, KeptPurchase> Read()
    {
        try { return JsonConvertUtils.FromJson<Dictionary<string, KeptPurchase>>(PlayerPrefsUtils.GetString(PPDefine.StorePurchases, "{}")) ?? []; }
        catch (JsonException failure)
        {
            Debuger.LogError("The kept purchases can't be read: " + failure.Message);
            return [];
        }
    }
}
