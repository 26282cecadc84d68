/*
 * Opens no store: Initialize only notes purchases as unavailable.
 */
namespace WordSort;

/// <summary>Purchases for money.</summary>
public sealed class IAPUtils : Singleton<IAPUtils>
{
    public void Initialize(List<MallItem> items) => Unavailable.Note("purchases");
}
