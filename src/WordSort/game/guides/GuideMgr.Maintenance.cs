namespace WordSort;

/// <summary>For people at work on the guides.</summary>
public sealed partial class GuideMgr
{
    /// <summary>The player knows the game. Only the first level's guide comes again.</summary>
    public void FinishAll()
    {
        foreach (var type in dicAllGuides.Keys) FinishGuide(type);
    }

    public void EndCurrentGuide() => Running?.End(false);

    /// <summary>Ends the guides of levels that the player has passed.</summary>
    public void FinishPassedLevelGuides(IEnumerable<GuideBase> guides)
    {
        foreach (var guide in guides)
            if (guide.levelId >= 0 && guide.levelId < UserAssetHub.LevelAsset.Level) guide.End(false);
    }

    /// <summary>Shows a guide from its beginning, whether it is its time or not.</summary>
    public void ReplayGuide(LocalGuideType type)
    {
        EndCurrentGuide();
        Steps.SetGuideStatus(type, LocalGuideStatus.NONE);
        if (!dicAllGuides.TryGetValue(type, out curr)) return;
        curr.Enter(null);
    }
}
