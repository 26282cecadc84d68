namespace Engine;

/// <summary>A short text that the desktop shows beside the game when its time has come.</summary>
public sealed record Notice(string Title, string Text, DateTimeOffset Due);

/// <summary>Notices by the number under which each is replaced or taken back. These only remember; <see cref="DesktopNotices"/> are shown.</summary>
public class Notices
{
    readonly Dictionary<int, Notice> planned = [];

    /// <summary>Those that were not taken back, due or not.</summary>
    public IReadOnlyDictionary<int, Notice> Planned => planned;

    /// <summary>Somebody will see them.</summary>
    public virtual bool AreShown { get; set; }

    public virtual void Plan(int id, Notice notice) => planned[id] = notice;

    public virtual void TakeBack(int id) => planned.Remove(id);

    /// <summary>Takes back those that were due, for the player is here.</summary>
    public void TakeBackShown(DateTimeOffset now)
    {
        foreach (var id in planned.Where(each => each.Value.Due <= now).Select(each => each.Key).ToArray()) TakeBack(id);
    }
}
