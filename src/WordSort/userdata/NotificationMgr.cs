namespace WordSort;

/// <summary>Notices that the desktop shows while the game is away.</summary>
public sealed class NotificationMgr : Singleton<NotificationMgr>
{
    public void Init() { }
    public void CancelAll() { }
    public void ScheduleLifeFull(long seconds) => Unavailable.Note("notices on the desktop");
    public void CancelLifeFull() { }
}
