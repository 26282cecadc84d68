using static WordSort.LocalGuideStep;
using static WordSort.LocalGuideType;

namespace WordSort;

/// <summary>All that the guides show, step by step.</summary>
static class GuideSteps
{
    const string Level = "Canvas/Layers/Normal/WordMatchUI/Content/", Home = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/Home/Panel/";
    const string Submit = Level + "Operation/verifyButton", Clear = Level + "Operation/clearButton";
    const string Hint = Level + "prop/hintButton", Connect = Level + "prop/connectBtn", Pass = Level + "prop/passButton";
    const string FirstTile = Level + "Board/content/layout/WordTxtItem(Clone)";

    public static readonly LocalGuideStep[] All =
    [
        // Level 1: a group, and how it is submitted.
        new() { guideType = LEVEL_1, guideStep = 1, nextStep = 2, showDialog = true, dialogTextKey = "Episodes_Text_Desc1", dialogPos = new(0, 740) },
        Tap(LEVEL_1, 2, End, Submit) with { fingerClickOffset = new(0, -46) },

        // Level 2: the words that came in.
        new() { guideType = LEVEL_2, nextStep = End, showDialog = true, dialogTextKey = "Episodes_Text_Desc2", dialogPos = new(0, -450), showNext = true, skippable = true },

        // Each tool in the level that unlocks it.
        Introduce(LEVEL_3, Hint, "GroupName"),
        TapWord(LEVEL_3),
        // At the edge of the screen the hand stands upright.
        Tap(LEVEL_3, 3, End, Hint) with { fingerClickRotate = 18 },

        Introduce(LEVEL_5, Connect, "Associations"),
        TapWord(LEVEL_5),
        Tap(LEVEL_5, 3, End, Connect),

        Explain(Tap(LEVEL_8, 1, End, Pass), "Clear", 700),

        // After the first mistake.
        Explain(Tap(LEVEL_6, 1, End, Clear), "Desc3", 300) with { skippable = true },

        // The home page.
        Explain(Tap(LEVEL_10, 1, End, Home + "Level/BtnSelectProps"), "Desc4", 360),
        new() { guideType = WeakHomeLevelBtn, nextStep = 2, guideWidgetPath = Home + "Level/BtnLevel", showMask = false },
        new() { guideType = WinStreak, nextStep = End, guideWidgetPath = Home + "Right/" + nameof(RefreshType.StreakingMulti), showMask = false },
    ];

    /// <summary>A finger at a control, whose use is the way on.</summary>
    static LocalGuideStep Tap(LocalGuideType guide, int step, int next, string control) => new()
    {
        guideType = guide,
        guideStep = step,
        nextStep = next,
        guideWidgetPath = control,
        showFingerClick = true,
        fingerClickOffset = new(0, -20),
        showFingerClickDelay = 0.1f,
    };

    /// <summary>The finger leaves the word free.</summary>
    static LocalGuideStep TapWord(LocalGuideType guide) => Tap(guide, 2, 3, FirstTile) with { fingerClickOffset = new(0, -36) };

    static LocalGuideStep Explain(LocalGuideStep step, string text, float above) => step with
    {
        showDialog = true,
        dialogTextKey = "Episodes_Text_" + text,
        showTitle = true,
        titleTextKey = "Episodes_Title_" + text,
        dialogOffset = new(0, above),
        dialogScreenMiddle = true,
    };

    /// <summary>What a tool is for, before it is used.</summary>
    static LocalGuideStep Introduce(LocalGuideType guide, string control, string text) =>
        Explain(new() { guideType = guide, nextStep = 2, guideWidgetPath = control, showArrow = true, arrowOffset = new(0, 300), showNext = true, skippable = true }, text, 700);
}
