namespace WordSort;

/// <summary>Knows whether something of one kind waits for the player, and how much.</summary>
public abstract class RedDotBase
{
    public virtual int GetRedDotCount() => 0;
    public virtual bool HasRedDot(string tag, params object[] args) => GetRedDotCount() > 0;
}

/// <summary>Lives that others gave.</summary>
public sealed class RedDot_LifeGift : RedDotBase
{
    public override int GetRedDotCount() => LifeMgr.Instance.giftLife.Value.detail.Count;
}

/// <summary>Answers of support.</summary>
public sealed class RedDot_Support : RedDotBase
{
    public override int GetRedDotCount() => SupportMgr.Instance.feedBackRed;
}

/// <summary>No mail waits in this game.</summary>
public sealed class RedDot_Email : RedDotBase;
