/*
 * Visits the rankings in a whole game, with a lobby or without one. Reading kept.Lobby is what
 * brings the lobby in, so the tests without it leave the property alone until they need it. Open
 * leads from the start of the game to the list of levels, and OpenList shows that list again after
 * it was closed. Check reads the rows in view and is called repeatedly while the list moves. Other
 * tests cover the weekly race with its prizes and the tip that leads from a row to a player's
 * profile.
 */
using Engine;
using Lobby;

namespace WordSort.Tests;

/// <summary>The rankings as a player sees them, at a real lobby.</summary>
public sealed class RankingPageTests : IDisposable
{
    const string Bar = "Canvas/Layers/Normal/Bg/MainUI/Panel/NavBar", Page = "Canvas/Layers/Normal/Bg/MainUI/Panel/Pages/Rank/Panel/";
    const string Card = Page + "TabBG/Scroll View/Content/LevelRank", List = Page + "BindRoot/LevelsRanking/Ranking/";
    /// <summary>
    /// The request for a page of the level ranking, which a test can make fail through the lobby's
    /// switches.
    /// </summary>
    const string Route = "api/WordRankService/UserLevelRank";

    readonly KeptGame kept = KeptGame.Played();

    public void Dispose() => kept.Dispose();

    Headless Game => kept.Game;
    static PlayerWorldRank World => RankingV2Mgr.Instance.PlayerWorldRank;
    SceneObject Part(string name) => Game.World.Find(List + name)!;
    InfiniteListView Rows => Part("ScrollView").Get<InfiniteListView>()!;
    ScrollArea Area => Part("ScrollView").Get<ScrollArea>()!;

    void Open(int passed, bool withLobby = true)
    {
        // Read before the waits below, so that the lobby is there when the game signs in.
        if (withLobby) _ = kept.Lobby;
        Game.RunUntil(() => GameMain.Inst != null);
        UserAssetHub.LevelAsset.SetLevel(passed);
        Game.RunUntil(() => MainUI.Instance is { blockOperate: false } && (!withLobby || LoginMgr.Instance.LoginFinish));
        HomeMgr.Instance.HideMask();
        Game.Tap(Bar + "/btns/Rank");
        // The own place comes from the lobby, so without one there is nothing to wait for.
        if (withLobby) Game.RunUntil(() => World.selfIndex > 0);
        Game.Run(1);
        OpenList();
    }

    void OpenList()
    {
        Game.Tap(Card);
        Game.Run(1);
    }

    /// <summary>Every row in view, as it is written there.</summary>
    void Check()
    {
        // Counts where the player himself is shown: in his row of the list, or pinned at the upper
        // or lower edge. The sum must be one at each moment.
        var (from, own) = (Area.Offset.Y, 0);
        foreach (var (index, shown) in Rows.Shown)
        {
            var top = Rows.TopPadding + index * 166;
            // Leaves out rows wholly above or below the view. With the offset at 400 and no
            // padding, row 1 ends at 304 and is skipped, while row 2 ends at 470 and is checked.
            if (top + 138 < from || top > from + Area.ViewSize.Y) continue;
            var row = shown.Get<PlayersItem>()!;
            Assert.NotNull(row.Data);
            // The text is checked from the fourth row on, where the place is one more than the
            // index.
            if (index >= 3) Assert.Equal($"{index + 1}", shown.Find<UIText>("content/indexTxt")!.Content);
            // His row may be in the list with its content hidden while a pinned one stands for it,
            // so Data alone doesn't count.
            if (row.Data.userId == UserMgr.Instance.UserId && row.Content.Active) own++;
        }
        foreach (var pinned in (string[])["SelfParent", "SelfTopParent"])
            if (Part(pinned).Active) own++;
        Assert.Equal(1, own);
        // The list may hold 1000 rows, but no more than 20 objects.
        Assert.InRange(Rows.ObjectCount, 1, 20);
    }

