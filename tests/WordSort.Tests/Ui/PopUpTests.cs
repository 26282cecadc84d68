/*
 * Tests PopUpMgr, which shows registered popups one after another on the home page. Each test
 * registers Records through Offer, starts a round, and lets Round close window after window while
 * noting their types; the resulting string is the order in which they came. QueuedPopup is the
 * window behind nearly all of them and reports its closing through the callback it was given. The
 * tests share one way in: the constructor starts a game and walks it to the home page.
 */
using Engine;

namespace WordSort.Tests;

public class QueuedPopup : PopupUIBase
{
    /// <summary>The window that closes itself as soon as it opens.</summary>
    public static eUIName? NothingToShow;

    Action? done;

    public override void SetBasicInfo() => CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;

    /// <summary>
    /// The callback arrives as the argument and is kept before the window may close itself;
    /// otherwise an immediate close would have nothing to call.
    /// </summary>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        done = arg.ToObject() as Action;
        if (OwnerUIData!.name == NothingToShow) OnCloseBtnDown();
    }

    /// <summary>
    /// The window is closed by the base before the callback runs, so whatever the callback opens
    /// does not meet this window still standing.
    /// </summary>
    public override void OnCloseBtnDown()
    {
        base.OnCloseBtnDown();
        done?.Invoke();
    }
}

/// <summary>The popups that the home page shows by itself.</summary>
public sealed class PopUpTests : IDisposable
{
    /// <summary>
    /// Each record gets a window name from its type's number modulo 241. Round does the same sum to
    /// get from an open window back to its type, so both places have to change together.
    /// </summary>
    sealed class Record(PopUpType type, bool ready, string template = "QueuedPopup")
        : PopUpData(type, PopUpId.None, new UIData((eUIName)((int)type % 241), "Prefabs/" + template))
    {
        /// <summary>
        /// Can be changed by a test, also while a round is running.
        /// </summary>
        public bool Ready = ready;
        public override bool CanPopUp() => Ready;
    }

    readonly string folder = Directory.CreateTempSubdirectory("popups").FullName;
    readonly Headless game;

    public PopUpTests()
    {
        // The field is static and would otherwise carry over from an earlier test.
        QueuedPopup.NothingToShow = null;
        Directory.CreateDirectory(folder + "/Prefabs");
        File.WriteAllText(folder + "/Prefabs/QueuedPopup.xml", "<Node fill='0'><QueuedPopup/><Node name='Panel' size='400'/></Node>");
        // The template is written before the game starts, and its folder is added to the default
        // asset folders so that the real prefabs stay available.
        game = new Headless(new WorldSettings { AssetFolders = [.. new WorldSettings().AssetFolders, folder] });
        ReachHome();
    }

    void ReachHome()
    {
        var player = new LevelPlayer(game);
        player.Launch();
        UserAssetHub.LevelAsset.SetLevel(1);
        player.ReachHome();
    }

