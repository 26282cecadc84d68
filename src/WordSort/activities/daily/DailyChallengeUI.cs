using System.Globalization;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The page of the daily challenge: a level for each day, and the picture of the month that the won ones uncover.</summary>
public sealed partial class DailyChallengeUI : LobbyTabBaseUI
{
    static readonly PerWorldReference<DailyChallengeUI> instance = new();

    /// <summary>The first month that there is.</summary>
    static readonly DateTime min = new(2026, 3, 1);

    DateTime today;

    /// <summary>The <see cref="KeptLevel"/>, read once each time that the page is shown.</summary>
    WordMatchArchiveData? kept;

    /// <summary>It has been shown since the last time that the player left it.</summary>
    bool isSeen;

    /// <summary>The reward for the word, until it is seen.</summary>
    int heldForWord;

    public HomeTop homeTop = null!;
    public UIText txt_date = null!;
    public Button btn_Help = null!, albumBtn = null!;
    public MonthlyGiftBar schedule = null!;
    public MonthWord monthWord = null!;
    public DailyJigsaw jigsaw = null!;
    public DailyCalendar calendar = null!;
    public DailyPlayButton play = null!;

    /// <summary>Lies over the picture while pieces come.</summary>
    public SceneObject revealPlace = null!;

    public static DailyChallengeUI? Instance => instance.Value;

    /// <summary>The daily level that waits to be finished, of whatever day.</summary>
    public static WordMatchArchiveData? KeptLevel => WordMatchArchive.LoadArchive(WordLevelType.Daily);

    static DailyChallengeMgr Challenge => DailyChallengeMgr.Instance;
    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;

    public override HomeTop Counters => homeTop;

    protected override void InitComponents()
    {
        base.InitComponents();
        instance.Value = this;
        homeTop.entranceType = TrackEvent.MallEntranceType.DailyChanglle;
        calendar.onSelect = day => play.Show(day, today, kept);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(albumBtn, static () => UIManager.Instance.ShowUIForms(UIDataDefine.DailyChallengeAlbumUI));
        this.Listen(btn_Help, OpenHelp);
        this.Listen(schedule.btn_schedule, OnMonthlyBoxClick);
        this.Listen(monthWord.btn_monthWords, OnMonthWordClick);
        this.Listen(play.playBtn, OnPlayClick);
        this.Listen(EventManager.Instance.WordDailyChallengeRefresh, Redisplay);
        this.Listen(EventManager.Instance.languageChanged, _ => ShowAll(calendar.currentDisplayDate));
        this.Listen(EventDefine.BannerAdStateChange, OnRoomChanged);
    }

    /// <summary>The player has left for another page or for a level: no shard, coin or sound follows.</summary>
    protected override void RemoveListeners()
    {
        EndShow();
        TempPropHelp.Instance.RemoveTempProps(heldForWord);
        if (isSeen) EventManager.Instance.onCoinEffectInterrupt.Invoke();
        isSeen = false;
        base.RemoveListeners();
    }

    void OnRoomChanged()
    {
        Arrange();
        ShowAll(calendar.currentDisplayDate);
    }

    // --- Ways in

    public override void MakeReady()
    {
        if (Instance != null || Owner.ActiveSelf || !Challenge.IsUnlocked()) return;
        Owner.ActiveSelf = true;
        if (Owner.Active)
        {
            Arrange();
            ShowAll();
        }
        Owner.ActiveSelf = false;
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        isSeen = true;
        Arrange();
        ShowAll();
        PlayEnterAni();
        Challenge.MarkEntryClicked();
        if (Challenge.ShouldPopHelp())
        {
            OpenHelp();
            Challenge.MarkHelpShown();
        }
        GiveWhatWaits();
    }

    /// <summary>Also at midnight, when the manager has begun the new day.</summary>
    public override void Redisplay() => LookIn();

    /// <param name="levelGold">what the player has just collected for a level</param>
    void LookIn(int levelGold = 0)
    {
        base.Redisplay();
        isSeen = true;
        ShowAll();
        GiveWhatWaits(levelGold);
    }

    public override void HandleOnWordBackToLobby(LevelCompleteData result)
    {
        base.HandleOnWordBackToLobby(result);
        LookIn(result.isWin ? result.gold : 0);
        // Who has lost a day may want to try it again.
        if (!result.isWin && DateTime.TryParseExact($"{result.level}", "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            && IsInMonthOf(day, calendar.currentDisplayDate)) calendar.Select(day);
    }

    static bool IsInMonthOf(DateTime one, DateTime other) => (one.Year, one.Month) == (other.Year, other.Month);

    static void OpenHelp() => UIManager.Instance.ShowUIForms(UIDataDefine.DailyChallengeHelpUI);

    // --- What it shows

    /// <param name="selected">null = the day whose level waits to be finished, or else today</param>
    void ShowAll(DateTime? selected = null)
    {
        today = TimeHelper.GetServerDateTime().Date;
        kept = KeptLevel;
        var begun = kept?.GetDailyDate().Date;
        var day = selected ?? (today < min ? min : begun is { } waiting && IsInMonthOf(waiting, today) ? waiting : today);
        txt_date.Content = LangMgr.Instance.Capitalize(TimeHelper.FormatMonth(day));
        schedule.Refresh(DaysUnseen);
        jigsaw.Show(unseen);
        monthWord.Refresh();
        calendar.Show(day, today, begun);
        // Who comes back from the shop has missed midnight.
        play.StartNextDayTimer(Redisplay);
    }

    protected override Vector3 OtherPropsPos => play.Box.WorldPosition;

    // --- Into a level

    void OnPlayClick()
    {
        if (LoginMgr.Instance.IsDeletionPending())
        {
            LoginHelper.ShowDeletionPendingDialog();
            return;
        }
        var (day, forAdvert) = (calendar.currentDisplayDate, play.State == DayState.PlayForAdvert);
        if (forAdvert) LobbyTrack.TrackChallengeAdClick(Days.NextLevel(), DailyChallengeMgr.DateKey(today, withDay: true));
        if (!LifeMgr.Instance.HasLives) UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
        // The advert pays for this day, also when midnight passes before it is over.
        else if (forAdvert) ModuleCenter.GetAdsModule()?.WatchFor(_ => StartDailyLevel(day));
        else StartDailyLevel(day);
    }

    static void StartDailyLevel(DateTime day)
    {
        Challenge.BeginDay(day);
        UIManager.Instance.CloseToast();
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, day));
    }

    // --- The word

    void OnMonthWordClick()
    {
        if (!Days.HasUnlockedMonthWord) UIManager.Instance.ShowUIForms(UIDataDefine.DailyInputUI);
    }

    /// <summary>The player has found it.</summary>
    /// <param name="reward">is his already, and left out of the counters until he has seen it</param>
    public void UpdateMonthWord(IReadOnlyList<PropParam> reward)
    {
        heldForWord = TempPropHelp.Instance.AddTempProps(reward);
        monthWord.Reveal(() => GetPropUI.Open(new() { propData = reward, tempId = heldForWord }));
    }
}
