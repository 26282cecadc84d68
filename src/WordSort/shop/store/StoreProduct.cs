using System.Globalization;

namespace WordSort;

/// <summary>What a store sells.</summary>
/// <param name="price">US cents</param>
/// <param name="receipt">what it tells of a paid order, as JSON</param>
public sealed record StoreProduct(string id, long price, string receipt = "")
{
    public string localizedPrice => string.Create(CultureInfo.InvariantCulture, $"US${price / 100m:0.00}");
}
