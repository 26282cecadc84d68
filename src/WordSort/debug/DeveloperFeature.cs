namespace WordSort;

/// <summary>Settings for people at work on the game.</summary>
sealed class DeveloperFeature : Feature
{
    public override void LoadData(bool force) => GMMgr.Instance.Initialize(force);
}
