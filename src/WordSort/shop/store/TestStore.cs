using System.Security.Cryptography;
using Engine;
using Messages;

namespace WordSort;

/// <summary>
/// Stands in for the store of a platform, and takes no money. Like a real one it keeps paid orders for itself, and delivers each until the
/// game acknowledges it; meanwhile its product can't be bought again.
/// </summary>
public sealed class TestStore : Singleton<TestStore>
{
    /// <summary>Why a payment came to nothing.</summary>
    public const string Cancelled = "UserCancelled", Declined = "PaymentDeclined", NotKept = "StorageFull";

    const string OrdersFile = "orders";

    readonly Dictionary<string, StoreProduct> products = [];

    /// <summary>A paid order, perhaps once more.</summary>
    public event Action<StoreProduct>? Paid;

    public event Action<StoreProduct, string>? Failed;

    public void Add(IEnumerable<StoreProduct> added)
    {
        foreach (var product in added) products[product.id] = product;
    }

    public StoreProduct? Find(string id) => products.GetValueOrDefault(id);

    // --- Buying

    public void InitiatePurchase(StoreProduct product)
    {
        if (Read()?.TryGetValue(product.id, out var token) == true) Deliver(product.id, token);
        else UIManager.Instance.ShowUIForms(UIDataDefine.TestStoreUI, SValue.FromObject(product));
    }

    /// <summary>The player has pretended to pay: the order is kept before the game hears of it.</summary>
    public void Pay(StoreProduct product)
    {
        var token = new StoreToken(RandomNumberGenerator.GetHexString(20, lowercase: true), product.id).Sign();
        if (Change(orders => orders[product.id] = token)) Deliver(product.id, token);
        else Refuse(product, NotKept);
    }

    public void Refuse(StoreProduct product, string reason) => Signal.Raise(Failed, product, reason);

    // --- Paid orders

    public bool IsPending(string id) => Read()?.ContainsKey(id) == true;

    public void RestoreTransactions()
    {
        foreach (var (id, token) in Read() ?? []) Deliver(id, token);
    }

    /// <summary>The goods are there: the store forgets the order.</summary>
    /// <returns>whether that is on disk</returns>
    public bool ConfirmPendingPurchase(StoreProduct product) => Change(orders => orders.Remove(product.id));

    void Deliver(string id, string token)
    {
        var order = JsonConvertUtils.ToJson(new { purchaseToken = token });
        var receipt = JsonConvertUtils.ToJson(new { Payload = JsonConvertUtils.ToJson(new { json = order }) });
        Signal.Raise(Paid, (Find(id) ?? new(id, 0)) with { receipt = receipt });
    }

    static bool Change(Action<Dictionary<string, string>> change)
    {
        if (Read() is not { } orders) return false;
        change(orders);
        return Utils.WriteEncryptedFile(PathDefine.Store, OrdersFile, JsonConvertUtils.ToJson(orders), secret: true);
    }

    /// <summary>Tokens of the paid orders, by product. Null when the file can't be read now: nobody may write over it.</summary>
    static Dictionary<string, string>? Read()
    {
        var file = PathDefine.Store + OrdersFile;
        try { return JsonConvertUtils.FromJson<Dictionary<string, string>>(Utils.ReadEncryptedFile(file) ?? "{}"); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Debuger.LogError("The test store can't read its orders: " + failure.Message);
            return null;
        }
        catch (Exception damage)
        {
            Debuger.LogError("The test store's orders are damaged and set aside: " + damage.GetType().Name);
            return FileUtil.Try("TestStore: ", () => File.Move(file, file + ".damaged", overwrite: true)) ? [] : null;
        }
    }
}