    [Fact]
    public void Flung_through_each_place_comes_in_order_before_it_is_seen_and_the_own_row_is_always_there_once()
    {
        Open(passed: 23);
        Assert.False(Game.World.Find(Bar)!.Active);
        while (Area.Offset.Y < Area.End.Y)
        {
            // About two and a half rows a step, held at the end of what is loaded. That end moves
            // on as pages arrive, so it is read anew each time.
            Area.Offset = Area.Offset with { Y = Math.Min(Area.End.Y, Area.Offset.Y + 400) };
            Game.Step();
            Check();
            Assert.False(Part("ScrollView/Content/RankReqWait").Active);
            // The next page has been asked for, without any need to scroll on.
            var loaded = Rows.Count;
            // Waits once the lower edge is within 18 rows of the last loaded one: with 50 loaded,
            // from row 32 on. As the list stands still meanwhile, the page must come unasked.
            if (loaded < 1000 && (Area.Offset.Y + Area.ViewSize.Y) / 166 > loaded - 18) Game.RunUntil(() => Rows.Count > loaded);
        }
        Assert.Equal(1000, Rows.Count);
        Assert.True(Part("ScrollView/Content/End/Words").Active);

        // Setting Offset is not a touch. A real drag makes BtnTop appear, which is tapped next.
        Game.Press(List + "ScrollView");
        var finger = Game.PointAt(List + "ScrollView");
        for (var way = 0; way < 200; way += 20) Game.MoveTo(finger with { Y = finger.Y + way });
        Game.Release(finger with { Y = finger.Y + 200 });
        Game.Tap(List + "BtnTop");
        // The rows are checked on the whole way up, not just on arrival.
        Game.RunUntil(() =>
        {
            Check();
            return Area.Offset.Y == 0;
        }, longest: 2);

        Game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        Game.Step(2);
        // Back closes the list and returns what it had covered, the bar and the card.
        Assert.True(Game.World.Find(Bar)!.Active && Game.World.Find(Card)!.Active && !Rows.Owner.Active);
    }

    [Fact]
    public void A_page_that_fails_comes_later()
    {
        Open(passed: 23);
        // Set after Open, so the first 50 rows are loaded and the failure meets the second page.
        kept.Lobby.Switches.Set(Route, new(Trouble.CutBefore, Once: true));
        Rows.JumpTo(49);
        Game.RunUntil(() => Part("ScrollView/Content/RankReqWait").Active);
        // No input in between: the page has to be asked for again by itself.
        Game.RunUntil(() => Rows.Count == 100);
        Assert.False(Part("ScrollView/Content/RankReqWait").Active);
        // Nothing that was seen has moved.
        Assert.Contains(Rows.Shown, row => row.Index == 49);
        Check();
    }

    [Fact]
    public void Each_visit_after_a_win_shows_the_player_higher_between_his_like()
    {
        Open(passed: 10);
        var before = World.selfIndex;
        Assert.InRange(before, 900, 1000);
        // Each round wins one level and waits for a strictly better place, so three rounds lead
        // from level 10 to 13.
        for (var visit = 0; visit < 3; visit++)
        {
            Game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
            Game.Step(2);
            UserAssetHub.LevelAsset.FinishLevel(isWin: true);
            OpenList();
            Game.RunUntil(() => World.selfIndex < before);
            before = World.selfIndex;
        }
        // GetRow counts places from 1, so the loop goes on until place before + 1 is loaded too;
        // the neighbour below is read afterwards. A jump to the last row brings the next page.
        while (Rows.Count <= before)
        {
            var loaded = Rows.Count;
            Rows.JumpTo(loaded - 1);
            Game.RunUntil(() => Rows.Count > loaded);
        }
        Assert.Equal(UserMgr.Instance.UserId, World.GetRow(before)!.userId);
        // With 13 levels passed, the one ahead may have 13 to 15 and the one behind 11 to 13.
        Assert.InRange(World.GetRow(before - 1)!.passLevel, 13, 15);
        Assert.InRange(World.GetRow(before + 1)!.passLevel, 11, 13);
    }

    [Fact]
    public void Without_the_lobby_the_last_list_is_there()
    {
        Open(passed: 23);
        // Kept as plain values, because the restart below replaces the game they were read from.
        var (place, first) = (World.selfIndex, World.GetRow(1)!.userNickname);
        kept.EndLobby();
        kept.Restart();
        Open(passed: 23, withLobby: false);
        // Of the list seen earlier the first 50 rows are there, with the own place.
        Assert.Equal((place, 50), (World.selfIndex, Rows.Count));
        Assert.Equal(first, Rows.Find(0)!.Get<PlayersItem>()!.Data!.userNickname);
        Assert.False(Part("Unknown").Active || Part("NoNetwork").Active);
        Rows.JumpTo(49);
        Game.Run(1);
        // At the last of these rows there is no lobby to ask, so the list must not look as if more
        // were coming.
        Assert.False(Part("ScrollView/Content/RankReqWait").Active);
        Check();
    }

    [Fact]
    public void Without_lobby_and_list_nobody_is_the_first_in_the_world()
    {
        Open(passed: 23, withLobby: false);
        Assert.True(Part("Unknown").Active && Part("NoNetwork").Active && Part("SelfParent").Active);
        // An unknown place reads 999+, not 1, although the own row is the only one.
        Assert.Equal("999+", Part("SelfParent/ChildItem/content/indexTxt").Get<UIText>()!.Content);
    }

