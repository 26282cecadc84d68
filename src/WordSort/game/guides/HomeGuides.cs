/*
 * Decides when two home page guides may start, from the player's level. The finger guide waits two
 * seconds after its step is shown, then puts a finger on the step's control. Finishing cancels the
 * wait and removes the finger.
 */
using Engine;
using static WordSort.LocalGuideType;

namespace WordSort;

/// <summary>Explains the start hint beside the level button.</summary>
public sealed class Level10Guide() : GuideBase(LEVEL_10)
{
    public override bool CanTrigger() => !LevelMgr.Instance.IsAllLevelsPassed() && UserAssetHub.LevelAsset.Level == WordGameDefine.MatchStartHintUnlockLevel;
}

/// <summary>Only a finger, after a while, at something on the home page.</summary>
public abstract class FingerGuide(LocalGuideType type, string timer) : GuideBase(type)
{
    const float Patience = 2;

    SceneObject? finger;

    public override bool SaveOnFinish => false;
    public override bool IsWeak => true;

    protected override void OnStepShown(LocalGuideStep step) => TimerUtil.Instance.AddOnce(timer, Patience, ShowFinger);

    void ShowFinger()
    {
        // The control can disappear during the wait, so it is checked here and not when the timer
        // starts.
        if (guideWidgetGo.Alive()) finger = World.Current.Assets.Instantiate("Prefabs/Guide/UI/FingerClick2", guideWidgetGo);
    }

    protected override void OnFinished()
    {
        // A guide that ends within the two seconds would otherwise still get its finger
        // afterwards.
        TimerUtil.Instance.RemoveEvent(timer);
        finger?.Destroy();
        finger = null;
    }
}

public sealed class WeakHomeLevelBtnGuide() : FingerGuide(WeakHomeLevelBtn, "delayShowFingerEventKey")
{
    public override bool CanTrigger() => UserAssetHub.LevelAsset.Level is 1 or WordGameDefine.MatchStartHintUnlockLevel;
}
