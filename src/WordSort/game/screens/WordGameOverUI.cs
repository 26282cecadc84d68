using System.Collections;
using Engine;

namespace WordSort;

/// <summary>
/// A level is won: its groups, the gold to collect, plainly or for an advert, and then the chest that fills with each level. Its animations
/// lead through the first page; where one is missing, the gold can be collected all the same.
/// </summary>
public sealed partial class WordGameOverUI : FixedUIBase
{
    const string Row = "Prefabs/Game/UI/Words/WordOverItem";

    /// <summary>Seconds after which nothing is waited for any more.</summary>
    const float LongestEntrance = 4;

    /// <summary>The list without rows, and what each adds.</summary>
    const float ListFrame = 222, RowStep = 119;

    /// <summary>Where the list begins in the design, and on a screen without room.</summary>
    const float DrawnTop = 426, HighestTop = 250;

    WordMatchGame game = null!;
    WordMatchGameData gameData = null!;

    /// <summary>What a plain claim gives.</summary>
    int curentGold;
    bool isclick, paid;

    /// <summary>Adverts are bought off: the plain claim gives what one would pay, and there is no other.</summary>
    bool isFree;

    public SceneObject content = null!, maskObj = null!, panel2 = null!;
    public Box bgRect = null!, trophy = null!, wall = null!;
    public Button ordinaryBtn = null!, adBtn = null!, adShopBtn = null!;
    public UIText getNumber = null!, adGetNumber = null!;
    public TextLocalize title = null!, caption = null!, adCaption = null!;
    public WordGameOverUIAnimEvent animEvent = null!, animEvent2 = null!;

