using System.Collections;
using Engine;
using static WordSort.WordMatchEvents;

namespace WordSort;

/// <summary>
/// The screen of a level. Presses go to the game, and what the game tells is shown by the parts of the screen; they only meet here.
/// </summary>
public sealed class WordMatchUI : BaseUI
{
    const float IdleSeconds = 10;

    /// <summary>So long wrong tiles shake.</summary>
    const float MistakeSeconds = 1;

    static readonly LocalGuideType[] openingGuides = [LocalGuideType.LEVEL_1, LocalGuideType.LEVEL_3, LocalGuideType.LEVEL_5, LocalGuideType.LEVEL_8];

    /// <summary>The selected tiles in the order of selection.</summary>
    WordTxtItem[] selectedTiles = [];

    /// <summary>Until a new player who doesn't know what to do is led by the hand.</summary>
    float checkTime = IdleSeconds;

    Tween? lastMistake;

    // --- Parts

    public LevelTopBar topBar = null!;
    public LevelProgress progress = null!;
    public MistakePots tolerant = null!;
    public CategoryPanel tipNode = null!;
    public StartHint startHint = null!;
    public SolvedPanel verifyNode = null!;
    public OneAwayTip tip = null!;
    public WordBoard board = null!;
    public SubmitArea submit = null!;
    public Button clearSelectItemButton = null!;

    /// <summary>Selects a group, for people at work on the game: players' builds have none.</summary>
    Button? testButton;

    public PropBar props = null!;

    /// <summary>Glows when four words don't belong together.</summary>
    public Animator errorAnim = null!;

    /// <summary>Over all the others: while it is on, nothing can be touched.</summary>
    public SceneObject zhedang = null!;

    public WordMatchGame game { get; private set; } = null!;

    static GuideMgr Guide => GuideMgr.Instance;

    protected override void InitComponents()
    {
        base.InitComponents();
        board.Tapped += pos => game.ToggleSlot(pos);
        this.Listen(submit.verifyButton, () => game.Submit());
        this.Listen(progress.targetButton, () => UIManager.Instance.ShowUIForms(UIDataDefine.WordTragetUI));
        this.Listen(clearSelectItemButton, OnClearSelectionClick);
        if (GameDefine.LogEnabled) testButton = ResourcesManager.Instance.Load<Button>("Prefabs/Test/TestButton", submit.Owner, nameof(testButton));
        if (testButton != null) this.Listen(testButton, OnTestClick);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(OnBoardInit, LayBoard);
        this.Listen(OnSelectionChanged, ShowSelection);
        this.Listen(OnSubmitResult, ShowSubmitResult);
        this.Listen(OnDropFill, DropTiles);
        this.Listen(OnProgressChanged, progress.Show);
        this.Listen(OnTolerantChanged, ShowMistakes);
        this.Listen(OnHintApplied, ShowHint);
        this.Listen(OnConnectApplied, ShowConnection);
        this.Listen(OnShuffle, ShuffleTiles);
        this.Listen(EventManager.Instance.OnWordReviveChange, OnReviveChanged);
        this.Listen(EventManager.Instance.languageChanged, _ => topBar.Show(game.MatchData));
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        game = ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!;
        ModuleCenter.GetAdsModule()?.OpenBanner();
        Refresh(default);
        ResetScreen();
    }

    public override void Refresh(SValue arg)
    {
        base.Refresh(arg);
        if (testButton != null) testButton.Owner.ActiveSelf = WordGameDefine.TestButtonEnable;
    }

    void ResetScreen()
    {
        StopRoutines();
        lastMistake?.Kill();
        board.Clear();
        selectedTiles = [];
        topBar.Show(game.MatchData);
        props.Refresh();
        clearSelectItemButton.Owner.ActiveSelf = LocalGuideMgr.Instance.IsFinished(LocalGuideType.LEVEL_6)
            || UserAssetHub.LevelAsset.Level > WordGameDefine.MatchClearSelectItemUnlockMaxLevel;
        submit.Show(0, canSubmit: false);
        tip.Hide();
        tipNode.Hide();
        startHint.Stop();
        verifyNode.Hide();
        game.PublishBoard();
    }

