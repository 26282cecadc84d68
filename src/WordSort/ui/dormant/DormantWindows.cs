/*
 * Opens windows, page parts and effects with made-up sample data, so that they can be looked at
 * without the play that would lead to them. All pairs a name with the action to run. Whole windows
 * go through Show or Load to UIManager, while parts are put on the popup layer, mostly by Place,
 * which also removes them after Seconds. Some effects clean up through their own completion
 * callback instead. The managers, config tables and language texts must be loaded before an action
 * runs, as they are read at that moment.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Every window that nothing in the game opens, each with something to show.</summary>
public static class DormantWindows
{
    /// <summary>
    /// The names serve as labels only; the delegate decides what opens. Entries with a lambda have
    /// no public method of their own here.
    /// </summary>
    public static readonly IReadOnlyList<(string Name, Action Open)> All =
    [
        (nameof(GetBoxUI), GetBox),
        (nameof(GetLifeUI), GetLife),
        (nameof(GetSpecialAwardUI), GetSpecialAward),
        (nameof(SpecialAwardDisplayUI), SpecialAwardDisplay),
        (nameof(ClientUpdateGiftUI), ClientUpdateGift),
        (nameof(SettingUI), Setting),
        (nameof(StatisticalUI), Statistical),
        (nameof(NpcProfileUI), NpcProfile),
        (nameof(ChangeRoleUI), ChangeRole),
        (nameof(IsNewPlayerUI), IsNewPlayer),
        (nameof(UsePropUI), UseProp),
        (nameof(VoucherHelpUI), VoucherHelp),
        (nameof(GarageUI), Garage),
        (nameof(GarageTabHelpUI), GarageTabHelp),
        (nameof(UIDataDefine.EarnStarsUI), () => Show(UIDataDefine.EarnStarsUI)),
        (nameof(UIDataDefine.FreeLifeUI), () => Show(UIDataDefine.FreeLifeUI)),
        (nameof(UIDataDefine.EmailUI), () => Show(UIDataDefine.EmailUI)),
        ("LoadingDuel", () => Load(LoadingKind.Duel)),
        ("LoadingTip", () => Load(LoadingKind.Tip)),
        ("LoadingPlain", () => Load(LoadingKind.Plain)),
        (nameof(ArchiveChildItem), Achievement),
        (nameof(HomeUserHeadTasks), HeadTasks),
        (nameof(ComFlowTips), FlowTips),
        (nameof(LargeKgEffect), Stars),
        (nameof(RewardHelper), FloatUp),
        (nameof(HomeEffects), Earnings),
        (nameof(BuyLifeEffect), BuyLife),
        (nameof(FlyIconHelper), FlyIcon),
        (nameof(ActivityPropItem), Awards),
        ("LevelDouble", DoubleWins),
        (nameof(ActivityStreakWinPanel), StreakWins),
        (nameof(HomeBtnStreakWin), StreakWin),
    ];

    /// <summary>
    /// Without an argument the window gets a default SValue, not a wrapped null.
    /// </summary>
    static void Show(UIData window, object? arg = null) => UIManager.Instance.ShowUIForms(window, arg == null ? default : SValue.FromObject(arg));

    static string Text(string key) => LangMgr.Instance.GetUIText(key);

    public static void GetBox() => Show(UIDataDefine.GetBoxUI, new GetRewardBoxData
    {
        boxUIPos = new Vector3(0, -600, 0), getPropData = new() { propData = PropAssetHelper.ToPropParams(Goods), autoAddTemp = true },
    });

    public static void GetLife() => Show(UIDataDefine.GetLifeUI, new GetLifeData("getlife_title", TimeHelper.FormatCountdown(30 * 60)));

    /// <summary>
    /// Takes the last row of both tables, so neither may be empty.
    /// </summary>
    public static void GetSpecialAward() => Show(UIDataDefine.GetSpecialAwardUI, new GetSpecialAwardData(
    [
        new(eFrameAwardType.NameFrame, (int)NameFacadeCfgLoader.Instance.GetConfig()[^1].nameFacadeId),
        new(eFrameAwardType.HeadFrame, (int)HeadBgCfgLoader.Instance.GetConfig()[^1].headFrameId),
    ]));

    public static void SpecialAwardDisplay()
    {
        // The first badge supplies both the name and the id, so the two match; the table needs at
        // least one row.
        var badge = BadgeCfgLoader.Instance.GetConfig()[0];
        Show(UIDataDefine.SpecialAwardDisplayUI, new SpecialAwardDisplayData(Text(badge.nameKey), Text("badge_wear_text"), eFrameAwardType.HeadBadge, badge.badgeId));
    }

    public static void ClientUpdateGift()
    {
        // The reward is offered before the window opens, because Show passes the window no
        // argument to take it from.
        LoginMgr.Instance.OfferUpdateReward(100);
        Show(UIDataDefine.ClientUpdateGiftUI);
    }

    public static void Setting() => Show(UIDataDefine.SettingUI);
    public static void Statistical() => Show(UIDataDefine.StatisticalUI);
    public static void NpcProfile() => Show(NpcProfileUI.Window, new ProfileUINPCData { avatar = "4", avatarBg = 6, nickname = "Odysseus", WinninStreak = 12, FirstTryWin = 310 });
    public static void ChangeRole() => Show(ChangeRoleUI.Window);
    public static void IsNewPlayer() => Show(IsNewPlayerUI.Window, new IsNewPlayerData(Text("newplayer_text"), null, UserMgr.Instance.GetNickname()));
    public static void UseProp() => Show(UsePropUI.Window, new UsePropData(PropId.HINTPROP));
    public static void VoucherHelp() => Show(UIDataDefine.VoucherHelpUI);
    public static void Garage() => Show(UIDataDefine.GarageUI, new UserCarInfo[] { new() { carId = 1 }, new() { carId = 2 } });
    public static void GarageTabHelp() => Show(UIDataDefine.GarageTabHelpUI);

    // --- For a few seconds, because nobody is there to close them

    const float Seconds = 3;

    /// <summary>
    /// The three loading kinds share one window definition, and the timer closes by that
    /// definition, not by kind.
    /// </summary>
    static void Load(LoadingKind kind)
    {
        UIManager.Instance.ShowUIForms(UIDataDefine.LoadingUI, (int)kind);
        World.Current.Tweens.Call(Seconds, () => UIManager.Instance.DestroyUIForms(UIDataDefine.LoadingUI));
    }

    /// <summary>A part of a page, in the middle of the screen.</summary>
    static T Place<T>(string template, float scale) where T : Component
    {
        // The template must exist and its object must carry a T, as neither result is checked for
        // null. The timer is tied to the part, so that it doesn't outlive a part destroyed
        // earlier.
        var part = ResourcesManager.Instance.LoadAndInstUI(template, Layer)!;
        part.Box.Scale = new(scale);
        World.Current.Tweens.Call(Seconds, part.Destroy).TieTo(part);
        return part.Get<T>()!;
    }

    public static void Achievement() => Place<ArchiveChildItem>("Prefabs/Lobby/UI/ArchiveChildItem", 1.5f)
        .Show(new() { id = 1, name = "archive_title", icon = "Trophy" }, new() { id = 1, level = 2, score = 130 });

    public static void HeadTasks() => Place<HomeUserHeadTasks>("Prefabs/Lobby/UI/HomeUserHeadTasks", 2).ShowTask(3, 2);

    /// <summary>
    /// Built anew at each use: three pieces each of gold, hint and connect props.
    /// </summary>
    static GoodsInfo[] Goods => [.. new[] { PropId.GOLD, PropId.HINTPROP, PropId.CONNECTPROP }.Select(prop => GoodsInfoHelper.CreateGoodsInfo((long)prop, 3))];

    static SceneObject Layer => UIManager.Instance.GetFixedPopupNode();

    public static void FlowTips()
    {
        // Create may give no tip, and then nothing is shown. Otherwise the goods go in before the
        // tip is placed.
        if (ComFlowTips.Create(Layer) is not { } tip) return;
        tip.SetProp(Goods);
        tip.ShowPos(Vector3.Zero, ComFlowTipArrowDirectional.Down);
        World.Current.Tweens.Call(Seconds, tip.Owner.Destroy).TieTo(tip.Owner);
    }

    public static void Stars() => new LargeKgEffect(Layer).NewPlay(new(0, -700, 0), Vector3.Zero, HomeMgr.Instance.GetHomePropPos((long)PropId.GOLD), 50);

    public static void FloatUp() => RewardHelper.FloatUpRewards(Layer, Goods, Vector3.Zero, out _);

    public static void Earnings()
    {
        // The component starts on a bare object, so it is stretched over the layer and given its
        // pool before the two effects are shown.
        var effects = SceneObject.Create("Effects", Layer).Add<HomeEffects>();
        effects.Box.Stretch();
        effects.CreatePool();
        effects.Show("earningsMatch");
        effects.Show("earningsIncrease");
        World.Current.Tweens.Call(Seconds, effects.Owner.Destroy);
    }

    public static void BuyLife()
    {
        var heart = new SceneObject("Heart");
        heart.SetParent(Layer);
        heart.Box.SizeDelta = new(200);
        heart.Add<Image>().Sprite = GoodsInfoHelper.GetGoodsIcon(PropId.LIFE);
        // The heart is removed when the effect reports its end, not by a timer, so it lasts as
        // long as the animation does.
        new BuyLifeEffect(heart, 3) { onComplete = heart.Destroy }.Play();
    }

    public static void FlyIcon()
    {
        var prize = ResourcesManager.Instance.LoadAndInstUI("Prefabs/Lobby/UI/FlyIcon", Layer)!;
        // The prize destroys itself through the callback; without it the object would stay on the
        // layer.
        prize.Get<FlyIconHelper>()!.Play("FlyIcon", callback: prize.Destroy);
    }

    public static void DoubleWins()
    {
        // Works on the home screen's own level part, so without a home screen it does nothing. The
        // double ends 3000 ms after the server's present time.
        if (HomeUI.Instance?.homeLevel is not { } level) return;
        level.ShowDouble(TimeHelper.GetServerTimeMs() + 3000);
        level.PlayRoundMatchEffects();
    }

    /// <summary>
    /// Four wins lie between the steps at 3 and 6, so the sample shows a streak partway along.
    /// </summary>
    public static void StreakWins() => Place<ActivityStreakWinPanel>("Prefabs/Activity/UI/StreakWinPanel", 1)
        .ShowMultipliers([new() { index = 1, num = 2 }, new() { index = 3, num = 3 }, new() { index = 6, num = 5 }], wins: 4);

    /// <summary>
    /// The sample rule adds one to the wins: 2 wins give 3.
    /// </summary>
    public static void StreakWin() => Place<HomeBtnStreakWin>("Prefabs/Activity/UI/HomeBtnStreakWin", 1.5f).Show(static wins => 1 + wins, wins: 2);

    /// <summary>A press opens the lock.</summary>
    public static void Awards()
    {
        // One action per kind of award, run later on an item of its own. The head frame gets a
        // time of 36 * 60 * 60 * 1000 = 129,600,000 ms, or 36 hours; the name frame and the badge
        // are given none.
        Action<ActivityPropItem>[] all =
        [
            item => item.Init((long)PropId.GOLD, 12500),
            item => item.Init((long)PropId.HINTPROP, 3),
            item => item.Init(new UserFrameAward(eFrameAwardType.HeadFrame, (int)HeadBgCfgLoader.Instance.GetConfig()[^1].headFrameId, 36 * 60 * 60 * 1000)),
            item => item.Init(new UserFrameAward(eFrameAwardType.NameFrame, (int)NameFacadeCfgLoader.Instance.GetConfig()[^1].nameFacadeId)),
            item => item.Init(new UserFrameAward(eFrameAwardType.HeadBadge, (int)BadgeCfgLoader.Instance.GetConfig()[0].badgeId)),
        ];
        foreach (var (index, show) in all.Index())
        {
            var item = Place<ActivityPropItem>("Prefabs/GetReward/UI/ActivityAwardItem", 1.2f);
            // Centres the row of five: indexes 0 to 4 land at -400, -200, 0, 200 and 400. A sixth
            // action would need another middle than 2.
            item.Box.AnchoredPosition = new(200 * (index - 2), 0);
            item.SetAddImageShow(false);
            show(item);
            // Locks the items at 1 and 3, so locked and open ones stand side by side.
            item.ShowLock(index % 2 == 1);
            item.EffectsSetActive(index == 0);
            item.SetTextBg(index == 1 ? IntegratedNumBgType.Green : IntegratedNumBgType.None, narrow: true);
            // Both kinds of click are wired on each item because the list mixes props and special
            // awards. The lambdas capture this turn's item, so a press unlocks only the one
            // pressed.
            item.AddClickPropAction(_ => item.ShowLock(false, animated: true));
            item.AddClickSpecialAwardAction(_ => item.ShowLock(false, animated: true));
        }
    }
}
