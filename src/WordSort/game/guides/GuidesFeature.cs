namespace WordSort;

/// <summary>What new players are shown once.</summary>
sealed class GuidesFeature : Feature
{
    public override void LoadData(bool force) => LocalGuideMgr.Instance.Init();
}
