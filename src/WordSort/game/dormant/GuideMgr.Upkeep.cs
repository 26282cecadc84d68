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
        foreach (var type in guides)
            if (LevelOf(type) is >= 0 and var level && level < UserAssetHub.LevelAsset.Level) EndGuide(type, false);
    }

    /// <summary>-1 for a guide that belongs to no level. Their names are older than the levels that unlock the tools.</summary>
    public static int LevelOf(LocalGuideType type) => type switch
    {
        LEVEL_1 => 1,
        LEVEL_2 => 2,
        LEVEL_3 => WordGameDefine.PropHintUnlockLevel,
        LEVEL_5 => WordGameDefine.PropConnetctUnlockLevel,
        LEVEL_6 => WordGameDefine.MatchClearSelectItemUnlockLevel,
        LEVEL_8 => WordGameDefine.PropPassUnlockLevel,
        LEVEL_10 => WordGameDefine.MatchStartHintUnlockLevel,
        _ => -1,
    };

    public void EndCurrentGuide()
    {
        if (Running is { } guide) EndGuide(guide.type, false);
    }

    /// <summary>Shows a guide that the player has seen once more, whether or not it is its time.</summary>
    public bool ReplayGuide(LocalGuideType type)
    {
        EndCurrentGuide();
        if (!dicAllGuides.TryGetValue(type, out var guide)) return false;
        Steps.SetGuideStatus(type, LocalGuideStatus.NONE);
        curr = guide;
        guide.Enter(null);
        return Running == guide;
    }

    public static bool IsUIManagerMissing() => UIManager.GetInstance() == null;

    public static void SetTimeScale(int scale) => World.Current.Clock.TimeScale = scale;

    public void ForgetProgress() => progress.SaveProgress(NONE, 0);

    /// <summary>Of another identity, whose id ends the key.</summary>
    public static void DeleteProgress(string suffix)
    {
        PlayerPrefsUtils.DeleteKey($"{PPDefine.GuideProcessData}_{suffix}");
        PlayerPrefsUtils.Save();
    }
}

public sealed partial class LocalGuideMgr
{
    public static void LogError(params object?[] parts) => Debug.LogError("LocalGuide--->" + string.Concat(parts));
}

public sealed partial class LocalGuideImpl
{
    public bool HasRemainingSteps => config.steps.Keys.Any(id => id >= guideId);
    public bool HasNextStep => config.GetNextStep(guideId) != null;
}

public sealed partial class GuideUI
{
    /// <summary>Leaves only what the step is about, in full light, or shows the rest again.</summary>
    public void SetContentHidden(bool hidden)
    {
        img_mask.Alpha = hidden ? 0 : guideStep.maskAlpha;
        arrow.Owner.ActiveSelf = !hidden && guideStep.showArrow;
        dialog.Owner.ActiveSelf = !hidden && guideStep.showDialog;
        talkDialog.ActiveSelf = !hidden && guideStep.showTalkDialog;
    }

    public void ClearMaskColor() => img_mask.Alpha = 0;
}
