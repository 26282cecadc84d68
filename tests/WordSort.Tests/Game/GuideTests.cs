using System.Numerics;
using Engine;
using static WordSort.LocalGuideType;

namespace WordSort.Tests;

public sealed class GuideTests : IDisposable
{
    const string Overlay = "Canvas/Layers/Transitions/GuideUI", Next = Overlay + "/Front/dialog/Next", Box = Overlay + "/Front/dialog/Box";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("guides");
    readonly List<(LocalGuideType, int)> seen = [];
    Headless game;
    LevelPlayer player;

    public GuideTests() => (game, player) = LevelPlayer.Start(folder, isNew: true);

    public void Dispose()
    {
        var errors = game.Errors.ToList();
        game.Dispose();
        folder.Delete(true);
        Assert.Empty(errors);
    }

    static GuideMgr Guides => GuideMgr.Instance;
    static LocalGuideStep Step => LocalGuideMgr.Instance.guideImpl!.CurrentStep;
    static int Passed => UserAssetHub.LevelAsset.Level;

    void Enter(int level)
    {
        UserAssetHub.LevelAsset.SetLevel(level - 1);
        player.Enter();
        game.Run(1);
    }

    // --- Following

    SceneObject[] PointedAt() => Step switch
    {
        { guideType: LEVEL_1, guideStep: 1 } => [.. player.Screen.GetGuideSubmitItems()],
        { guideType: LEVEL_2 } => [.. player.Screen.GetGuideDropItems()],
        var step => [game.World.Find(step.guideWidgetPath!)!],
    };

    static bool IsUnder(SceneObject? node, SceneObject above)
    {
        while (node != null && node != above) node = node.Parent;
        return node != null;
    }

    SceneObject? Touched(Vector2 place) => game.World.Touch.At(place).FirstOrDefault()?.Owner;
    Vector2 PlaceOf(SceneObject thing) => game.World.Screen.FromWorld(thing.Box.WorldPosition);

    void AssertOnlyThisCanBeUsed(SceneObject[] things)
    {
        var overlay = game.World.Find(Overlay)!;
        foreach (var thing in things) Assert.True(IsUnder(Touched(PlaceOf(thing)), thing), $"{thing} can't be touched");
        foreach (var button in game.World.Find("Canvas")!.GetInChildren<Button>(includeInactive: false))
        {
            if (Touched(PlaceOf(button.Owner)) is { } touched) Assert.True(IsUnder(touched, overlay) || things.Any(thing => IsUnder(touched, thing)), $"{touched} can be touched");
        }
    }

    /// <summary>Does what the steps point at, and nothing else, until none shows.</summary>
    void Follow(bool beside = false)
    {
        while (Guides.IsGuideRunning(includeWeak: false))
        {
            var step = Step;
            var things = PointedAt();
            var before = things.Select(Look).ToArray();
            seen.Add((step.guideType, step.guideStep));
            game.Run(0.6);
            AssertOnlyThisCanBeUsed(things);
            if (step.guideType != LEVEL_6)
            {
                player.TapAt(new(540, 10));
                game.Run(0.1);
                Assert.Same(step, Step);
            }
            if (step.showNext)
            {
                // The tool is only shown.
                if (step.guideWidgetPath != null) player.TapAt(PlaceOf(things[0]));
                Assert.Same(step, Step);
                game.Tap(LangMgr.Instance.IsArabic() ? Next : Box);
            }
            else if (beside) player.TapAt(new(540, 10));
            else foreach (var thing in things) player.TapAt(PlaceOf(thing));
            game.Run(0.6);
            if (Guides.IsGuideRunning(includeWeak: false) && Step == step) Assert.Fail($"{step.guideType} {step.guideStep} doesn't go on");
            // Tiles that were chosen or solved have changed.
            if (step.guideWidgetPath?.Contains("WordTxtItem") == false) Assert.Equal(before, things.Select(Look));
            Assert.All(things, thing => Assert.False(thing.Alive() && !PointsAt(thing) && thing.Get<Canvas>() is { OverrideOrder: true }));
        }

        bool PointsAt(SceneObject thing) => Guides.IsGuideRunning(includeWeak: false) && PointedAt().Contains(thing);
        static object Look(SceneObject thing) => (thing.Parent, thing.SiblingIndex, thing.Children.Count, thing.Box.AnchoredPosition.X, thing.Box.Scale);
    }

