/*
 * The game is started for a region with given advert settings and led to the home screen, where
 * the tests watch two things: whether the privacy question is on screen and whether a reward
 * advert is ready. Time passes only through the game's own frames, so the waits between repeated
 * loads can be checked to the second. The data folder outlives a single game, so a second start
 * shows what was remembered. The last test needs no network and checks how a reward is read from
 * the lobby's settings.
 */
using Engine;
using static WordSort.AdvertTrouble;

namespace WordSort.Tests;

/// <summary>What happens between the game and the network before an advert is seen.</summary>
public sealed class AdvertNetworkTests : IDisposable
{
    const string Question = "Canvas/Layers/Popup/AgainSureUI/Panel/";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("adverts");
    /// <summary>
    /// The test of what the lobby pays uses this game as it is; Start closes it and opens one for
    /// the region.
    /// </summary>
    Headless game = new();

    public void Dispose()
    {
        game.Dispose();
        folder.Delete(true);
    }

    bool IsAsked => game.IsShown(Question + "Buttons");
    static bool HasAdverts => AppLovinUtils.Instance.IsAdReady(eAdType.Reward);

    void Start(string region, AdvertSettings? settings = null)
    {
        game.Dispose();
        game = new(new WorldSettings { OpenData = () => new DataFolder(folder.FullName), Device = new(new DeviceInfo("Game", "game", "0") { Region = region }) });
        // Has to be set before Launch, so that the launch already works with these advert
        // settings.
        GameDefine.Build = new BuildSettings { Adverts = settings ?? new() };
        var player = new LevelPlayer(game);
        player.Launch();
        UserAssetHub.LevelAsset.SetLevel(13);
        GuideMgr.Instance.FinishAll();
        player.ReachHome();
    }

    /// <summary>
    /// An empty answer stands for a region where nothing is asked. Whether adverts load depends on
    /// the settings and not on the answer: CH says no and still gets them, GB has them switched off
    /// and gets none.
    /// </summary>
    [Theory]
    [InlineData("US", "", true)]
    [InlineData("DE", "BtnYes", true)]
    [InlineData("CH", "BtnNo", true)]
    [InlineData("GB", "BtnNo", false)]
    public void No_advert_is_loaded_before_the_answer_where_one_is_asked_for(string region, string answer, bool allowed)
    {
        var settings = new AdvertSettings(Allowed: allowed);
        Start(region, settings);
        // Not while something else is going on.
        UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
        game.Run(5);
        // The open settings window holds the question back. Where none is needed, an advert is
        // ready in the meantime.
        Assert.Equal((false, answer == ""), (IsAsked, HasAdverts));
        UIManager.Instance.CloseUIForms(UIDataDefine.CSettingUI);
        game.Run(5);
        Assert.Equal((answer != "", answer == ""), (IsAsked, HasAdverts));
        if (answer == "") return;
        game.Tap(Question + "Buttons/" + answer);
        game.Run(5);
        Assert.Equal((false, allowed), (IsAsked, HasAdverts));

        Start(region, settings);
        game.Run(5);
        // The answer was kept in the data folder: no second question, and adverts load by
        // themselves if they are allowed.
        Assert.Equal((false, allowed), (IsAsked, HasAdverts));
        // Asked for by the player, the form comes up although there is an answer already.
        AdMobUMP.Instance!.ShowPrivacyOptionsForm();
        game.Run(1);
        Assert.True(IsAsked);
    }

    [Fact]
    public void A_question_that_a_change_of_scene_takes_away_comes_again()
    {
        Start("DE");
        game.RunUntil(() => IsAsked);
        // Takes the question off the screen unanswered, so nothing may be stored as an answer.
        SceneLoadManager.Instance.LoadSceneSync(SceneType.Loading);
        new LevelPlayer(game).ReachHome();
        game.RunUntil(() => IsAsked, longest: 30);
        game.Run(0.5);
        game.Tap(Question + "Buttons/BtnNo");
        game.RunUntil(() => HasAdverts, longest: 30);
        Assert.False(IsAsked);
    }