    /// <summary>What ran when another window hid the level has ended: it must neither leave it blocked nor begin anew.</summary>
    protected override void RedisplayOnce()
    {
        base.RedisplayOnce();
        Block(false);
        tolerant.Show(game.MatchData.tolerantCount, game.MatchData.IsMended);
        verifyNode.StopEffects();
    }

    public override void OnVirtualReturnButtonClick()
    {
        if (!zhedang.ActiveSelf) topBar.OnSettingsClick();
    }

    /// <summary>The end of a level isn't disturbed: from the winning submit on nothing can be touched until the next window is there.</summary>
    public void Block(bool on) => zhedang.ActiveSelf = on || game.GetGameState() == WordGameState.Win;

    // --- The beginning

    void LayBoard(BoardInitEvent init)
    {
        board.Lay(init);
        Run(PlayBoardIntro(init.playShuffleAnim));
    }

    IEnumerator PlayBoardIntro(bool isFresh)
    {
        Block(true);
        yield return null;
        SoundManager.Instance.PlayTempSound(SoundDefine.level_enter_board);
        var wave = board.PopIn().TieTo(Owner);
        var level = game.MatchData;
        if (isFresh && level.useMatchStartHint && !level.IsDaily && game.UseStartHint() is { } hinted)
            wave.InsertCallback(0.3f, () => startHint.Play(hinted, board, () => Block(false)));
        else wave.AppendCallback(LetPlayerGoOn);
        yield return Wait.For(() => !wave.IsActive);
        // While the player reads the words.
        UIManager.Instance.PreloadUIFormsAsync(UIDataDefine.WordGameOverUI).Forget("readying the win screen");
        if (!openingGuides.Any(Guide.CanTrigger)) yield break;
        // Time to see the board, not to begin on it.
        Block(true);
        yield return Wait.Seconds(0.9f);
        Block(false);
        foreach (var guide in openingGuides) Guide.StartGuide(guide);
    }

