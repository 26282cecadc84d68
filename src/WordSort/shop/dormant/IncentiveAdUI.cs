/*
 * Shows how many of the day's rewarded videos have been watched on the way to a chest, and starts
 * the next one. Display calls Refresh, which sets bar, chest, texts and the timer to the day's
 * end; Frame then repeats only RefreshButtons about once a second, so that the cooldown runs down
 * on screen. Watch hands the advert to BillingMgr with callbacks that close the window and record
 * the play. The counts stay in BillingMgr and are read anew at each refresh.
 */
using Engine;

namespace WordSort;

/// <summary>The day's videos fill a bar, and the chest at its end opens.</summary>
public sealed class IncentiveAdUI : PopupUIBase
{
    const AdModule Place = AdModule.AD_MODULE_INCENTIVE_REWARD;
    const float Interval = 1;

    float _timer;
    PreviewTipCtrBase? previewTip;

    /// <summary>The last one is the chest itself: a press shows what is in it.</summary>
    public Button btnWatch = null!, btnEnd = null!, btnCd = null!, btnBox = null!;
    public ProgressBar barProgress = null!;
    public SceneObject goBoxClose = null!, goBoxOpen = null!;
    public UIText txtWhat = null!, txtCount = null!, txtCdTime = null!;

    /// <summary>Until the next day.</summary>
    public ActivityCommonTimer time = null!;

    static BillingMgr Adverts => BillingMgr.Instance;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnWatch, Watch);
        this.Listen(btnBox, () => (previewTip ??= new DailyChallengePreviewTip(Owner)).Show(btnBox.Box.WorldPosition, BoxReward));
    }

    static List<GoodsInfo> BoxReward => [.. Adverts.GetAdReward(Place).ItemList.Select(static item => GoodsInfoHelper.CreateGoodsInfo(item.GoodId, item.GoodNum))];

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        Refresh();
        // A preloaded window has been filled by now but must not be reported as seen.
        if (m_isPreload) return;
        CustomLevelEventTracking.TrackAdState(0, Place, eAdState.None);
        if (BoxReward.Count == 0) Debuger.LogError("IncentiveAdUI InitBoxReward Error: box reward is null");
    }

    protected override void Frame()
    {
        base.Frame();
        if ((_timer += (float)World.Current.Clock.Delta) < Interval) return;
        // Subtracting keeps the surplus, where a reset to 0 would lose it: 1.02 seconds leave 0.02
        // for the next round.
        _timer -= Interval;
        RefreshButtons();
    }

    public void Refresh()
    {
        var (watched, most) = (Adverts.GetPlayCount(Place), Adverts.GetAdCount(Place));
        (goBoxClose.ActiveSelf, goBoxOpen.ActiveSelf) = (watched < most, watched >= most);
        // With no videos set, the division is avoided and the bar stays empty; 3 of 5 fill it to
        // 0.6.
        barProgress.Share = most > 0 ? (float)watched / most : 0;
        txtCount.Content = $"{watched}/{most}";
        txtWhat.Content = LangMgr.Instance.GetUIText(watched < most ? "incentive_text" : "gifts_empty", most);
        RefreshButtons();
        // The end is reckoned from the last query of the counts, not from now. If it has passed,
        // the window closes at once instead of starting a timer.
        var end = TimeHelper.GetNextDayStartMs(Adverts.GetPlayInfoQueryTime(), 1);
        if (end <= TimeHelper.GetServerTimeMs()) CloseSelf();
        else time.SetTime(end, CloseSelf);
    }

    /// <summary>One of the three: watch, wait, or come back tomorrow.</summary>
    void RefreshButtons()
    {
        var left = ActivityHelper.Left(Adverts.GetCooldownEnd(Place));
        // A used-up day outranks a running cooldown, so exactly one of the three buttons is
        // visible.
        var isOver = Adverts.GetPlayCount(Place) >= Adverts.GetAdCount(Place);
        (btnEnd.Owner.ActiveSelf, btnCd.Owner.ActiveSelf, btnWatch.Owner.ActiveSelf) = (isOver, !isOver && left > 0, !isOver && left <= 0);
        if (left > 0) txtCdTime.Content = ActivityHelper.FormatRemaining(left, fullTime: true);
    }

    /// <summary>Also for who has bought adverts off: he asks for this one.</summary>
    void Watch() => Adverts.PlayAd(new()
    {
        AdModule = Place, AdType = eAdType.Reward, BeforeRewardCallback = CloseSelf,
        AfterRewardCallback = () =>
        {
            // Recorded before the home page is refreshed, so that the raised count is already in
            // the cache by then.
            Adverts.RecordAdPlayed(Place);
            MainNavBar.RefreshHome(RefreshType.All);
        },
    });
}