    [Theory]
    [InlineData("LevelsRanking", "BtnLeft")]
    [InlineData("LevelsRanking", "BtnRight")]
    [InlineData("WinSteakRanking", "BtnLeft")]
    [InlineData("WinSteakRanking", "BtnRight")]
    public void The_others_come_when_the_player_is_back_online(string ranking, string choice)
    {
        Open(passed: 23, withLobby: false);
        // Open ends in the list of levels, so the other ranking needs the way back first.
        if (ranking == "WinSteakRanking")
        {
            Game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
            Game.Step(2);
            Game.Tap(Page + "TabBG/Scroll View/Content/WinSteakRank");
        }
        var list = Game.World.Find(Page + "BindRoot/" + ranking)!;
        list.GetInChildren<ChildTabBg>()[0].Owner.Find<Button>(choice)!.Click();
        Game.Run(1);
        Assert.True(list.Find("Ranking/NoNetwork")!.Active);
        // The lobby starts now, and haveNet tells the game that it can ask again.
        _ = kept.Lobby;
        EventManager.Instance.haveNet.Invoke();
        // More than one row is wanted, as the player's own could be there without the lobby.
        Game.RunUntil(() => !list.Find("Ranking/NoNetwork")!.Active && list.Find("Ranking/ScrollView")!.Get<InfiniteListView>()!.Count > 1, longest: 30);
    }

    [Fact]
    public void Who_watches_the_end_of_a_race_sees_his_place_then_his_prize_and_then_the_next_race()
    {
        const string Race = Page + "BindRoot/WinSteakRanking/", Prize = "Canvas/Layers/Popup/GetPropUI";
        Open(passed: 23);
        Game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        Game.Step(2);
        var race = WinSteakActivityMgr.Instance;
        Game.RunUntil(race.IsRunning);
        // Reports 120 wins without playing them, enough for the first place that is awaited below.
        for (var win = 0; win < 120; win++) race.UploadLevelResult(isWin: true, keepWinCount: false);
        Game.Tap(Page + "TabBG/Scroll View/Content/WinSteakRank");
        var ranking = RankingV2Mgr.Instance.WinSteakSeasonRank;
        Game.RunUntil(() => ranking.selfIndex == 1);
        Game.Run(1);
        Assert.True(Game.World.Find(Race + "Top/Season/1/Own")!.Active);
        Assert.Equal("120", Game.World.Find(Race + "Ranking/ScrollView")!.Get<InfiniteListView>()!.Find(0)!.Find<UIText>("content/levelTxt1")!.Content);

        // Both are noted before the leap: the season is compared with the next one, the gold with
        // the prize.
        var (season, gold) = (race.CurrentPeriodId(), GoldMgr.Instance.Gold);
        // The race ends with the week, so five seconds into the next one it is over.
        kept.LeapTo(TimeHelper.GetNextWeekStartMs() + 5000);
        Game.RunUntil(race.HasPendingSeasonReward);
        // As long as the list stays open, it keeps the finished race with its place; the next one
        // waits until the prize has been given.
        Assert.Equal((season, 1), (race.CurrentPeriodId(), ranking.selfIndex));
        Assert.Equal("Finished", Game.Read(Race + "Top/Season/ImageTimeBg/Text"));

        Game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        Game.RunUntil(() => Game.IsShown(Prize));
        Assert.Equal(gold + 600, GoldMgr.Instance.Gold);
        Game.RunUntil(() => race.CurrentPeriodId() == season + 1, longest: 30);
        Assert.False(Game.World.Find(Bar + "/btns/Rank/icon/redPoint")!.Active);
        Assert.Equal(0, ranking.LoadedRowCount());

        // The prize window would otherwise be in the way of the tap on the card.
        UIManager.Instance.DestroyUIForms(UIDataDefine.GetPropUI);
        race.UploadLevelResult(isWin: true, keepWinCount: false);
        Game.Step(2);
        Game.Tap(Page + "TabBG/Scroll View/Content/WinSteakRank");
        Game.RunUntil(() => ranking.GetRow(1)?.userId == UserMgr.Instance.UserId, longest: 30);
    }

