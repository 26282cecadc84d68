/*
 * Plays rewards through the running game and checks that the balance takes them at once, while the
 * home page's counters wait for them to land. The constructor brings a player to the home page,
 * Show opens the reward window and Collect closes it, which starts the flight. Gold in the air is
 * held in HomeMgr's GoldOnItsWay, so the counter shows the balance less that amount. However a
 * flight ends, that amount must return to zero, and the action handed to the window must run
 * exactly once.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>What the player got, on its way to the home page's counters.</summary>
public sealed class RewardTests : IDisposable
{
    const string Popups = "Canvas/Layers/Popup/", Rewards = Popups + "GetPropUI";

    readonly Headless game = new();
    readonly LevelPlayer player;

    public RewardTests()
    {
        player = new(game);
        player.Launch();
        // The level is set after the launch and before the home page is reached, so the page opens
        // with it.
        UserAssetHub.LevelAsset.SetLevel(23);
        player.ReachHome();
        // The queue's own popups are another matter.
        PopUpMgr.Instance.StopPopUp();
    }

    public void Dispose()
    {
        // The errors are copied before the game goes, and asserted only afterwards, so a failing
        // test still disposes of its game.
        var errors = game.Errors.ToList();
        game.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>
    /// Gold and Lives are the true balances; GoldShown and LivesShown parse the labels of the home
    /// page, so they need HomeUI to exist and the labels to be plain numbers.
    /// </summary>
    static int Gold => GoldMgr.Instance.Gold;
    static int Lives => LifeMgr.Instance.Lives;
    static HomeTop Counters => HomeUI.Instance!.homeTop;
    static int GoldShown => int.Parse(Counters.goldNum.Content);
    static int LivesShown => int.Parse(Counters.lifeNum.Content);

    void Show(Action? action, params (PropId Prop, int Count)[] goods)
    {
        var props = PropAssetHelper.ToPropParams([.. goods.Select(each => GoodsInfoHelper.CreateGoodsInfo((int)each.Prop, each.Count))]);
        UIManager.Instance.ShowUIForms(UIDataDefine.GetPropUI, SValue.FromObject(new GetPropData { propData = props, autoAddTemp = true, action = action }));
        // A second lets the window open, so that Collect finds its button ready.
        game.Run(1);
    }

    void Collect() => game.Tap(Rewards + "/BtnClose");

    [Fact]
    public void Each_coin_brings_its_share_and_the_last_one_the_rest()
    {
        var shown = new List<int>();
        // The balance rises before the coins start; the flight only holds back what the counter
        // shows.
        GoldMgr.Instance.AddGold(27);
        var coins = CoinStackEffect.Create(UIManager.Instance.GetPopupNode(), new(0, -300, 0));
        coins.SetTarget(HomeMgr.Instance.GetHomePropPos((int)PropId.GOLD), 27, counts: true);
        // Noted at each landing: the balance less what is still in the air.
        coins.onCoinComplete = _ => shown.Add(Gold - HomeMgr.Instance.GoldOnItsWay);
        var ends = 0;
        coins.onComplete = () => ends++;
        coins.PlayEffect(new(0, -600, 0), Vector3.Zero, delay: 0.2f);
        game.Step();
        Assert.Equal(Gold - 27, GoldShown);
        game.Run(3);
        // Fifteen coins carry 27: the first fourteen bring 1 each, which makes 14, and the last
        // brings the other 13.
        Assert.Equal([.. Enumerable.Range(1, 14).Select(coin => Gold - 27 + coin), Gold], shown);
        Assert.Equal((Gold, 1, false), (GoldShown, ends, coins.isPlaying));
    }

    /// <summary>
    /// The ways to cut a flight short. The first two and PlayedAgain leave the effect usable and
    /// are tried at both moments; Destroyed and LevelEntered are tried only at the first.
    /// </summary>
    public enum End { Stopped, Hidden, Destroyed, PlayedAgain, LevelEntered }

    [Theory]
    [InlineData(End.Stopped)]
    [InlineData(End.Hidden)]
    [InlineData(End.Destroyed)]
    [InlineData(End.PlayedAgain)]
    [InlineData(End.LevelEntered)]
    public void A_flight_that_is_cut_short_leaves_the_counter_at_the_balance(End end)
    {
        GoldMgr.Instance.AddGold(100);
        var window = new SceneObject("Window");
        window.SetParent(UIManager.Instance.GetPopupNode());
        var coins = CoinStackEffect.Create(window, default);
        var ends = 0;
        coins.onComplete = () => ends++;
        coins.SetTarget(new(0, 900, 0), 100, counts: true);
        // In the middle of the pile, and while the coins arrive.
        foreach (var seconds in (double[])[0.4, 1.35])
        {
            // Undoes the hiding of the pass before; otherwise Play would start in an inactive
            // window.
            window.ActiveSelf = true;
            coins.Play();
            game.Run(seconds);
            // Guards the test itself: gold must still be in the air, or there would be nothing to
            // cut short.
            Assert.InRange(HomeMgr.Instance.GoldOnItsWay, 1, 100);
            if (end == End.Stopped) coins.Stop();
            if (end == End.Hidden) window.ActiveSelf = false;
            // The new flight carries nothing, so starting it has to give back the 100 of the one
            // it replaces.
            if (end == End.PlayedAgain) coins.SetTarget(default, 0);
            if (end == End.PlayedAgain) coins.Play();
            // Leaves the loop with the flight still in the air; it is cut below, since neither end
            // allows another pass.
            if (end is End.Destroyed or End.LevelEntered) break;
            Assert.Equal(0, HomeMgr.Instance.GoldOnItsWay);
            coins.SetTarget(new(0, 900, 0), 100, counts: true);
        }
        if (end == End.Destroyed) window.DestroyNow();
        if (end == End.LevelEntered) player.Enter();
        Assert.Equal(0, HomeMgr.Instance.GoldOnItsWay);
        game.Run(3);
        // A cut flight never reports its end. Only PlayedAgain gives 1: its first empty flight is
        // replaced in the second pass, and its second one runs out here.
        Assert.Equal((0, end == End.PlayedAgain ? 1 : 0), (HomeMgr.Instance.GoldOnItsWay, ends));
    }

    [Fact]
    public void Rewards_count_when_they_land_and_what_follows_comes_once()
    {
        var (gold, lives, followed) = (Gold, Lives, 0);
        Show(() => followed++, (PropId.GOLD, 150), (PropId.LIFE, 2), (PropId.HINTPROP, 1));
        // With the window still open the balances have grown, but both counters show the old
        // values.
        Assert.Equal((gold, lives, gold + 150, lives + 2), (GoldShown, LivesShown, Gold, Lives));
        Collect();
        game.Run(0.8);
        // After 0.8 seconds the rewards are still on their way, so neither the counters nor the
        // action may have moved.
        Assert.Equal((gold, lives, 0), (GoldShown, LivesShown, followed));
        game.Run(3);
        Assert.Equal((gold + 150, lives + 2, 1), (GoldShown, LivesShown, followed));
        Assert.False(GetPropUI.IsFlying);
    }

    [Fact]
    public void Nobody_waits_for_the_rewards_to_land()
    {
        var followed = 0;
        Show(() => followed++, (PropId.GOLD, 150), (PropId.LIFE, 2));
        Collect();
        game.Run(0.6);
        Assert.True(GetPropUI.IsFlying);
        player.Enter();
        Assert.Equal(WordGameState.Playing, player.State);
        Assert.False(GetPropUI.IsFlying);
        // Entering the level ends the flight early: the action has run, and neither gold nor lives
        // are held back any more. The run below shows that no late landing calls it again.
        Assert.Equal((1, 0, 0), (followed, HomeMgr.Instance.GoldOnItsWay, TempPropHelp.Instance.GetTempCount(PropId.LIFE)));
        game.Run(3);
        Assert.Equal(1, followed);
        // During a level they have nowhere to fly to.
        Show(() => followed++, (PropId.GOLD, 10));
        // The back key closes the window here in place of its button.
        game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        game.Run(0.5);
        Assert.Equal((2, 0), (followed, TempPropHelp.Instance.GetTempCount(PropId.GOLD)));
    }

    [Fact]
    public void Who_is_out_of_lives_buys_some_with_the_last_gold()
    {
        while (LifeMgr.Instance.HasLives) LifeMgr.Instance.ConsumeLife();
        var table = ConfigHub.GetSystemConfigLoader().GetConfig()!;
        GoldMgr.Instance.SpendGold(Gold);
        // One coin short of the price, so the first attempt must fail by the narrowest margin.
        GoldMgr.Instance.AddGold(table.purchasePrice - 1);
        // Without lives this button leads to MoreLifeUI and not into a level.
        game.Tap(LevelPlayer.Home + "/Level/BtnLevel");
        game.Run(1);
        game.Tap(Popups + "MoreLifeUI/Panel/goldBtn");
        game.Run(1);
        Assert.Equal((table.purchasePrice - 1, 0), (Gold, Lives));
        // The shop has opened, and leads back.
        game.Tap("Canvas/Layers/Fixed/MallUI/Top/BtnClose");
        game.Run(1);
        GoldMgr.Instance.AddGold(1);
        game.Tap(Popups + "MoreLifeUI/Panel/goldBtn");
        game.Run(1);
        // The added coin makes the price exactly: the gold drops to 0 and the lives are there,
        // though the counter still shows none.
        Assert.Equal((0, table.purchaseNum, 0), (Gold, Lives, LivesShown));
        Collect();
        game.Run(0.8);
        Assert.Equal(0, LivesShown);
        game.Run(1);
        Assert.Equal(table.purchaseNum, LivesShown);
        player.Enter();
        Assert.Equal(WordGameState.Playing, player.State);
    }

    [Fact]
    public void Adverts_give_lives_as_often_as_the_day_allows()
    {
        // Who has bought adverts off gets the reward at once.
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        while (LifeMgr.Instance.HasLives) LifeMgr.Instance.ConsumeLife();
        var table = ConfigHub.GetSystemConfigLoader().GetConfig()!;
        // Runs once more than the day allows. With an allowance of 3 the labels read 3/3, 2/3, 1/3
        // and 0/3, and the last pass taps the grey button.
        for (var left = table.maxWatchAd; left >= 0; left--)
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
            game.Run(1);
            var button = Popups + "MoreLifeUI/Panel/" + (left > 0 ? "adBtn" : "adbtnGray");
            Assert.Equal($"{left}/{table.maxWatchAd}", game.Read(button + "/Price"));
            game.Tap(button);
            game.Run(1);
            // The grey button brings no reward, so there is no window to collect from.
            if (left == 0) break;
            Collect();
            game.Run(3);
        }
        // All lives were used up first, so the total comes from the adverts alone, and the grey
        // button added nothing.
        Assert.Equal(table.maxWatchAd * table.watchAdNum, Lives);
    }
}
