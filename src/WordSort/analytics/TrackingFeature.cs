namespace WordSort;

/// <summary>What is told to the maker's statistics.</summary>
sealed class TrackingFeature : Feature
{
    public override void LoadData(bool force) => TrackSDK.Init();
}
