namespace WordSort;

/// <summary>What all activities share.</summary>
sealed class ActivitiesFeature : Feature
{
    public override void LoadData(bool force) => ActivityMgr.Instance.Initialize(force);
}
