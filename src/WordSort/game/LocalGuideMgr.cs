namespace WordSort;

/// <summary>Leads new players by the hand.</summary>
public sealed class LocalGuideMgr : Singleton<LocalGuideMgr>
{
    public void Init() { }
    public bool IsFinished(LocalGuideType type) => false;
}