    public void Dispose()
    {
        // The game goes first, as it uses the folder as an asset source.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    static void Offer(params Record[] records)
    {
        foreach (var record in records) PopUpDataFactory.Register(record);
    }

    /// <summary>Closes popup after popup and tells what came.</summary>
    string Round(bool started = true, Action<string>? between = null, Action<QueuedPopup>? close = null)
    {
        var shown = new List<string>();
        // Goes on as long as the topmost window is a QueuedPopup. When the round did not start, or
        // something else lies on top, the list ends there.
        while (started && UIManager.Instance.GetShowedUI() is [.., QueuedPopup open])
        {
            shown.Add(PopUpDataFactory.GetPopUpList().OfType<Record>().First(record => (int)record.popUpType % 241 == (int)open.OwnerUIData!.name).popUpType.ToString());
            // Runs while the window is still open, so a test can change what comes next.
            between?.Invoke(shown[^1]);
            if (close != null) close(open);
            else open.OnCloseBtnDown();
            // The next popup needs a few frames to open after the last one closed.
            game.Step(3);
        }
        return string.Join(" ", shown);
    }

    [Fact]
    public void At_most_three_that_are_ready_come_in_their_order()
    {
        var gift = new Record(PopUpType.NewUserGift, true);
        Offer(new(PopUpType.Designer, true), new(PopUpType.PiggyBank, true), gift, new(PopUpType.RemoveAdsGift, true));
        // Five are asked for, but three is the limit, and Designer as the last in order is left
        // out.
        Assert.Equal("NewUserGift RemoveAdsGift PiggyBank", Round(PopUpMgr.Instance.StartPopUpRound(5)));
        gift.Ready = false;
        Assert.Equal("RemoveAdsGift PiggyBank Designer", Round(PopUpMgr.Instance.StartPopUpRound(3)));
        Assert.Equal("Designer", Round(PopUpMgr.Instance.StartPopUpRound(PopUpType.Designer, all: false)));
        // With all set, the named type comes first and the others follow in their usual order,
        // again three in total.
        Assert.Equal("Designer RemoveAdsGift PiggyBank", Round(PopUpMgr.Instance.StartPopUpRound(PopUpType.Designer, all: true)));
        Assert.Equal("RemoveAdsGift PiggyBank", Round(PopUpMgr.Instance.StartPopUpRound(2)));
        // The gift is not ready, so a round for it alone does not start. AppRating below was not
        // registered either, but with all set the others still come.
        Assert.False(PopUpMgr.Instance.StartPopUpRound(PopUpType.NewUserGift, all: false));
        Assert.Equal("RemoveAdsGift PiggyBank Designer", Round(PopUpMgr.Instance.StartPopUpRound(PopUpType.AppRating, all: true)));
    }

    [Fact]
    public void One_that_becomes_ready_during_a_round_comes_in_its_place()
    {
        var late = new Record(PopUpType.RemoveAdsGift, false);
        Offer(new(PopUpType.NewUserGift, true), late, new(PopUpType.Designer, true));
        Assert.True(PopUpMgr.Instance.StartPopUpRound(3));
        // A second round cannot start while one is running.
        Assert.False(PopUpMgr.Instance.StartPopUpRound(3));
        Assert.Equal("NewUserGift Designer RemoveAdsGift", Round(between: shown =>
        {
            // The late one is added during every popup but is ready only during Designer, so it is
            // refused at first, then comes once, and is not repeated while it is itself open.
            // AppRating has no record and is left out.
            late.Ready = shown == "Designer";
            PopUpMgr.Instance.AddPopUp(PopUpType.RemoveAdsGift);
            PopUpMgr.Instance.AddPopUp(PopUpType.AppRating);
        }));
    }

    [Fact]
    public void A_window_that_does_not_exist_or_goes_with_its_scene_does_not_hold_up_the_others()
    {
        Offer(new(PopUpType.NewUserGift, true, template: "Missing"), new(PopUpType.PiggyBank, true), new(PopUpType.Designer, true));
        Assert.True(PopUpMgr.Instance.StartPopUpRound(3));
        // The open popup goes with its scene. A new round can start only if the manager noticed
        // that and gave up the old one.
        game.World.Scenes.Load("Lobby");
        game.Run(1);
        EventManager.Instance.onSceneLoadFinish.Invoke(SceneType.Match, SceneType.Lobby);
        Assert.Equal("PiggyBank Designer", Round(PopUpMgr.Instance.StartPopUpRound(3)));
    }

    [Fact]
    public void A_round_goes_on_however_a_window_went_and_is_over_when_another_one_is_open()
    {
        Offer(new(PopUpType.NewUserGift, true), new(PopUpType.PiggyBank, true), new(PopUpType.Designer, true));
        Assert.Equal("NewUserGift PiggyBank Designer", Round(PopUpMgr.Instance.StartPopUpRound(3), close: open => open.CloseSelf()));
        // Destroying the object bypasses OnCloseBtnDown, so the callback is not what tells the
        // manager that the window has gone.
        Assert.Equal("NewUserGift PiggyBank Designer", Round(PopUpMgr.Instance.StartPopUpRound(3), close: open => open.Owner.Destroy()));

        Assert.Equal("NewUserGift", Round(PopUpMgr.Instance.StartPopUpRound(3), close: open =>
        {
            open.OnCloseBtnDown();
            // Another window opens just after the popup closes, which ends the round instead of
            // delaying it. Round stops too, since that window is now on top.
            UIManager.Instance.ShowUIForms(UIDataDefine.NetLoadingUI);
        }));
        Assert.False(PopUpMgr.Instance.IsRunning);
        UIManager.Instance.CloseUIForms(UIDataDefine.NetLoadingUI);
        Assert.Equal("NewUserGift PiggyBank", Round(PopUpMgr.Instance.StartPopUpRound(2)));
    }

    [Fact]
    public void They_come_after_rewards_have_landed()
    {
        Offer(new Record(PopUpType.PiggyBank, true));
        var reward = PropAssetHelper.ToPropParams(GoodsInfoHelper.CreateGoodsInfo((int)PropId.GOLD, 20));
        UIManager.Instance.ShowUIForms(UIDataDefine.GetPropUI, SValue.FromObject(new GetPropData { propData = reward, autoAddTemp = true }));
        game.Run(1);
        game.Tap("Canvas/Layers/Popup/GetPropUI/BtnClose");
        game.Run(1);
        // Nothing is on screen yet, one second after the reward window closed.
        Assert.Equal("", Round(PopUpMgr.Instance.StartPopUpRound(3)));
        game.Run(3);
        // No new start is asked for: the earlier request was kept and came through by itself.
        Assert.Equal("PiggyBank", Round());
    }

    [Fact]
    public void One_that_finds_nothing_to_show_does_not_end_the_round()
    {
        Offer(new(PopUpType.NewUserGift, true), new(PopUpType.PiggyBank, true), new(PopUpType.Designer, true));
        // Fits the name given by Record as long as the type's number is below 241.
        QueuedPopup.NothingToShow = (eUIName)PopUpType.NewUserGift;
        Assert.Equal("PiggyBank Designer", Round(PopUpMgr.Instance.StartPopUpRound(3)));
    }

    [Fact]
    public void They_wait_until_the_player_rests_on_the_home_page()
    {
        Offer(new Record(PopUpType.PiggyBank, true));
        // Also closes what came, so each check begins with no popup left open.
        bool Starts() => Round(PopUpMgr.Instance.StartPopUpRound(3)) != "";
        Assert.True(Starts());
        var bar = MainNavBar.Instance!;
        bar.NavTo(MainNav.Rank);
        game.Run(1);
        Assert.False(Starts());
        bar.NavTo(MainNav.Home);
        // The page is still moving to Home, so nothing shows at once; a second later the waiting
        // popup is there.
        Assert.False(Starts());
        game.Run(1);
        Assert.Equal("PiggyBank", Round());
        UIManager.Instance.ShowUIForms(UIDataDefine.LoadingUI);
        // LoadingUI does not hold popups back, but NetLoadingUI does, also after LoadingUI has
        // closed.
        Assert.True(Starts());
        UIManager.Instance.ShowUIForms(UIDataDefine.NetLoadingUI);
        Assert.False(Starts());
        UIManager.Instance.CloseUIForms(UIDataDefine.LoadingUI);
        Assert.False(Starts());
        UIManager.Instance.CloseUIForms(UIDataDefine.NetLoadingUI);
        // The next of two notices comes in a moment.
        for (var notice = 0; notice < 2; notice++) UIManager.Instance.ShowUIForms(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData("", "")));
        // Only the first notice is closed. The gap before the second must not be taken for rest.
        UIManager.Instance.CloseUIForms(UIDataDefine.NoticeUI);
        Assert.False(Starts());
    }
}
