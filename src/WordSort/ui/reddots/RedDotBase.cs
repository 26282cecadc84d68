namespace WordSort;

/// <summary>Knows whether something of one kind waits for the player, and how much.</summary>
public abstract class RedDotBase
{
    public virtual int GetRedDotCount() => 0;
    public virtual bool HasRedDot(string tag, params object[] args) => GetRedDotCount() > 0;
}
