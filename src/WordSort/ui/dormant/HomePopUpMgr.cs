using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Offers a few windows on the home page once all that they show has come, one after the other.</summary>
public sealed class HomePopUpMgr : Singleton<HomePopUpMgr>
{
    public enum WaitPopupData
    {
        None, GetOffLineEarnings = 100, SevenSignIn = 110, Collect = 1000, HotAir = 1020, HotAirEnd, Lava = 1030, LavaEnd, CarPreview = 10000,
    }

    public readonly record struct PopWndInfo(UIData uiData, WaitPopupData popupType);

    const int MaxPopupNum = 3;

    readonly HashSet<WaitPopupData> waitPopups = [];
    readonly Queue<PopWndInfo> popupWnd = [];

    /// <summary>Begins to wait.</summary>
    public void InitPopupWndData(bool withEarnings)
    {
        popupWnd.Clear();
        waitPopups.UnionWith(Enum.GetValues<WaitPopupData>());
        if (!withEarnings) waitPopups.Remove(WaitPopupData.GetOffLineEarnings);
    }

    /// <summary>The last one that is waited for lets the windows come.</summary>
    public void NoticePopupWndDataArrive(WaitPopupData data)
    {
        if (!UserMgr.Instance.IsBlack && waitPopups.Remove(data) && waitPopups.Count == 0) CheckPopupWnd();
    }

    /// <summary>Nobody is to wait for a single one.</summary>
    public static bool IsWaiting(WaitPopupData data) => false;

    /// <summary>For one that needs none of the others: looks at once.</summary>
    public void NoticeNormalPopupArrive(WaitPopupData data)
    {
        if (UserMgr.Instance.IsBlack) return;
        waitPopups.Remove(data);
        CheckPopupWnd();
    }

    public void AddPopupWnd(PopWndInfo info)
    {
        if (popupWnd.Count < MaxPopupNum && !popupWnd.Contains(info)) popupWnd.Enqueue(info);
    }

    public void CheckPopupWnd()
    {
        if (UserMgr.Instance.IsBlack || LoginMgr.Instance.IsDeletionPending() || !PopUpMgr.Instance.CanPopUp() || !popupWnd.TryDequeue(out var next)) return;
        EventManager.Instance.UIHide.RemoveListener(OnUIHide);
        EventManager.Instance.UIHide.AddListener(OnUIHide);
        UIManager.Instance.ShowUIForms(next.uiData, handle: kind => OnWindowHandle(next.popupType, kind));
    }

    /// <summary>Whoever closes a window may open another one right after it: that one comes first.</summary>
    void OnUIHide(eUIName window)
    {
        if (popupWnd.Count == 0) EventManager.Instance.UIHide.RemoveListener(OnUIHide);
        else TimerUtil.Instance.AddOnce(0, CheckPopupWnd);
    }

    static void OnWindowHandle(WaitPopupData type, UIHandleType kind)
    {
        if (kind == UIHandleType.Open) TrackPopup((PopUpId)type);
        else TrackPopupStatus((PopUpId)type, kind == UIHandleType.Sure ? 1 : 2);
    }
}
