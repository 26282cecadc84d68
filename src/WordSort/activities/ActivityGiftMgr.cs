namespace WordSort;

/// <summary>Gifts of the activities.</summary>
public sealed partial class ActivityGiftMgr : Singleton<ActivityGiftMgr>
{
    public void Refresh() { }
}
