/*
 * Runs the contest's screen from opening to the handover of the prize. Display keeps the caller's
 * action and calls Show, which hides the optional parts and then picks ShowFail or PlayProgress by
 * what DesignerMgr holds. Both build on one shared sequence that Show kills and renews, so Show
 * has to run before them. isClaim decides what leaving means: while it is set, both OnCloseBtnDown
 * and the end of ShowTop's animation go through Claim. closeCall is taken out of its field before
 * it is run or passed on, so it runs at most once.
 */
using System.Numerics;
using Engine;
using wordmsg.activity;

namespace WordSort;

/// <summary>
/// The board of the design contest. It shows what has changed since the last look: the field arrives, climbs, or the player drops out. One
/// can leave at any moment.
/// </summary>
public sealed class DesignerUI : FixedUIBase
{
    const string GoldPao = "GoldPao";

    /// <summary>The height of the stairs on the lowest screen, in parts of the design's.</summary>
    const float Lowest = 0.818f;

    /// <summary>Seconds into a climb: the sound's first tile falls when the first of the others lands.</summary>
    const float OthersLand = 0.87f;

    static DesignerMgr Contest => DesignerMgr.Instance;

    /// <summary>
    /// Comes from Display's argument and may be null. While it is set, PlayProgress hides the help
    /// button.
    /// </summary>
    Action? closeCall;
    /// <summary>
    /// The running animation of the current Show. Callbacks inside it append further steps to it
    /// while it plays.
    /// </summary>
    Sequence? sequence;

    /// <summary>The prize is due: who leaves takes it.</summary>
    bool isClaim;

    public DButton m_close = null!, btnTip = null!, btn_play = null!;

    /// <summary>The whole screen, when there is nothing to do but go on.</summary>
    public DButton btnCloseFull = null!;

    public DesignerStairs stairs = null!;
    public Animator prize = null!;
    public UIText txtGoldNum = null!;

    /// <summary>Levels won, players left and the time.</summary>
    public SceneObject objInfo = null!;
    public UIText txtPro = null!, txtPlayers = null!, txtTip = null!, txtTime = null!;
    public ActivityCommonTimer timer = null!;
    public TextLocalize timeLabel = null!;

    /// <summary>For a climb that is over.</summary>
    public SceneObject objFail = null!;
    public UserHead failHead = null!;
    public UIText txtFail = null!, txtOutlasted = null!;

    /// <summary>How long the player has to wait for another climb.</summary>
    public SceneObject cooling = null!;
    public ActivityCommonTimer nextTimer = null!;

    /// <summary>For who has won all levels.</summary>
    public SceneObject objTop = null!;
    public UIText txtTop = null!;

