using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>A popup that the home page may show by itself: whether it is ready, and its window.</summary>
public abstract class PopUpData(PopUpType type, PopUpId id, UIData? window)
{
    UIData? shown;

    /// <summary>The shortest time between two showings, in milliseconds.</summary>
    public long IngPopUpInterval { get; private set; } = 12 * 60 * 60 * 1000;

    /// <summary>When it was last shown, in milliseconds since 1970 of the server's clock.</summary>
    public long lastPopUpTick { get; private set; }

    public PopUpType popUpType => type;
    public PopUpId popId => id;

    /// <summary>The window that it opened is still there.</summary>
    public bool IsOpen => shown != null && UIManager.GetInstance()?.ExistUI(shown) == true;

    // --- Hooks

    public virtual void OnInit() { }
    public virtual void OnRoundBegin() { }
    public virtual void Refresh() { }
    public virtual bool CanPopUp() => true;
    public virtual void OnPopUpEnd() { }

    /// <param name="done">may be called when it is over; the round also sees for itself that the window is gone</param>
    public virtual void ShowPopUp(Action done) => ShowPopUpWindow(window, done);

    /// <summary>Opens a window with the closing action as its argument. Until it is gone no other popup comes.</summary>
    protected void ShowPopUpWindow(UIData? window, Action done)
    {
        shown = window;
        if (window != null) UIManager.Instance.ShowUIForms(window, SValue.FromObject(done), handle: OnWindowHandle);
    }

    void OnWindowHandle(UIHandleType kind)
    {
        if (kind == UIHandleType.Open) TrackPopup(popId);
        if (kind == UIHandleType.Colse) TrackPopupStatus(popId, ClickStatusClose);
        if (kind == UIHandleType.Sure) TrackPopupStatus(popId, ClickStatusContinue);
    }

    // --- Not too often

    string TimerName => popUpType + "IngPopUpTimer";

    string TickKey(string key) => $"{LoginMgr.Instance.deviceId}{popUpType}{key}LastPopUpTick";

    public void SetPopUpInterval(long milliseconds)
    {
        IngPopUpInterval = milliseconds;
        CancelPopUpTimer();
        OnInit();
    }

    public void LoadLastPopUpTick(string key) => lastPopUpTick = PlayerPrefsUtils.GetLong(TickKey(key));

    /// <summary>It was shown now.</summary>
    /// <param name="check">show it again when its time comes</param>
    public void SaveLastPopUpTick(string key, bool check)
    {
        lastPopUpTick = TimeHelper.GetServerTimeMs();
        PlayerPrefsUtils.SetLong(TickKey(key), lastPopUpTick);
        if (check) CheckIntervalAndPop(key);
    }

    /// <summary>Also when a wrong clock had noted a time to come.</summary>
    public bool IsIntervalPassed() => Math.Abs(TimeHelper.GetServerTimeMs() - lastPopUpTick) >= IngPopUpInterval;

    /// <summary>Begins a round, now or when its time comes.</summary>
    public bool CheckIntervalAndPop(string key)
    {
        LoadLastPopUpTick(key);
        if (IsIntervalPassed()) return OnPopUpTimer();
        CancelPopUpTimer();
        TimerUtil.Instance.AddOnce(TimerName, (lastPopUpTick + IngPopUpInterval - TimeHelper.GetServerTimeMs()) / 1000f, () => OnPopUpTimer());
        return false;
    }

    public virtual void CancelPopUpTimer() => TimerUtil.Instance.RemoveEvent(TimerName);

    bool OnPopUpTimer()
    {
        if (!CanPopUp()) return false;
        PopUpMgr.Instance.StartPopUpRound(PopUpMgr.MaxPopUpCount);
        return true;
    }
}
