using Engine;
using static WordSort.LocalGuideType;

namespace WordSort;

public sealed partial class GuideMgr
{
    public bool IsFinished(LocalGuideType type) => Steps.IsFinished(type);
    public bool HasStartableGuide() => dicAllGuides.Keys.Any(CanTrigger);

    /// <summary>Ends the guides of levels that the player has passed. They may come again.</summary>
    public void FinishPassedLevelGuides(IEnumerable<LocalGuideType> guides)
    {
        // A level's guide bears its number.
        foreach (var type in guides.Where(type => type < LocalGuideType.WinStreak && (int)type <= UserAssetHub.LevelAsset.Level)) EndGuide(type, false);
    }

    public void EndCurrentGuide()
    {
        if (Running is { } guide) EndGuide(guide.type, false);
    }

    /// <summary>Shows a guide that the player has seen once more.</summary>
    public bool ReplayGuide(LocalGuideType type)
    {
        EndCurrentGuide();
        Steps.SetGuideStatus(type, LocalGuideStatus.NONE);
        return StartGuide(type);
    }

    public static void SetTimeScale(int scale) => World.Current.Clock.TimeScale = scale;

    public void ForgetProgress() => progress.SaveProgress(NONE, 0);
}
