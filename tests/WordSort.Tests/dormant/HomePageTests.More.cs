/*
 * Drives the home page in a headless game that has been launched, set to level 23 and brought to
 * the lobby. The tests call the lobby's managers and views directly, let game time run so that
 * movements can end, and then compare positions, counts or open pages. They reach these through
 * static instances, so the constructor has to bring the game home before a test touches Home.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>What the home page can do besides.</summary>
public sealed class MoreHomePageTests : IDisposable
{
    readonly Headless game = new();

    public MoreHomePageTests()
    {
        var player = new LevelPlayer(game);
        player.Launch();
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        // Pop-ups are stopped and two seconds run off, so that nothing still opening or moving
        // disturbs the positions and counts the tests take.
        PopUpMgr.Instance.StopPopUp();
        game.Run(2);
    }

    public void Dispose() => game.Dispose();

    static HomeUI Home => HomeUI.Instance!;

    [Fact]
    public void The_lobby_makes_room_and_comes_back_to_where_it_stood()
    {
        Component[] parts = [MainNavBar.Instance!, Home.homeLevel, Home.homeTop, Home.homeLeft, Home.homeRight];
        // Reads the positions afresh at each call, so before keeps the resting places while later
        // calls show the current ones.
        Vector2[] Places() => [.. parts.Select(part => part.Box.AnchoredPosition)];
        var before = Places();
        var lobby = MainUI.Instance!;
        lobby.OnUIExit();
        game.Run(1);
        Assert.All(Places().Zip(before), place => Assert.NotEqual(place.First, place.Second));
        var back = false;
        lobby.OnUIEnter(() => back = true);
        game.Run(1);
        Assert.Equal((true, true), (back, HomeMgr.Instance.GetIsHandle()));
        Assert.Equal(before, Places());

        // An exit that locks outlasts an enter that doesn't unlock: after both have had their
        // second, the sides are still away.
        Home.TwoSideExit(locked: true);
        game.Run(1);
        Home.TwoSideEnter(locked: false);
        game.Run(1);
        Assert.NotEqual(before, Places());
        // Whatever is away is there again when the lobby was gone as a whole.
        lobby.SetPanel(false);
        lobby.SetPanel(true);
        Assert.Equal(before, Places());
    }

    [Fact]
    public void What_was_collected_flies_to_its_button_and_is_gone()
    {
        var (button, sprite) = (Home.homeRight.layoutGroup.Owner.GetInChildren<HomeBtnItem>()[0], GoodsInfoHelper.GetGoodsIcon(PropId.GOLD));
        // The count of children is taken before anything flies. Finding the same count at the end
        // shows that the flying pieces were removed again.
        var (objects, arrived) = (Home.homeRight.Owner.Children.Count, 0);
        Home.homeRight.PlayCollectFly(button, sprite, 3, onDone: () => arrived++);
        Home.homeRight.PlayBallLightFly(button, sprite, 3, () => arrived++);
        game.Run(4);
        // Two flights of three pieces give two calls in all, so onDone belongs to the flight and
        // not to the piece.
        Assert.Equal((2, objects), (arrived, Home.homeRight.Owner.Children.Count));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_is_held_back_never_arrives_twice()
    {
        var home = HomeMgr.Instance;
        home.AddReduceInfo(10, 3, life: true);
        home.AddDeltaInfo(7, 2);
        // The second call would bring the sums to 14 and 4, but they stop at the 10 and 3 held
        // back. Gold on its way is what remains of the 10, here 10 - 10 = 0.
        home.AddDeltaInfo(7, 2);
        Assert.Equal((new ReduceInfo(10, 3, true), new DeltaInfo(10, 3), 0), (home.GetReduceInfo(), home.GetDeltaInfo(), home.GoldOnItsWay));
        home.ClearDeltaGold();
        Assert.Equal((10, 0), (home.GoldOnItsWay, home.GetDeltaInfo().deltaGold));
        // Resetting what is held back also clears what has arrived, so the two can't get out of
        // step.
        home.ResetReduceInfo();
        Assert.Equal((default, default), (home.GetReduceInfo(), home.GetDeltaInfo()));
    }

    [Fact]
    public void A_ranking_can_be_opened_from_elsewhere()
    {
        // Asking for the guild tab leaves the player on the home page. Without a tab the same call
        // opens the ranking, at the players of the world.
        RankActivityMgr.Instance.OpenRankPage(new(RankFirstType.Levels, RankingTab.Guild));
        Assert.True(MainNavBar.Instance!.CheckPage(MainNav.Home));
        RankActivityMgr.Instance.OpenRankPage(new(RankFirstType.Levels));
        game.Run(1);
        Assert.Equal(RankFirstType.Levels, RankUI.Instance!.OpenPage()!.Kind);
        Assert.True(RankingV2Mgr.Instance.IsRankPageShowing(RankingTab.Players, RankingType.World));
    }

    [Fact]
    public void A_reward_can_wait_before_it_is_closed_and_then_close_by_itself()
    {
        var seen = false;
        GetPropUI.Open(new() { propData = [new(PropId.GOLD, 10)], dressIds = [1], delayCloseTime = 3, autoClose = true, action = () => seen = true });
        game.Run(1);
        // Back is pressed after one second, within the delay of three, and has no effect. From
        // then on no key is sent, so the closing that calls action comes from autoClose.
        game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        game.Run(1);
        Assert.True(UIManager.Instance.ExistUI(UIDataDefine.GetPropUI));
        game.RunUntil(() => seen, longest: 6);
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.GetPropUI));
    }
}
