namespace WordSort;

/// <summary>Gifts of the activities.</summary>
public sealed class ActivityGiftMgr : Singleton<ActivityGiftMgr>
{
    public void Refresh() { }
}
