/*
 * Initializes the rules for unlocking rankings first, then the ranking lists with their kept
 * pages, passing force to both and timing each step separately.
 */
namespace WordSort;

/// <summary>The lists of the best players.</summary>
sealed class RankingsFeature : Feature
{
    public override void LoadData(bool force)
    {
        TimeBreakPoint.Begin("RankActivityMgr.Initialize");
        RankActivityMgr.Instance.Initialize(force);
        TimeBreakPoint.End("RankActivityMgr.Initialize");
        TimeBreakPoint.Begin("RankingV2Mgr.Initialize");
        RankingV2Mgr.Instance.Initialize(force);
        TimeBreakPoint.End("RankingV2Mgr.Initialize");
    }
}
