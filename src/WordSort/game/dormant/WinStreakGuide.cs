/*
 * Allows the streak guide only on exactly the configured level; a missing config yields null,
 * which equals no level.
 */
using static WordSort.LocalGuideType;

namespace WordSort;

public sealed class WinStreakGuide() : FingerGuide(WinStreak, "delayShowFingerEventKey2")
{
    public override bool CanTrigger() =>
        !LevelMgr.Instance.IsAllLevelsPassed() && UserAssetHub.LevelAsset.Level == ConfigHub.GetWiningStreakConfigLoader().GetConfig()?.winLevel;
}
