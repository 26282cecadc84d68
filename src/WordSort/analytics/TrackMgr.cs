namespace WordSort;

/// <summary>Passes events to the maker's own tracking.</summary>
public sealed class TrackMgr : Singleton<TrackMgr>
{
    public void Init() { }
    public void UpdateUser() { }
    public void SendEvent(string id, string name, EventType kind, string page, string extra) => Unavailable.Note($"tracking event {name}");
}

public enum EventType { Click = 1, Nav, Show, Composite }
