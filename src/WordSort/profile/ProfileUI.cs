/*
 * Shows a player's profile in a popup. Display keeps the ProfileUIData it is given, and Refresh
 * picks the path: the player's own numbers come from the local managers at once, another's are
 * asked of the lobby under a loading state. The steps share tempData, which can be null before
 * Display and after ClearInfo, so code that may run then tests it before IsSelf, which would
 * throw.
 */
using Engine;
using wordmsg.profile;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Who a player is: his looks, how far he has come and how long he kept winning. The lobby tells it of everybody else.</summary>
public sealed class ProfileUI : PopupUIBase
{
    ProfileUIData? tempData;

    public UserInfoModel userInfoModel = null!;
    public SceneObject loadingObj = null!;
    public List<ProfileItem> profileItems = [];

    bool IsSelf => tempData!.userId == UserMgr.Instance.UserId;

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.HidesBanner = true;
    }

    /// <param name="arg">a <see cref="ProfileUIData"/></param>
    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload ends here, before the check that closes a window without data.
        if (m_isPreload) return;
        tempData = arg.Type == SValue.eType.Nil ? null : arg.ToObject() as ProfileUIData;
        if (tempData == null)
        {
            CloseSelf();
            return;
        }
        Refresh();
    }

    protected override void OnDisPlayFinish()
    {
        base.OnDisPlayFinish();
        if (tempData != null && IsSelf) UIManager.Instance.PreloadUIFormsAsync(UIDataDefine.UserInfoUI).Forget("readying the editor of the looks");
    }

    /// <summary>The player comes back from the editor.</summary>
    public override void Redisplay()
    {
        base.Redisplay();
        // Only the player's own looks can have changed in the editor, so another's profile isn't
        // asked for again.
        if (tempData != null && IsSelf) Refresh();
    }

    void Refresh()
    {
        ShowLoading(!IsSelf);
        if (!IsSelf)
        {
            Ask(tempData!).Forget("showing a profile");
            return;
        }
        userInfoModel.SelfRefresh();
        foreach (var item in profileItems) item.SetData(UserStatisticsMgr.Instance.GetValue(item.infoType));
    }

    async Task Ask(ProfileUIData asked)
    {
        // Stays null when the request fails and also when the answer holds no result; both end in
        // the toast and a closed window.
        UserProfileDisplayInfo? info = null;
        try
        {
            info = (await LobbyApi.QueryProfile(new() { targetUserId = asked.userId, activityId = asked.activityId, activityBatchId = asked.batchId }).ToTask()).result;
        }
        catch (LobbyFailure failure) { Debuger.LogError("ProfileUI--->  " + failure.Message); }
        // Meanwhile it may have been closed, or show somebody else.
        if (!this.Alive() || !ReferenceEquals(asked, tempData)) return;
        if (info == null)
        {
            UIManager.Instance.ShowNoNetworkToast();
            OnCloseBtnDown();
            return;
        }
        ShowLoading(false);
        userInfoModel.Refresh(asked.userId, info);
        foreach (var item in profileItems)
            item.SetData(item.infoType == UserInfoType.CurrentLevel ? info.currentLevel : UserStatisticsMgr.Instance.GetValue(item.infoType, info));
    }

    void ShowLoading(bool isLoading)
    {
        loadingObj.ActiveSelf = isLoading;
        userInfoModel.ShowLoadingState(isLoading);
    }

    protected override void ClearInfo()
    {
        base.ClearInfo();
        // While covered the data is kept, because Redisplay needs it to refresh.
        if (!IsCovered) tempData = null;
    }

    public override void OnCloseBtnDown()
    {
        // Read before the base call, since closing can lead to ClearInfo, which empties tempData.
        var before = tempData?.closeUiData;
        base.OnCloseBtnDown();
        if (before != null) UIManager.Instance.ShowUIForms(before);
    }
}