    static AdsModule Adverts => ModuleCenter.GetAdsModule()!;

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
    }

    protected override void InitComponents()
    {
        base.InitComponents();
        animEvent.OnCollectedWordsShow = () => Run(ListGroups());
        animEvent.OnAnimOver = PlayStreakSlider;
        animEvent.OnFlyEffect = PlayStreakFly;
        animEvent2.OnRefreshStreakNum = PlayChestProgress;
        animEvent2.OnAnimOver = OnChestPanelShown;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(ordinaryBtn, OnClaimClick);
        this.Listen(adBtn, OnAdClaimClick);
        this.Listen(adShopBtn, OnAdShopClick);
        this.Listen(winStreakTip, OnWinStreakTipClick);
        this.Listen(continueBtn, FinishLevel);
    }

    // --- The first page

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        game = ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
        gameData = game.MatchData;
        // The campaign's last level has made it the player's last one just now, and still has its number.
        var isBonus = UserAssetHub.LevelAsset.IsMaxLevel && gameData.currentLevel != UserAssetHub.LevelAsset.Level;
        if (gameData.IsDaily || isBonus) title.SetTextKey("win_special", WordTargetUI.TitleOf(gameData));
        else title.SetArgs(gameData.currentLevel);
        ShowOffer();
        RefreshStreak();
        ShowButtons(false);
        LayOut();
        SoundManager.Instance.PlayTempSound(SoundDefine.word_gameover);
        BillingMgr.Instance.HideBanner();
        ShowChest();
        After(LongestEntrance, EndEntrance);
    }

    /// <summary>The player comes back from the shop, perhaps without adverts.</summary>
    protected override void RedisplayOnce()
    {
        base.RedisplayOnce();
        // What stands on the button stays, also when a month without adverts ends.
        if (isFree) return;
        ShowOffer();
        ShowButtons(isclick);
    }

    void ShowOffer()
    {
        (isFree, curentGold) = (WordMatchGame.IsAdvertFree, game.GetStreakWinGold());
        var multiple = WordGameDefine.GetWinAdvMultiple();
        var key = multiple switch { 2 => "win_double", 3 => "win_triple", _ => "win_multiply" };
        adCaption.SetTextKey(key, multiple);
        if (isFree) caption.SetTextKey(key + "_free", multiple);
        else if (Adverts.IsAdLevelReached()) return;
        var plain = ordinaryBtn.Owner.Parent!;
        plain.Box.AnchoredPosition = plain.Box.AnchoredPosition with { X = 0 };
        plain.Get<RectReverseHelper>()?.RecordRawData();
    }

    /// <summary>The list is as high as its groups need, and scrolls where the screen is too short; the trophy stands on it.</summary>
    void LayOut()
    {
        var bottom = streakOpen ? 437 : 220;
        var room = bgRect.Owner.Parent!.Box.Height - bottom;
        bgRect.Height = Math.Min(ListFrame + RowStep * gameData.TotalGroupCount, room - HighestTop);
        // A short list hangs between the trophy and the gold, not on the gold.
        var above = room - bgRect.Height;
        var rise = Math.Max(0, above - DrawnTop) * 0.33f;
        bgRect.AnchoredPosition = new(0, bottom + rise);
        var stretch = (above - rise) / DrawnTop;
        trophy.Scale = new(Math.Clamp(stretch, 0.6f, 1.6f));
        // Its rays begin behind the trophy.
        wall.Scale = new(Math.Max(wall.Scale.X, Math.Min(stretch, 2)));
    }

    IEnumerator ListGroups()
    {
        foreach (var row in content.Children.ToArray()) row.DestroyNow();
        var words = gameData.finishData;
        var count = gameData.TotalGroupCount;
        for (var index = 0; index < count; index++)
        {
            yield return Wait.Seconds(0.02f);
            if (index >= words.Count) continue;
            var row = ResourcesManager.Instance.Load<WordTargetItem>(Row, content)!;
            row.SetData(gameData.finishColors[index], gameData.finishArchiveData[index][0].name_type, words[index]);
            row.Box.Scale = new(0.6f);
            row.Box.ScaleTo(1, 0.25f).Ease(Ease.OutBack);
        }
        if (streakOpen) yield break;
        yield return Wait.Seconds(Math.Max(0, 1 - 0.02f * count));
        EnableClaim();
    }

    /// <summary>The gold can be taken from now on.</summary>
    void EnableClaim()
    {
        isclick = true;
        maskObj.ActiveSelf = false;
        adGetNumber.Content = $"{WordMatchGame.ForAdvert(curentGold)}";
        dou.ActiveSelf = adDou.ActiveSelf = curState > 0;
        ShowButtons(true);
        Appear(ordinaryBtn.Owner, from: 0.85f);
        Appear(adBtn.Owner);
        if (WordMatchGame.ChestOf(gameData.currentLevel) != null) UIManager.Instance.PreloadUIFormsAsync(UIDataDefine.GetPropUI).Forget("readying the reward");
    }

    /// <summary>Only what can be pressed looks like it: until then the gold stands there alone.</summary>
    void ShowButtons(bool on)
    {
        if (on) SetMultiplierValue(winStreakRatio);
        ordinaryBtn.Get<Image>()!.Enabled = caption.Owner.ActiveSelf = on;
        adBtn.Owner.Parent!.ActiveSelf = adShopBtn.Owner.ActiveSelf = on && !isFree && Adverts.IsAdLevelReached();
    }

    /// <summary>Shows what the animations should have shown by now.</summary>
    void EndEntrance()
    {
        if (isclick) return;
        if (content.Children.Count == 0) Run(ListGroups());
        EnableClaim();
    }

    void After(float seconds, Action call) => new Sequence().AppendInterval(seconds).TieTo(Owner).OnComplete(call);

    // --- The gold. The first payment counts; nothing is locked while an advert is awaited.

    void OnClaimClick()
    {
        if (isclick) Pay(curentGold);
    }

    void OnAdClaimClick()
    {
        if (!isclick || paid) return;
        var (gold, pressed) = (WordMatchGame.ForAdvert(curentGold), World.Current.Clock.RealTime);
        Adverts.ShowRewardAd(new()
        {
            AdType = eAdType.Reward,
            AfterRewardCallback = () =>
            {
                Pay(gold);
                Track(success: 1);
            },
            FaildedCallBack = _ => Track(success: 0),
        });

        void Track(int success) => TrackMgr.Instance.SendEvent("101029", "reward_multiplied_click", EventType.Click, "", JsonConvertUtils.ToJson(new
        {
            level_id = gameData.currentLevel,
            level_type = $"{gameData.levelType}",
            ad_success = success,
            ad_duration = World.Current.Clock.RealTime - pressed,
        }));
    }

    void Pay(int gold)
    {
        if (paid) return;
        paid = true;
        WordPlayerDataMgr.Instance.CollectWinGold(gold);
        if (gameData.IsDaily || UserAssetHub.LevelAsset.IsMaxLevel) FinishLevel();
        else OpenChestPage();
    }

    void OnAdShopClick()
    {
        if (isclick && !UserAssetHub.PropAsset.HasRemoveAds)
            WordMallUI.Open(TrackEvent.MallEntranceType.Null, isMoveToRemoveAdPos: true);
    }

    // --- Leaving

    void FinishLevel()
    {
        ModuleCenter.GetWordGameModule()?.LeaveGame();
        DestroySelf();
    }

    /// <summary>The way out is through the gold.</summary>
    public override void OnCloseBtnDown() { }
}