    [Fact]
    public void The_prizes_of_two_races_wait_and_come_one_after_the_other()
    {
        const string Prize = "Canvas/Layers/Popup/GetPropUI";
        _ = kept.Lobby;
        kept.ReachHome(23);
        var race = WinSteakActivityMgr.Instance;
        Game.RunUntil(race.IsRunning);
        for (var season = 0; season < 2; season++)
        {
            for (var win = 0; win < 120; win++) race.UploadLevelResult(isWin: true, keepWinCount: false);
            Game.Run(2);
            // The wins have to be at the lobby before the week ends, or they would miss their
            // season.
            kept.Await(race.SyncOfflineRecords());
            kept.LeapTo(TimeHelper.GetNextWeekStartMs() + 5000);
            Game.RunUntil(race.HasPendingSeasonReward);
        }
        var gold = GoldMgr.Instance.Gold;
        // Copied with ToArray, as closing the windows changes what is being walked through.
        foreach (var open in UIManager.Instance.GetShowedUI().ToArray()) UIManager.Instance.DestroyUIForms(open.OwnerUIData!);
        MainNavBar.Instance!.NavTo(MainNav.Rank);
        for (var season = 1; season <= 2; season++)
        {
            // Asks for the exact sum: 600 more with the first window, 1200 with the second. If
            // both prizes were paid at once, the first round would never end.
            Game.RunUntil(() => GoldMgr.Instance.Gold == gold + season * 600 && Game.IsShown(Prize), longest: 60);
            Game.Run(2);
            Game.Tap(Prize + "/BtnClose");
        }
    }

    [Theory]
    [InlineData("UserHeadNode")]
    [InlineData("NickNode")]
    public void A_tap_on_a_player_leads_to_his_card_and_a_second_one_back(string part)
    {
        Open(passed: 23);
        var row = Rows.GetItem(5)!;
        Tap(row.Owner);
        Assert.True(Tip()!.IsShow());
        Tap(row.Owner);
        Assert.False(Tip()!.IsShow());
        Tap(row.Owner);
        Game.Tap(Tip()!.btnVisit.Owner.Path);
        Game.Run(0.5);
        Assert.True(UIManager.Instance.ExistUI(UIDataDefine.ProfileUI));

        // Looked up at each call, since there need not be a tip before the first tap.
        ButtonTip? Tip() => RankUI.Instance!.Owner.GetInChildren<ButtonTip>().FirstOrDefault();

        void Tap(SceneObject row)
        {
            // Presses the point where the part is on the screen, so whatever lies on top there
            // gets the tap.
            var at = Game.World.Screen.FromWorld(row.Find("content/UserInfoShowItem/" + part)!.Box.WorldPosition);
            Game.Press(at);
            Game.Release(at);
            Game.Run(0.5);
        }
    }

    /// <summary>
    /// What a player may do while the tip is open; the test has a case for each.
    /// </summary>
    public enum Way { Wheel, BesideIt, OwnRow, Escape }

    [Theory]
    [InlineData(Way.Wheel)]
    [InlineData(Way.BesideIt)]
    [InlineData(Way.OwnRow)]
    [InlineData(Way.Escape)]
    public void Whatever_the_player_does_next_the_way_to_a_card_is_gone(Way way)
    {
        Open(passed: 23);
        Rows.GetItem(5)!.Owner.Find<Button>("content/imgBg")!.Click();
        var tip = RankUI.Instance!.Owner.GetInChildren<ButtonTip>().Single();
        Assert.True(tip.IsShow());
        switch (way)
        {
            case Way.Wheel: Game.Send(new ScrollInput(Game.PointAt(List + "ScrollView"), new(0, -1))); break;
            case Way.BesideIt: Game.Tap(Page + "BindRoot/LevelsRanking/Top/Title"); break;
            case Way.OwnRow: Game.Tap(List + "SelfParent/ChildItem/content/imgBg"); break;
            case Way.Escape: Game.Send(new KeyInput(Key.Back, Shift: false, Command: false)); break;
        }
        Game.Step(2);
        Assert.False(tip.IsShow());
        // A finger and the wheel bring the way back to the top.
        Assert.Equal(way == Way.Wheel, Part("BtnTop").Active);
    }

    [Fact]
    public void Who_takes_hold_of_the_list_on_its_way_to_the_top_is_there()
    {
        Open(passed: 23);
        Rows.JumpTo(40);
        // The wheel makes BtnTop appear; the jump alone is no input by the player.
        Game.Send(new ScrollInput(Game.PointAt(List + "ScrollView"), new(0, -1)));
        Game.Run(0.5);
        Game.Tap(List + "BtnTop");
        Game.Run(0.1);
        // Still under way: it has left row 40, at 40 * 166 = 6640, and is not yet within 200 of
        // the top.
        Assert.InRange(Area.Offset.Y, 200, 40 * 166);
        Game.Drag(List + "ScrollView", new(0, -30));
        Game.Run(1);
        // The drag caught the list halfway, yet it must end at the top and not where it was
        // caught.
        Assert.Equal(0, Area.Offset.Y, 1f);
    }
}
