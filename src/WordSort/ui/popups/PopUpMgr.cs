namespace WordSort;

/// <summary>Shows the home page's popups one after another, a few in a round, while nothing else is going on there.</summary>
public sealed partial class PopUpMgr : Singleton<PopUpMgr>
{
    public const int MaxPopUpCount = 3;
    const string NextLook = "PopUpMgr next look";

    /// <summary>Windows that don't keep popups away.</summary>
    static readonly HashSet<eUIName> _whiteList = [eUIName.LoadingUI];

    readonly List<PopUpData> _popQueue = [];
    readonly HashSet<PopUpData> _popSet = [];

    /// <summary>How many the running round may still show.</summary>
    int _popCount;

    /// <summary>The next one of the queue.</summary>
    int _popIndex;

    /// <summary>The one that shows.</summary>
    PopUpData? _popShown;

    /// <summary>Until the last window of the round is closed.</summary>
    public bool IsRunning { get; private set; }

    protected override void OnInitialize()
    {
        foreach (var record in PopUpDataFactory.GetPopUpList()) record.OnInit();
        EventManager.Instance.onSceneLoadFinish.AddListener(OnSceneLoadFinish);
        EventManager.Instance.UIHide.AddListener(OnUIHide);
    }

    /// <summary>The player rests on the home page.</summary>
    public bool CanPopUp() =>
        MainNavBar.Instance is { IsPlaying: false } bar && bar.CheckPage(MainNav.Home)
        && HomeUI.Instance is not { _inGameBackAnim: true } && !GetPropUI.IsFlying
        && !UIManager.Instance.HasWaiting && UIManager.Instance.GetShowedUI() is var open && (open.Count == 0 || open.Count == 1 && _whiteList.Contains(open[0].OwnerUIData!.name));

    /// <returns>whether a popup is shown</returns>
    public bool StartPopUpRound(int count)
    {
        if (IsRunning || !CanPopUp()) return false;
        BeginRound(PopUpDataFactory.GetPopUpList(), Math.Min(count, MaxPopUpCount));
        foreach (var record in _popQueue) record.Refresh();
        return ShowPopUpWindow();
    }

    /// <summary>A round that begins with one popup.</summary>
    /// <param name="all">the others follow</param>
    public bool StartPopUpRound(PopUpType first, bool all)
    {
        if (IsRunning || !CanPopUp()) return false;
        var records = PopUpDataFactory.GetPopUpList().Where(record => all || record.popUpType == first).OrderBy(record => record.popUpType != first);
        BeginRound(records, all ? MaxPopUpCount : 1);
        return ShowPopUpWindow();
    }

    /// <summary>Shows one in this round, in its order, or begins a round.</summary>
    public void AddPopUp(PopUpType type)
    {
        if (PopUpDataFactory.Get(type) is not { } record || !record.CanPopUp()) return;
        if (!IsRunning)
        {
            StartPopUpRound(MaxPopUpCount);
            return;
        }
        _popQueue.Add(record);
        _popQueue.Sort(_popIndex, _popQueue.Count - _popIndex, Comparer<PopUpData>.Create(static (a, b) => a.popUpType.CompareTo(b.popUpType)));
    }

    public void StopPopUp()
    {
        EndRound();
        foreach (var record in PopUpDataFactory.GetPopUpList()) record.OnPopUpEnd();
    }

    // With its scene a window goes without calling back.
    void OnSceneLoadFinish(SceneType before, SceneType now) => StopPopUp();

    void BeginRound(IEnumerable<PopUpData> records, int count)
    {
        (IsRunning, _popCount, _popIndex) = (true, count, 0);
        _popSet.Clear();
        _popQueue.Clear();
        _popQueue.AddRange(records);
        foreach (var record in _popQueue) record.OnRoundBegin();
    }

    bool ShowPopUpWindow()
    {
        while (_popCount > 0 && _popIndex < _popQueue.Count && CanPopUp())
        {
            var record = _popQueue[_popIndex++];
            if (!record.CanPopUp() || !_popSet.Add(record)) continue;
            _popCount--;
            _popShown = record;
            record.ShowPopUp(LookAgain);
            if (record.IsOpen) return IsRunning;
            // It found nothing to show, or can't be opened.
            record.OnPopUpEnd();
        }
        EndRound();
        return false;
    }

    void OnUIHide(eUIName window) => LookAgain();

    /// <summary>Something may be over. Whoever closes a window may open another one right after it: that is known a moment later.</summary>
    void LookAgain()
    {
        if (!IsRunning) return;
        TimerUtil.Instance.RemoveEvent(NextLook);
        TimerUtil.Instance.AddOnce(NextLook, 0, () =>
        {
            if (!IsRunning || _popShown is { IsOpen: true }) return;
            _popShown?.OnPopUpEnd();
            ShowPopUpWindow();
        });
    }

    void EndRound()
    {
        var queued = _popQueue.ToArray();
        (IsRunning, _popCount, _popIndex, _popShown) = (false, 0, 0, null);
        _popQueue.Clear();
        _popSet.Clear();
        foreach (var record in queued) record.OnPopUpEnd();
    }
}