    [Fact]
    public void Loads_that_fail_are_repeated_for_a_while_and_then_only_when_somebody_asks()
    {
        Start("US");
        TestAdverts.Instance.Trouble = FailsToLoad;
        AppLovinUtils.Instance.Init();
        // Tried at once, and after 2, 4 and 8 seconds.
        game.Run(7);
        // The tries come at 0, 2, 6 and 14 seconds. The trouble ends at 7, so at 12 there is still
        // no advert, and at 16 the fourth try has brought one.
        TestAdverts.Instance.Trouble = None;
        game.Run(5);
        Assert.False(HasAdverts);
        game.Run(4);
        Assert.True(HasAdverts);

        TestAdverts.Instance.Trouble = FailsToLoad;
        LoginMgr.Instance.isLogined = true;
        // Uses up the loaded advert. Loads for the next one fail, and after 20 seconds the tries
        // are over, so even a minute without trouble brings nothing.
        AppLovinUtils.Instance.ShowRewardAd(null);
        game.Send(new KeyInput(Key.Back, false, false));
        game.Run(20);
        TestAdverts.Instance.Trouble = None;
        game.Run(60);
        Assert.False(HasAdverts);
        // There is nothing to show, hence false, but the call starts a new load that is ready half
        // a second later.
        Assert.False(AppLovinUtils.Instance.ShowRewardAd(null));
        game.Run(0.5);
        Assert.True(HasAdverts);
    }

    /// <summary>
    /// A value that can't be read gives zero or nothing and logs one error; it must not throw. Of
    /// the two items, the one with Level 0 counts, though it stands second.
    /// </summary>
    [Theory]
    [InlineData(ADRewardType.Step, "2", "2", 0)]
    [InlineData(ADRewardType.Step, "two", "0", 1)]
    [InlineData(ADRewardType.Speed, "1.23445", "1.23", 0)]
    [InlineData(ADRewardType.Item, """[{"Level":1,"GoodId":7},{"Level":0,"GoodId":8,"GoodNum":2}]""", "8x2", 0)]
    [InlineData(ADRewardType.Item, "[{", "", 1)]
    [InlineData(ADRewardType.Item, "", "", 1)]
    public void What_the_lobby_pays_is_read_or_nothing(ADRewardType type, string value, string expected, int errors)
    {
        GameDefine.Build = new BuildSettings(Development: true);
        GameDefine.Init();
        ModuleCenter.Instance.Initialize();
        var (adverts, place) = (BillingMgr.Instance, AdModule.AD_MODULE_INCENTIVE_REWARD);
        UserMgr.Instance.UserLabelInfo.Value = [new() { labelCode = "iaauser" }];
        // Four rows compete: one without a label, one for a label the player lacks, one for his
        // label that is switched off, and the last, which alone carries the value under test. If
        // another won, the reward would be read from a 9.
        AdInfo Row(string tag, string reward, bool isOn = true) =>
            new() { adModule = place, userTag = tag, adRewardType = (int)type, adRewardValue = reward, totalSwitch = isOn, androidSwitch = true };
        // Those for the player's own label come first.
        adverts.BillingCache.Value.ADConfigs = adverts.FilterAdConfigs([Row("", "9"), Row("payer", "9"), Row("iaauser", "9", isOn: false), Row("iaauser", value)]);
        var reward = adverts.GetAdReward(place);
        var text = adverts.RewardValueText(place, reward);
        Assert.Equal(expected, type == ADRewardType.Item && text != "" ? $"{adverts.GetRewardItem(reward, place, 0)!.GoodId}x{adverts.GetRewardItem(reward, place, 0)!.GoodNum}" : text);
        Assert.Equal(errors, game.Errors.Count());
        // The number keeps four decimals, 1.2344, while its text shows only two, 1.23.
        if (type == ADRewardType.Speed) Assert.Equal(1.2344f, reward.Speed);
    }
}
