namespace WordSort;

/// <summary>The contest whose survivors share a pool of gold.</summary>
public sealed class DesignerMgr : Singleton<DesignerMgr>, IActivity
{
    public ActivityCfgType Kind => ActivityCfgType.ActivityDesigner;

    /// <summary>Whether the lobby has been asked for it since the start.</summary>
    public bool HasQueried() => false;

    public bool IsOpen() => false;
}
