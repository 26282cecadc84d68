namespace WordSort;

/// <summary>Notices that the desktop shows while the game is away.</summary>
public sealed class NotificationMgr : Singleton<NotificationMgr>
{
    public void Init() { }
    public void CancelAll() { }
}