    void Play()
    {
        player.Enter();
        game.Run(1);
        for (var turn = 0; player.State == WordGameState.Playing; turn++)
        {
            Follow(beside: LangMgr.Instance.IsArabic() && Guides.IsGuiding(LEVEL_6));
            // A tool may still be at work.
            game.RunUntil(() => !player.Screen.zhedang.ActiveSelf || player.State != WordGameState.Playing);
            if (player.State != WordGameState.Playing) break;
            if (player.Level.currentLevel == 4 && turn == 0) player.Submit(player.FindAlmostAGroup());
            else if (player.Level.currentLevel == 1 && turn == 0)
            {
                // Who doesn't know how to go on is shown once more.
                game.Run(9);
                Assert.False(Guides.IsGuideRunning(includeWeak: true));
            }
            else
            {
                while (player.Level.seletedWords.Count > 0) player.TapWord(player.Level.seletedWords[0].pos);
                player.Submit(player.FindGroup());
            }
            game.Run(2);
        }
        Press(static () => Won?.ordinaryBtn);
        game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.GetPropUI) || Won!.continueBtn.Owner.Active, longest: 20);
        if (UIManager.Instance.ExistUI(UIDataDefine.GetPropUI))
        {
            // What was in the chest leads on.
            game.Run(2);
            game.Tap("Canvas/Layers/Popup/GetPropUI/BtnClose");
        }
        else Press(static () => Won?.continueBtn);
        game.Run(6);
    }

    static WordGameOverUI? Won => UIManager.Instance.GetUI<WordGameOverUI>(UIDataDefine.WordGameOverUI);

    void Press(Func<Button?> button)
    {
        game.RunUntil(() => button() is { Owner.Active: true }, longest: 20);
        game.Run(7);
        button()!.Click();
    }

    [Theory]
    [InlineData(eLanguageType.English)]
    [InlineData(eLanguageType.Arabic)]
    public void A_new_player_is_led_to_all_that_is_new(eLanguageType language)
    {
        const string Finger = LevelPlayer.Home + "/Level/BtnLevel/FingerClick2(Clone)/Finger";
        LangMgr.Instance.SetLanguage(language);
        while (Passed < WordGameDefine.MatchStartHintUnlockLevel)
        {
            Play();
            Assert.Equal(Passed == 1, game.IsShown(Finger));
        }
        Follow();
        Assert.True(WordPlayerDataMgr.Instance.IsUseMatchStartHint);
        (LocalGuideType, int)[] steps =
        [
            (LEVEL_1, 1), (LEVEL_1, 2), (LEVEL_1, 1), (LEVEL_1, 2), (LEVEL_2, 1), (LEVEL_5, 1), (LEVEL_5, 2), (LEVEL_5, 3), (LEVEL_6, 1),
            (LEVEL_3, 1), (LEVEL_3, 2), (LEVEL_3, 3), (LEVEL_8, 1), (LEVEL_10, 1),
        ];
        Assert.Equal(steps, seen);

        // Then only a finger is left, which no window lies under.
        game.Run(2);
        Assert.True(game.World.Find(Finger)!.Active);
        UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
        game.Run(0.1);
        Assert.False(game.World.Find(Finger)!.Active);
        UIManager.Instance.CloseUIForms(UIDataDefine.CSettingUI);
        game.Run(0.5);
        Assert.True(game.World.Find(Finger)!.Active);
        player.Enter();
        Assert.Equal((false, null), (Guides.IsGuideRunning(includeWeak: true), game.World.Find(Finger)));
    }

    [Fact]
    public void A_guide_that_a_kill_has_cut_short_begins_again()
    {
        Enter(WordGameDefine.PropHintUnlockLevel);
        game.Tap(Next);
        game.Run(0.3);
        Assert.True(Guides.IsAtStep(LEVEL_3, 2));
        game.Dispose();
        (game, player) = LevelPlayer.Start(folder, isNew: true);
        player.Enter();
        game.Run(1);
        Assert.True(Guides.IsAtStep(LEVEL_3, 1));
        Follow();
        Assert.True(LocalGuideMgr.Instance.IsFinished(LEVEL_3));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_thumb_that_leaves_a_chosen_word_late_does_not_take_it_back(int rolledBy)
    {
        Enter(1);
        var words = PointedAt();
        foreach (var word in words[..3]) player.TapAt(PlaceOf(word));
        var edge = PlaceOf(words[0]) + new Vector2(110, 0);
        game.Press(edge, finger: 1);
        player.TapAt(PlaceOf(words[3]));
        game.Release(edge + new Vector2(rolledBy, 0), finger: 1);
        Follow();
        Assert.Equal([(LEVEL_1, 2)], seen);
    }

    [Fact]
    public void A_popup_can_be_answered_during_a_step_and_escape_changes_nothing()
    {
        Enter(WordGameDefine.PropPassUnlockLevel);
        game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        game.Run(0.5);
        Assert.True(Guides.IsAtStep(LEVEL_8, 1));
        Assert.Empty(UIManager.Instance.showedPops);
        UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
        game.Run(0.5);
        game.Tap("Canvas/Layers/Popup/CSettingUI/Panel/PopBg/Close");
        game.Run(0.5);
        Assert.Empty(UIManager.Instance.showedPops);
        Follow();
        Assert.Equal([(LEVEL_8, 1)], seen);
    }

    [Fact]
    public void Who_is_about_to_leave_is_taught_nothing_until_he_stays()
    {
        LoginMgr.Instance.LoginInfo.Value.userStatus = 1;
        UserAssetHub.LevelAsset.SetLevel(WordGameDefine.MatchStartHintUnlockLevel);
        player.ReachHome();
        Assert.False(Guides.StartGuide(LEVEL_10));
        Assert.False(Guides.IsGuideRunning(includeWeak: true));
        LoginMgr.Instance.LoginInfo.Value.userStatus = 0;
        Assert.True(Guides.StartGuide(WeakHomeLevelBtn));
        // One that only points gives way, and comes back another time.
        Assert.True(Guides.StartGuide(LEVEL_10));
        Assert.False(Guides.StartGuide(WeakHomeLevelBtn));
        Guides.FinishGuide(LEVEL_10);
        Assert.Equal((false, true), (Guides.CanTrigger(LEVEL_10), Guides.CanTrigger(WeakHomeLevelBtn)));
    }

    // --- Steps of other kinds

    SceneObject ShowStep(LocalGuideStep step)
    {
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        game.Run(1);
        var button = game.World.Find(LevelPlayer.Home + "/Level/BtnSelectProps")!;
        UIManager.Instance.ShowUIForms(UIDataDefine.GuideUI, SValue.FromObject(new GuideUIData(step, button)));
        game.Run(0.5);
        return button;
    }

    [Theory]
    [InlineData(eLanguageType.English, 0, 30)]
    [InlineData(eLanguageType.Arabic, 0, 30)]
    [InlineData(eLanguageType.English, 70, 30)]
    [InlineData(eLanguageType.Arabic, 70, 70)]
    public void An_offset_for_arabic_counts_when_there_is_one(eLanguageType language, float arabic, float expected)
    {
        LangMgr.Instance.SetLanguage(language);
        var (offset, other) = (new Vector2(0, 30), new Vector2(0, arabic));
        var button = ShowStep(new()
        {
            showDialog = true, dialogTextKey = "Episodes_Text_Desc4", dialogOffset = offset, dialogArabicOffset = other,
            showArrow = true, arrowOffset = offset, arrowArabicOffset = other, showHollow = true, hollowOffset = offset, hollowArabicOffset = other,
            showTalkDialog = true, talkDialogOffset = offset, talkDialogArabicOffset = other,
        });
        foreach (var part in (string[])["dialog", "arrow", "hollow", "talkDialog"])
            Assert.Equal(expected, game.World.Find($"{Overlay}/Front/{part}")!.Box.WorldPosition.Y - button.Box.WorldPosition.Y, 0.1);
    }

    [Fact]
    public void A_step_can_take_the_tap_in_place_of_its_control()
    {
        var told = 0;
        var button = ShowStep(new() { highLightClick = true, highLightClickEvent = () => told++ });
        player.TapAt(PlaceOf(button));
        Assert.Equal((1, false), (told, WordPlayerDataMgr.Instance.IsUseMatchStartHint));
        button = ShowStep(new() { hollowClick = true, showHollow = true, hollowClickEvent = () => told++ });
        player.TapAt(PlaceOf(button));
        game.Run(0.5);
        Assert.Equal((2, false, false), (told, WordPlayerDataMgr.Instance.IsUseMatchStartHint, UIManager.Instance.ExistUI(UIDataDefine.GuideUI)));
        player.TapAt(PlaceOf(button));
        Assert.True(WordPlayerDataMgr.Instance.IsUseMatchStartHint);
    }
}