    /// <summary>From the home page, to look at it.</summary>
    public static void Open()
    {
        SceneChange.Play(SceneChangeStyle.Sun);
        UIManager.Instance.ShowUIForms(UIDataDefine.DesignerUI);
    }

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.HidesBanner = true;
    }

    protected override void InitComponents()
    {
        base.InitComponents();
        // 0 at PhoneMinHeight and 1 at PhoneHeight. Halfway between them the stairs get the scale
        // 0.909; the clamp keeps taller screens at 1 and lower ones at 0.818.
        var height = (FitDefine.ScreenHeight - FitDefine.PhoneMinHeight) / (FitDefine.PhoneHeight - FitDefine.PhoneMinHeight);
        stairs.Box.Scale = new(float.Lerp(Lowest, 1, Math.Clamp(height, 0, 1)));
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(m_close, OnCloseBtnDown);
        this.Listen(btnCloseFull, OnCloseBtnDown);
        this.Listen(btnTip, () => UIManager.Instance.ShowUIForms(UIDataDefine.DesignerHelpUI));
        this.Listen(btn_play, Play);
    }

    /// <param name="arg">an action that is called when the player has left</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload only sets up the stairs. It must not reach Show, which would mark progress as
        // shown or close a lost contest unseen.
        if (m_isPreload)
        {
            // So that the portraits are ready in their size.
            if (Contest.OwnRecord is { } own) Stand(own);
            return;
        }
        closeCall = arg.ToObject() as Action;
        txtGoldNum.Content = Contest.PoolText;
        txtTip.Content = LangMgr.Instance.GetUIText("Activity_Text_challenge", Contest.LevelCount);
        this.After(1, () => prize.Play(GoldPao));
        Show();
    }

    void Show()
    {
        // Show runs again when the deadline passes, so the old animation is stopped before its
        // callbacks can touch the new state.
        sequence?.Kill();
        sequence = new Sequence().TieTo(this);
        isClaim = false;
        // Each branch below switches on only what it needs. m_close and btnTip are not in this
        // list because PlayProgress and ShowFail both set them.
        foreach (var part in (ReadOnlySpan<SceneObject>)[btn_play.Owner, btnCloseFull.Owner, objFail, objTop, objInfo, txtTip.Owner, cooling]) part.ActiveSelf = false;
        // A lost record goes first, before the player's own record is looked at, and brings its
        // own field in tempRecord.
        if (Contest.LostRecord is { } lost) ShowFail(lost, Contest.tempRecord!);
        else if (Contest.OwnRecord is not { } own)
        {
            ActivityMgr.LogError("设计师大赛活动用户记录为null");
            OnCloseBtnDown();
        }
        else if (Contest.IsExpired) ShowFail(own, Contest.Data.data!.record);
        else PlayProgress(own);
    }

    // --- The climb goes on

    void PlayProgress(DesignerUserRecord own)
    {
        // shown is read here, before MarkShown below, so the choice of animation still rests on
        // the last look. levels is capped at LevelCount, which makes the comparison for isTop
        // reliable.
        var (levels, shown, seed) = (Math.Min(own.currentNum, Contest.LevelCount), Contest.Data.curAniPro, DesignerField.SeedOf(own));
        int Left(int won) => Contest.RemainingPlayers(won, own);
        (objInfo.ActiveSelf, txtTip.Owner.ActiveSelf) = (true, true);
        var isTop = levels == Contest.LevelCount;
        timeLabel.SetTextKey(isTop ? "designer_in_time" : "designer_left");
        if (isTop) timer.SetFinishTime();
        else timer.SetTime(own.finishedTime, OnDeadline);
        // True only when the last level is won and the prize not yet received. The usual buttons
        // then give way to the one over the whole screen, so a tap anywhere claims.
        isClaim = isTop && own.received == 0;
        (m_close.Owner.ActiveSelf, btnTip.Owner.ActiveSelf) = (!isClaim, !isClaim && closeCall == null);
        btnCloseFull.Owner.ActiveSelf = isClaim;
        // Has to follow the line that switches txtTip on, because ShowNext hides it again in
        // favour of the waiting time.
        if (own.received != 0) ShowNext(own.finishedTime);
        Contest.MarkShown(levels);
        if (shown < 0 && levels == 0)
        {
            stairs.Fill(Contest.Data.data!.record, 0);
            ShowCounts(0, Left(0));
            // Arrive is created only after the pause and appended to the sequence while that runs;
            // the play button follows once the field has arrived.
            sequence!.AppendInterval(0.4f).AppendCallback(() =>
            {
                PlayLandings();
                sequence.Append(stairs.Arrive(seed, Left)).AppendCallback(ShowPlay);
            });
            return;
        }
        Stand(own);
        if (shown >= levels || levels == 0)
        {
            ShowCounts(levels, Left(levels));
            if (isClaim) sequence!.AppendInterval(0.3f);
        }
        else
        {
            // Only the last step is played, however many were won since the last look. With shown
            // at 1 and levels at 3, the counter starts at 2 and the climb goes to 3.
            var (last, next) = (Left(levels - 1), Left(levels));
            ShowCounts(levels - 1, last);
            var climb = stairs.Climb(levels, seed, Left, isLost: false, () =>
            {
                txtPro.Content = $"{levels}/{Contest.LevelCount}";
                SoundManager.Instance.PlayTempSound(SoundDefine.word_button_click);
            });
            // The level's screen still gives way.
            var count = TweenTargets.Count(last, next, 0.7f, players => txtPlayers.Content = $"{players}/{Contest.MaxPlayers}").Ease(Ease.InSine);
            // Insert counts from the start of the sequence, not from its end, so
            // SceneChange.Seconds is added to keep both in step with the climb. The number of
            // players falls from 1 to 1.7 seconds into it.
            sequence!.AppendInterval(SceneChange.Seconds).Append(climb).Insert(1 + SceneChange.Seconds, count).InsertCallback(OthersLand + SceneChange.Seconds, PlayLandings);
        }
        // ShowTop is appended and so waits for the climb, while the play button comes at a fixed
        // time and doesn't. Whoever has already received the prize gets neither.
        if (isClaim) sequence!.AppendCallback(ShowTop);
        else if (!isTop) sequence!.InsertCallback(shown < levels ? 0.9f : 0.25f, ShowPlay);
    }

    /// <summary>
    /// Used by the preload and by PlayProgress, so both cap the levels alike. With 3 levels won the
    /// stairs are filled for 2 and stood at 3; with none won both are 0.
    /// </summary>
    void Stand(DesignerUserRecord own)
    {
        var levels = Math.Min(own.currentNum, Contest.LevelCount);
        stairs.Fill(Contest.Data.data!.record, Math.Max(0, levels - 1));
        stairs.Stand(levels, DesignerField.SeedOf(own), won => Contest.RemainingPlayers(won, own));
    }

    /// <summary>Many come down, one close after the other.</summary>
    static void PlayLandings() => SoundManager.Instance.PlayTempSound(SoundDefine.tiles_fall);

    void ShowCounts(int levels, int players)
    {
        txtPro.Content = $"{levels}/{Contest.LevelCount}";
        txtPlayers.Content = $"{players}/{Contest.MaxPlayers}";
    }

    /// <summary>
    /// The bounce has a sequence of its own, so it doesn't lengthen the shared one, whose end
    /// OnDeadline waits for.
    /// </summary>
    void ShowPlay()
    {
        btn_play.Owner.ActiveSelf = true;
        btn_play.Box.Scale = new(0.3f);
        new Sequence().TieTo(btn_play).Append(btn_play.Box.ScaleTo(1.1f, 0.15f)).Append(btn_play.Box.ScaleTo(1, 0.1f));
    }

    /// <summary>
    /// Starts the level through the home page and leaves only if a game is really running;
    /// otherwise the board stays open. This way out doesn't run closeCall.
    /// </summary>
    void Play()
    {
        HomeUI.Instance?.homeLevel.Play();
        // Something stood in the way, such as missing lives.
        if (ModuleCenter.GetWordGameModule()!.IsPlaying()) DestroySelf();
    }

    void OnDeadline()
    {
        UIManager.Instance.ShowToastForKey("activity_expired_tip");
        // A climb that is under way is played to its end first. Show then looks at the contest
        // afresh and chooses the branch again.
        if (sequence is { IsActive: true }) sequence.OnComplete(Show);
        else Show();
    }

    // --- All levels are won

    void ShowTop()
    {
        const float Closer = 0.5f;
        var players = Contest.RemainingPlayers(Contest.LevelCount, Contest.OwnRecord!);
        txtTop.Content = players == 1 ? LangMgr.Instance.GetUIText("designer_getreward_all_desc", Contest.PoolText) : LangMgr.Instance.GetUIText("designer_getreward_desc", players, Contest.MaxPlayers, Contest.PoolText);
        (objTop.ActiveSelf, txtTip.Owner.ActiveSelf) = (true, false);
        prize.Play(GoldPao);
        // The landing with the winners comes to the middle.
        var box = stairs.Box;
        // Scale and position are read before the tweens start, so the shift fits the size the
        // stairs have on this screen: 0.818 grows to 1.227. The prize is claimed without a tap
        // after 2.1 seconds.
        new Sequence().TieTo(this)
            .Append(box.ScaleTo(1.5f * box.Scale.X, Closer).Ease(Ease.OutQuart))
            .Join(box.MoveAnchored(box.AnchoredPosition - new Vector2(0, 0.5f * box.Scale.X * (FitDefine.PhoneHeight - 640) + 290 * box.Scale.X), Closer).Ease(Ease.OutQuart))
            .AppendInterval(1.6f).AppendCallback(Claim);
    }

    void Claim()
    {
        // A tap and the end of ShowTop's animation can both arrive here; the first clears the flag
        // and the second does nothing.
        if (!isClaim) return;
        isClaim = false;
        var (reward, next) = (Contest.ClaimReward(), closeCall);
        closeCall = null;
        DestroySelf();
        // The caller's action travels on with the reward, so it isn't run here. Without a reward
        // it is run at once.
        if (reward != null) UIManager.Instance.ShowUIForms(UIDataDefine.GetDesignerRewardUI, SValue.FromObject(reward with { action = next }));
        else next?.Invoke();
    }

    // --- It is over

    void ShowFail(DesignerUserRecord lost, List<DesignerUserRecord> field)
    {
        // lost and field came in as arguments, so they are still at hand after the contest is
        // closed below.
        var (levels, seed) = (lost.currentNum, DesignerField.SeedOf(lost));
        // Told once: a look that comes later finds nothing any more.
        Contest.Close();
        int Left(int won) => Contest.RemainingPlayers(won, lost);
        (objFail.ActiveSelf, m_close.Owner.ActiveSelf, btnTip.Owner.ActiveSelf) = (true, true, false);
        failHead.RefreshSelf();
        txtFail.Content = levels == 0 ? LangMgr.Instance.GetUIText("designer_out_first") : LangMgr.Instance.GetUIText("designer_out", levels);
        // With 100 players at most and 37 left, 63 were outlasted. At 0 a text without numbers is
        // used.
        var outlasted = Contest.MaxPlayers - Left(levels);
        txtOutlasted.Content = outlasted > 0 ? LangMgr.Instance.GetUIText("designer_outlasted", outlasted, Contest.MaxPlayers) : LangMgr.Instance.GetUIText("designer_outlasted_none");
        if (Contest.IsCoolingDown) ShowNext(Contest.CooledDownAt);
        stairs.Fill(field, levels);
        stairs.Stand(levels, seed, Left);
        SoundManager.Instance.PlayTempSound(SoundDefine.wordtourament_fail);
        sequence!.AppendInterval(0.6f).AppendCallback(() => sequence.Append(stairs.Climb(levels + 1, seed, Left, isLost: true)));
        // The whole screen takes a tap only after 0.8 seconds, so a hasty one doesn't skip the
        // message; m_close works from the start.
        sequence.InsertCallback(0.8f, () => btnCloseFull.Owner.ActiveSelf = true);
    }

    void ShowNext(long time)
    {
        (cooling.ActiveSelf, txtTip.Owner.ActiveSelf) = (true, false);
        nextTimer.SetTime(time, () => cooling.ActiveSelf = false);
    }

    // --- Leaving

    public override void OnCloseBtnDown()
    {
        if (isClaim)
        {
            Claim();
            return;
        }
        // Cleared before the screen goes, so a second press can't run the action again.
        var next = closeCall;
        closeCall = null;
        SceneChange.Play(SceneChangeStyle.Sun);
        DestroySelf();
        next?.Invoke();
    }

    protected override void Destroyed()
    {
        // Hangs on the destruction and not on a button, so the home page is refreshed whether the
        // player closes, claims or plays.
        base.Destroyed();
        MainNavBar.RefreshHome(RefreshType.Designer);
    }
}
