namespace WordSort;

/// <summary>Runs the guides.</summary>
public sealed class GuideMgr : Singleton<GuideMgr>
{
    public void FinishCurrentGuide() { }
}
