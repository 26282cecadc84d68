namespace WordSort;

/// <summary>Reports how long the player is online.</summary>
public sealed class EventLogMgr : GameMainSingleton<EventLogMgr>
{
    public void StartDurationLog() => Unavailable.Note("the report of time online");
}
