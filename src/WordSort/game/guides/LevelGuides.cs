using static WordSort.LocalGuideType;

namespace WordSort;

/// <summary>A guide on the board of a level.</summary>
public abstract class LevelGuide(LocalGuideType type) : GuideBase(type)
{
    protected static WordMatchUI? Screen => UIManager.GetInstance()?.GetUI<WordMatchUI>(UIDataDefine.WordMatchUI);

    /// <summary>The player's next level is one of these.</summary>
    protected static bool IsNext(int first, int last) => !LevelMgr.Instance.IsAllLevelsPassed() && Player.GetCurrentLevel() is var next && next >= first && next <= last;

    protected static bool IsNext(int level) => IsNext(level, level);
}

/// <summary>A hand shows four words that belong together, then the button. It comes back as long as the player needs it.</summary>
public sealed class Level1Guide() : LevelGuide(LEVEL_1)
{
    public override bool IsFinished() => false;
    public override bool SaveOnFinish => false;
    public override bool CanTrigger() => IsNext(1) && Screen?.GetGuideSubmitItems().Count > 0;

    protected override void OnStepShown(LocalGuideStep step)
    {
        if (step.guideStep != 1 || Screen is not { } screen) return;
        var tiles = screen.GetGuideSubmitItems();
        Overlay?.Raise(tiles);
        // As one reads.
        var words = tiles.Select(tile => tile.Get<WordTxtItem>()!).OrderByDescending(word => word.slotData.pos);
        Overlay?.Add("Prefabs/Common/FingerDrag")?.Get<FingerDrag>()?.Show([.. words]);
    }
}

/// <summary>Shows which words came in.</summary>
public sealed class Level2Guide() : LevelGuide(LEVEL_2)
{
    public override bool CanTrigger() => IsNext(2) && ModuleCenter.GetWordGameModule()!.GetCurrentLevel() == 2;

    protected override void OnStepShown(LocalGuideStep step)
    {
        if (Screen is not { } screen) return;
        Overlay?.Raise(screen.GetGuideDropItems());
        foreach (var column in screen.GetGuideDropItems().GroupBy(tile => tile.Box.AnchoredPosition.X)) Overlay?.PointAt(column.MaxBy(tile => tile.Box.AnchoredPosition.Y)!);
    }
}

/// <summary>Lets the player use a tool in the level that unlocks it.</summary>
public abstract class PropGuide(LocalGuideType type, int level, PropId prop) : LevelGuide(type)
{
    public override bool CanTrigger() => IsNext(level) && UserAssetHub.PropAsset.GetPropCount(prop) > 0;
}

public sealed class Level3Guide() : PropGuide(LEVEL_3, WordGameDefine.PropHintUnlockLevel, PropId.HINTPROP);
public sealed class Level5Guide() : PropGuide(LEVEL_5, WordGameDefine.PropConnetctUnlockLevel, PropId.CONNECTPROP);
public sealed class Level8Guide() : PropGuide(LEVEL_8, WordGameDefine.PropPassUnlockLevel, PropId.PASSPROP);

/// <summary>Shows how all selected words are let go.</summary>
public sealed class Level6Guide() : LevelGuide(LEVEL_6)
{
    public override bool CanTrigger() => IsNext(WordGameDefine.MatchClearSelectItemUnlockLevel, WordGameDefine.MatchClearSelectItemUnlockMaxLevel);
}
