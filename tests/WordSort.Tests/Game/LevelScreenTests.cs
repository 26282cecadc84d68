using Engine;

namespace WordSort.Tests;

public sealed class LevelScreenTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("level");
    Headless game;
    LevelPlayer player;

    public LevelScreenTests() => (game, player) = LevelPlayer.Start(folder);

    public void Dispose()
    {
        game.Dispose();
        folder.Delete(true);
    }

    void Enter(int level)
    {
        UserAssetHub.LevelAsset.SetLevel(level - 1);
        player.Enter();
    }

    /// <summary>What can be seen is what the game knows.</summary>
    void AssertShown()
    {
        var level = player.Level;
        Assert.Equal(level.boardSlots.OrderBy(slot => slot.pos).Select(slot => (slot.pos, level.GetWordConfig(slot).word)), player.Read().Select(cell => (cell.Key, cell.Value)));
        Assert.Equal($"{level.finishCount}/{level.TotalGroupCount}", player.Part("Status/Progress/Count").Get<Text>()!.Content);
        Assert.Equal(level.tolerantCount, player.Screen.tolerant.tolerant.Count(pot => pot.Owner.Find<Image>("main")!.Alpha == 1));
        foreach (var slot in level.boardSlots)
        {
            var tile = player.Screen.board[slot.pos]!;
            Assert.Equal((slot.isHint, slot.isHighlight), (tile.hint.ActiveSelf, tile.tipImage.Owner.ActiveSelf));
            Assert.Equal(level.seletedWords.Contains(slot), tile.image.Sprite == tile.selectedSprite);
        }
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 1)]
    [InlineData(10, 0.02)]
    [InlineData(50, 0.02)]
    [InlineData(50, 0.2)]
    public void Whole_levels_are_played_by_taps_however_quickly(int number, double pause)
    {
        Enter(number);
        // No advert comes before the end that this player waits for.
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        AssertShown();
        for (var turn = 0; player.State == WordGameState.Playing; turn++)
        {
            if (turn == 1 && number > 1)
            {
                player.Submit(player.FindAlmostAGroup());
                player.TapAt(player.PlaceOf(player.Screen.board[player.Level.seletedWords[0].pos]!));
                while (player.Level.seletedWords.Count > 0) player.TapAt(player.PlaceOf(player.Screen.board[player.Level.seletedWords[0].pos]!));
            }
            if (turn == 2)
            {
                game.Run(1);
                player.Tap("prop/shuffleButton");
                game.Run(0.5);
                AssertShown();
            }
            player.Submit(player.FindGroup());
            game.Run(pause);
            if (turn % 3 != 0) continue;
            game.Run(2);
            AssertShown();
        }
        Assert.Equal(WordGameState.Win, player.State);
        game.Run(7);
        UIManager.Instance.GetUI<WordGameOverUI>(UIDataDefine.WordGameOverUI)!.ordinaryBtn.Click();
        game.Run(7);
        UIManager.Instance.GetUI<WordGameOverUI>(UIDataDefine.WordGameOverUI)!.continueBtn.Click();
        game.Run(0.1);
        Assert.Equal($"Level {number + 1}", game.Read(LevelPlayer.Home + "/Level/BtnLevel/Text"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void After_the_end_of_the_process_the_level_goes_on_as_it_was()
    {
        Enter(44);
        player.Submit(player.FindGroup());
        player.Submit(player.FindAlmostAGroup());
        player.Tap("prop/hintButton");
        player.Tap("prop/connectBtn");
        game.Run(2);
        var before = player.Read();
        Assert.Equal(24, before.Count);

        game.Dispose();
        (game, player) = LevelPlayer.Start(folder);
        player.Enter();
        Assert.Equal(before, player.Read());
        Assert.Equal((1, 4, 0), (player.Level.finishCount, player.Level.tolerantCount, player.Level.seletedWords.Count));
        Assert.Equal((1, 2), (player.Level.boardSlots.Count(slot => slot.isHint), player.Level.boardSlots.Count(slot => slot.isHighlight)));
        AssertShown();
    }

    [Fact]
    public void The_last_mistake_is_seen_before_the_question_and_gold_stays_in_the_pots()
    {
        Enter(11);
        for (var mistake = 1; mistake < WordGameDefine.MaxTolerantCount; mistake++)
        {
            player.Submit(player.FindAlmostAGroup());
            game.Run(1.2);
            ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.ClearSelection();
        }
        player.Submit(player.FindAlmostAGroup());
        game.Run(0.5);
        player.TapAt(player.PlaceOf(player.Screen.board[player.Level.seletedWords[0].pos]!));
        game.Run(0.4);
        const string question = "Canvas/Layers/Popup/WordMistakeUI";
        Assert.Equal((4, null), (player.Level.seletedWords.Count, game.World.Find(question)));
        game.Run(0.6);
        game.Tap(question + "/Panel/GoldBtn");
        game.Run(1.2);
        Assert.Equal(["mended", "mended", "mended", "lost", "lost"], Pots());

        game.Dispose();
        (game, player) = LevelPlayer.Start(folder);
        player.Enter();
        Assert.Equal(["mended", "mended", "mended", "lost", "lost"], Pots());

        string[] Pots() => [.. player.Screen.tolerant.tolerant.Select(pot => pot.Owner.Find<Image>("main")!)
            .Select(pot => pot.Alpha == 0 ? "lost" : pot.Shown!.Name.EndsWith("mended", StringComparison.Ordinal) ? "mended" : "whole")];
    }

    [Fact]
    public void Tools_ask_for_what_they_need_and_take_nothing_before()
    {
        Enter(4);
        player.TapWord(1);
        player.Tap("prop/hintButton");
        Assert.Equal(0, player.Level.itemCount);
        player.Tap("prop/connectBtn");
        Assert.Equal((1, "1"), (player.Level.itemCount, player.Screen.props.connect.countText.Content));
        // The second click of two.
        player.Tap("prop/connectBtn");
        Assert.Equal(1, player.Level.itemCount);
        game.Run(0.5);
        player.TapWord(1);
        player.Tap("prop/connectBtn");
        game.Run(0.5);
        Assert.True(player.Screen.props.propConnectTips.ActiveSelf);
        Assert.Equal(1, player.Level.itemCount);
        game.Run(2);
        Assert.False(player.Screen.props.propConnectTips.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_pass_shows_its_group_and_nobody_disturbs_it_also_when_it_wins()
    {
        Enter(8);
        while (player.Level.finishCount < player.Level.TotalGroupCount - 1)
        {
            player.Submit(player.FindGroup());
            game.Run(1);
        }
        player.Tap("prop/passButton");
        game.Run(1.2);
        player.TapAt(player.PlaceOf(player.Screen.board[1]!));
        Assert.Equal(4, player.Level.seletedWords.Count);
        game.Run(1.4);
        Assert.Equal(WordGameState.Win, player.State);
        Assert.True(player.Screen.zhedang.ActiveSelf);
        game.Run(1.5);
        Assert.False(player.Screen.zhedang.ActiveSelf);
    }

    [Theory]
    [InlineData(9, 30, false, false)]
    [InlineData(10, 30, true, true)]
    [InlineData(10, 29, true, false)]
    public void One_word_off_is_told_from_some_level_on_and_the_word_is_marked_for_gold(int passed, int gold, bool told, bool marked)
    {
        GoldMgr.Instance.SpendGold(GoldMgr.Instance.Gold);
        GoldMgr.Instance.AddGold(gold);
        Enter(passed + 1);
        var positions = player.FindAlmostAGroup();
        player.Submit(positions);
        game.Run(0.5);
        Assert.Equal(told, player.Screen.tip.Owner.ActiveSelf);
        if (!told) return;
        player.Tap("Stage/OneAway/btnHintWrong");
        Assert.Equal(marked ? 0 : gold, GoldMgr.Instance.Gold);
        Assert.Equal(marked ? [positions[3]] : [], positions.Where(pos => player.Screen.board[pos]!.singleWrongHint.ActiveSelf));
    }

    [Fact]
    public void A_tap_counts_although_its_tile_falls_away_from_under_the_finger()
    {
        Enter(50);
        var group = player.FindGroup();
        var above = group.Select(pos => pos + 4).First(pos => !group.Contains(pos) && player.Screen.board[pos] != null);
        var (tile, there) = (player.Screen.board[above]!, player.PlaceOf(player.Screen.board[above]!));
        player.Submit(group);
        game.Press(there);
        game.Run(1);
        Assert.NotEqual(there, player.PlaceOf(tile));
        game.Release(there);
        Assert.Equal([tile], player.Screen.board.Tiles.Where(static each => each.IsSelected));
    }

    [Fact]
    public void A_second_finger_disturbs_neither_a_pass_nor_the_tiles_that_come()
    {
        Enter(50);
        var held = player.PlaceOf(player.Screen.board[player.FindGroup()[0]]!);
        game.Press(held, finger: 1);
        player.Tap("prop/passButton");
        game.Run(1);
        game.Release(held, finger: 1);
        game.Run(2);
        Assert.Equal(1, player.Level.finishCount);

        var group = player.FindGroup();
        foreach (var pos in group) player.TapWord(pos);
        held = player.PlaceOf(player.Screen.board[group[0]]!);
        game.Press(held, finger: 1);
        player.Tap("Operation/verifyButton");
        game.Release(held, finger: 1);
        Assert.Equal((2, 0), (player.Level.finishCount, player.Level.seletedWords.Count));
    }

    [Fact]
    public void A_tile_rises_again_although_the_shop_lay_over_it_when_the_finger_left()
    {
        Enter(50);
        var tile = player.Screen.board.Tiles.First();
        var (held, plate) = (player.PlaceOf(tile), tile.image.Sprite);
        game.Press(held, finger: 1);
        player.Tap("TopBar/Gold/Buy");
        game.Run(1);
        game.Release(held, finger: 1);
        game.Tap("Canvas/Layers/Fixed/MallUI/Top/BtnClose");
        game.Run(1);
        Assert.Equal((true, plate), (tile.Owner.Active, tile.image.Sprite));
    }

    [Fact]
    public void A_level_comes_back_as_it_was_from_under_another_window()
    {
        Enter(50);
        player.Submit(player.FindAlmostAGroup());
        player.Tap("prop/hintButton");
        player.Tap("prop/connectBtn");
        game.Run(2);
        player.Tap("Operation/clearButton");
        player.Submit(player.FindGroup());
        UIManager.Instance.PreloadUIForms(UIDataDefine.NoticeUI);
        game.World.Find("Canvas/Layers/Popup/NoticeUI")!.Get<NoticeUI>()!.CurrentUIType.UIForms_ShowMode = UIFormShowMode.HideOther;
        UIManager.Instance.ShowUIForms(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("", "")));
        game.Run(3);
        Assert.False(player.Screen.Owner.Active);
        UIManager.Instance.CloseUIForms(UIDataDefine.NoticeUI);
        game.Run(1);
        AssertShown();
        Assert.False(player.Part("Stage/effect1").ActiveSelf);
    }

    [Fact]
    public void On_a_short_screen_the_mark_of_a_tile_is_not_hidden_by_the_one_above()
    {
        game.Dispose();
        (game, player) = LevelPlayer.Start(folder, height: VirtualScreen.Shortest);
        Enter(50);
        AssertLowerInFront();
        player.Submit(player.FindGroup());
        game.Run(2);
        AssertLowerInFront();
        player.Tap("prop/shuffleButton");
        AssertLowerInFront();

        void AssertLowerInFront()
        {
            var depths = player.Level.boardSlots.OrderByDescending(slot => slot.pos).Select(slot => player.Screen.board[slot.pos]!.Owner.SiblingIndex).ToArray();
            Assert.Equal(depths.Order(), depths);
        }
    }
}