    /// <summary>Who has no mistake left is asked first.</summary>
    void LetPlayerGoOn()
    {
        if (game.MatchData.tolerantCount <= 0)
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.WordMistakeUI);
            SoundManager.Instance.PlayTempSound(SoundDefine.step_end);
        }
        Block(false);
    }

    // --- Selecting

    void ShowSelection(SelectionChangedEvent change)
    {
        foreach (var tile in board.Tiles) tile.ClearState();
        tip.Leave();
        verifyNode.Leave();
        tipNode.Leave();
        selectedTiles = [.. change.selectedSlots.Select(slot => board[slot.pos]).OfType<WordTxtItem>()];
        foreach (var tile in selectedTiles) tile.SetState();
        if (change is { state: SelectionState.Add, selectedSlots: [.., { isHint: true } hinted] })
        {
            tipNode.Show(hinted.nameType, hinted.colorIndex);
            board[hinted.pos]?.ReplayHintAnim();
        }
        if (change.state == SelectionState.OverSelection)
        {
            foreach (var tile in selectedTiles) tile.Jump(0.2f, 10);
            SoundManager.Instance.Vibrator(0.7f, DButton.ClickHaptic);
        }
        else submit.Show(change.selectedCount, change.canSubmit);

        if (change.canSubmit) Guide.ExecuteAtStep(LocalGuideType.LEVEL_1, 1);
        if (Guide.IsAtStep(LocalGuideType.LEVEL_3, 2)) Guide.Execute(LocalGuideType.LEVEL_3);
        else Guide.ExecuteAtStep(LocalGuideType.LEVEL_5, 2);
    }

    void OnClearSelectionClick()
    {
        game.ClearSelection();
        Guide.ExecuteAtStep(LocalGuideType.LEVEL_6, 1);
    }

    void OnTestClick()
    {
        if (board.isstor || game.MatchData.FirstCompleteGroup() is not { } group) return;
        game.ClearSelection();
        foreach (var slot in group.Take(WordGameDefine.SubmitWordsCount)) game.ToggleSlot(slot.pos);
    }

    // --- Submitting

    void ShowSubmitResult(SubmitResultEvent result)
    {
        if (result.isCorrect) ShowSolvedGroup(result);
        else ShowWrongSubmit(result);
    }

    void ShowSolvedGroup(SubmitResultEvent solved)
    {
        Block(solved.isWin);
        verifyNode.Land(solved, onLand: tipNode.Hide, onDone: () =>
        {
            if (solved.isWin) ModuleCenter.GetAdsModule()?.TryShowLevelEndAd(UserAssetHub.LevelAsset.Level, ShowWin);
        });
        submit.Show(0, canSubmit: false);
        board.TakeAway(solved.removedPositions);
        selectedTiles = [];
        Guide.ExecuteAtStep(LocalGuideType.LEVEL_1, 2);
    }

    void ShowWin()
    {
        SceneChange.Play(SceneChangeStyle.Fired);
        UIManager.Instance.ShowUIForms(UIDataDefine.WordGameOverUI);
        zhedang.ActiveSelf = false;
    }

    void ShowWrongSubmit(SubmitResultEvent wrong)
    {
        foreach (var tile in selectedTiles) tile.ShakeItem(MistakeSeconds, 15);
        SoundManager.Instance.Vibrator(1, "Haptic/" + HapticDefine.wrong_move_v3);
        SoundManager.Instance.PlayTempSound(SoundDefine.word_errorTip);
        errorAnim.Play("did");
        submit.Show(selectedTiles.Length, canSubmit: false);
        if (wrong.isLose) LetMistakeBeSeen(LetPlayerGoOn);
        else if (Guide.CanTrigger(LocalGuideType.LEVEL_6)) LetMistakeBeSeen(ExplainClearing);
        else if (wrong.isSingleWrong) tip.Offer(wrong, selectedTiles);
    }

    /// <summary>The pot breaks in the light: only then anything is said.</summary>
    void LetMistakeBeSeen(Action onDone)
    {
        Block(true);
        lastMistake = World.Current.Tweens.Call(MistakeSeconds, onDone).TieTo(Owner);
    }

    void ExplainClearing()
    {
        Block(false);
        clearSelectItemButton.Owner.ActiveSelf = Guide.StartGuide(LocalGuideType.LEVEL_6);
    }

    void DropTiles(DropFillEvent drop) => board.Drop(drop, () => Guide.StartGuide(LocalGuideType.LEVEL_2));

    void ShuffleTiles(ShuffleEvent shuffle) => board.Shuffle(shuffle.shuffledSlots);

    // --- Mistakes and help

    void ShowMistakes(TolerantEvent mistakes)
    {
        if (mistakes.cutIndex < 0) tolerant.Show(mistakes.tolerantCount, game.MatchData.IsMended);
        else tolerant.Lose(mistakes.cutIndex);
    }

    void OnReviveChanged() => tolerant.Mend(game.MatchData.tolerantCount);

    void ShowHint(HintEvent hint)
    {
        board[hint.hintedSlot.pos]?.SetTipHint();
        tipNode.Show(hint.nameType, hint.colorIndex);
        tipNode.Pop();
        SoundManager.Instance.PlayTempSound(SoundDefine.lobby_star_collect_1);
    }

    void ShowConnection(ConnectEvent connection)
    {
        if (!connection.found)
        {
            SoundManager.Instance.Vibrator(0.7f, DButton.ClickHaptic);
            UIManager.Instance.ShowToastForKey("Toast_Text_NoNextWord");
            return;
        }
        board[connection.connectedSlot.pos]?.Highlight();
        if (connection.highlightSource) board[connection.sourceSlot.pos]?.Highlight();
        SoundManager.Instance.PlayTempSound(SoundDefine.lobby_star_collect_1);
    }

    // --- For the guides

    /// <summary>The tiles of a group that lies whole on the board.</summary>
    public List<SceneObject> GetGuideSubmitItems() =>
        [.. (game.MatchData.FirstCompleteGroup() ?? []).Select(slot => board[slot.pos]?.Owner).OfType<SceneObject>()];

    public IReadOnlyList<SceneObject> GetGuideDropItems() => board.DropItems;

    protected override void Frame()
    {
        base.Frame();
        if (game.MatchData.currentLevel != 1) return;
        if (Guide.IsGuideRunning(includeWeak: false) || selectedTiles.Length > 0 || UIManager.Instance.HasPopUp) checkTime = IdleSeconds;
        else checkTime -= World.Current.Clock.Delta;
        if (checkTime > 0) return;
        checkTime = IdleSeconds;
        Guide.StartGuide(LocalGuideType.LEVEL_1);
    }
}
