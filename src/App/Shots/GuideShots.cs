/*
 * Brings the game to the moments at which a guide speaks, points or waits for the player, one
 * named action for each. Most of them start with Begin, which plays up to the given level and
 * leaves the guides running, unlike LevelShots.Enter, which finishes them. Next and Use go further
 * into the same guide, while the shots of the home page go through HomeShots.Reach alone.
 */
using Engine;

namespace WordSort;

/// <summary>Each step of the guides, as a player comes to it.</summary>
static class GuideShots
{
    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["guide-first"] = game => Begin(game, 1, 0.3),
        ["guide-submit"] = game =>
        {
            ChooseFirstGroup(game);
            game.Run(0.7);
        },
        ["guide-drop"] = game =>
        {
            // This guide follows a right submit: four words of one group are verified, and the 0.7
            // seconds count only from the moment LEVEL_2 is guiding.
            Begin(game, 2);
            LevelShots.Choose(game, 0, 4);
            LevelShots.Tap(game, "Operation/verifyButton");
            game.RunUntil(() => GuideMgr.Instance.IsGuiding(LocalGuideType.LEVEL_2));
            game.Run(0.7);
        },
        ["guide-connect"] = game => Begin(game, 3),
        ["guide-connect-word"] = game => Next(game, 3),
        ["guide-connect-use"] = game => Use(game, 3),
        ["guide-hint"] = game => Begin(game, 5),
        ["guide-hint-word"] = game => Next(game, 5),
        ["guide-hint-use"] = game => Use(game, 5),
        ["guide-clear"] = game =>
        {
            // Three words of one group and one of another make a mistake, and this guide comes
            // after it. Its key is LEVEL_6 though the level played is 4, so neither number can be
            // derived from the other.
            Begin(game, 4);
            LevelShots.Choose(game, 0, 3);
            LevelShots.Choose(game, 1, 1);
            LevelShots.Tap(game, "Operation/verifyButton");
            game.RunUntil(() => GuideMgr.Instance.IsGuiding(LocalGuideType.LEVEL_6));
            game.Run(0.7);
        },
        ["guide-pass"] = game => Begin(game, 8),
        ["guide-home"] = game =>
        {
            HomeShots.Reach(game, 1);
            game.Run(2.5);
        },
        // What no guide of the game shows so far.
        ["guide-more"] = game =>
        {
            HomeShots.Reach(game, 23);
            var step = new LocalGuideStep
            {
                showTalkDialog = true,
                dialogTextKey = "Episodes_Text_Desc4",
                talkDialogOffset = new(0, 500),
                showHollow = true,
                hollowSize = new(40, 40),
                showArrow = true,
                arrowDir = ArrowDirection.LEFT,
                arrowOffset = new(-480, 0),
                showFingerPress = true,
                showSkipButton = true,
            };
            // The step goes straight to the window, without GuideMgr, together with the level
            // button of the home page. The page must therefore be up before the button is looked
            // for.
            UIManager.Instance.ShowUIForms(UIDataDefine.GuideUI, SValue.FromObject(new GuideUIData(step, game.World.Find(HomeShots.Page + "Level/BtnLevel"))));
            game.Run(0.5);
        },
        ["guide-start-hint"] = game => HomeShots.Reach(game, 8),
        ["guide-start-hint-done"] = game =>
        {
            HomeShots.Reach(game, 8);
            game.Tap(HomeShots.Page + "Level/BtnSelectProps");
            game.Run(2.5);
        },
    };

    /// <summary>
    /// The level is the one to be played, so one fewer is passed: 5 gives a home page with 4
    /// passed, and Play opens the fifth. For 1 nothing is pressed, since a player with 0 passed is
    /// in the first level at once.
    /// </summary>
    static void Begin(Headless game, int level, double seconds = 0.8)
    {
        HomeShots.Reach(game, level - 1);
        if (level > 1) HomeShots.Play(game);
        game.Run(1.2);
        // The level window is read without a null check, so it needs the 1.2 seconds above to
        // appear. The caller's seconds start only when zhedang is off, which keeps shots of
        // different levels comparable.
        game.RunUntil(() => !UIManager.Instance.GetUI<WordMatchUI>(UIDataDefine.WordMatchUI)!.zhedang.ActiveSelf);
        game.Run(seconds);
    }

    public static void ChooseFirstGroup(Headless game)
    {
        Begin(game, 1);
        LevelShots.Choose(game, 0, 4);
    }

    static void Next(Headless game, int level)
    {
        Begin(game, level);
        game.Tap("Canvas/Layers/Transitions/GuideUI/Front/dialog/Next");
        game.Run(0.5);
    }

    /// <summary>
    /// Begin shows the dialog, Next presses its button and Use taps a word tile. Each calls the one
    /// before, so a change to a wait in Begin shifts all three shots.
    /// </summary>
    static void Use(Headless game, int level)
    {
        Next(game, level);
        game.Tap("Canvas/Layers/Normal/WordMatchUI/Content/Board/content/layout/WordTxtItem(Clone)");
        game.Run(0.5);
    }
}
