namespace WordSort;

/// <summary>What is sold, and what was bought today.</summary>
sealed class ShopFeature : Feature
{
    public override void LoadData(bool force) => WordMallMgr.Instance.Initialize(force);
}
