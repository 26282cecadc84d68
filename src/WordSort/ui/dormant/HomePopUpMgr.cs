using Engine;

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

    public void AddPopupWnd(PopWndInfo info)
    {
        if (popupWnd.Count < MaxPopupNum && !popupWnd.Contains(info)) popupWnd.Enqueue(info);
    }

    public void CheckPopupWnd()
    {
        if (UserMgr.Instance.IsBlack || LoginMgr.Instance.IsDeletionPending() || !PopUpMgr.Instance.CanPopUp() || !popupWnd.TryDequeue(out var next)) return;
        UIManager.Instance.ShowUIForms(next.uiData, handle: kind => OnWindowHandle(next.popupType, kind));
    }

    void OnWindowHandle(WaitPopupData type, TrackEvent.UIHandleType kind)
    {
        if (kind == TrackEvent.UIHandleType.Open) TrackEvent.TrackPopup((PopUpId)type);
        if (kind is not (TrackEvent.UIHandleType.Colse or TrackEvent.UIHandleType.Sure)) return;
        TrackEvent.TrackPopupStatus((PopUpId)type, kind == TrackEvent.UIHandleType.Sure ? 1 : 2);
        // The window is still closing.
        World.Current.MainThread.Post(CheckPopupWnd);
    }
}
