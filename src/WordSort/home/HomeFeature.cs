namespace WordSort;

/// <summary>The lobby's home page, with what waits there for the player.</summary>
sealed class HomeFeature : Feature
{
    public override void LoadData(bool force) => HomeMgr.Instance.Initialize(force);

    public override IEnumerable<(RedDotType, RedDotBase)> CreateRedDots() =>
        [(RedDotType.Support, new RedDot_Support()), (RedDotType.Email, new RedDot_Email())];
}

/// <summary>Answers of support.</summary>
public sealed class RedDot_Support : RedDotBase
{
    public override int GetRedDotCount() => SupportMgr.Instance.feedBackRed;
}

/// <summary>No mail waits in this game.</summary>
public sealed class RedDot_Email : RedDotBase;
