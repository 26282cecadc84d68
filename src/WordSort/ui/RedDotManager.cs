namespace WordSort;

/// <summary>Where something new waits for the player.</summary>
public sealed class RedDotManager
{
    static readonly PerWorld<RedDotManager> _instance = new(() => new RedDotManager());

    public static RedDotManager Instance => _instance.Value;

    public void Init() => Unavailable.Note("red dots");
}
