namespace WordSort;

public sealed partial class UIManager
{
    public const string NoNetTip = "no_net_tip", IsToppedTip = "weaknet_tips";
    public const string NoNetTitle = "nonet_title", NoNetContent = "nonet_content";

    CommonToast? toastNode;

    /// <summary>A short message by its key in the table of toasts.</summary>
    public void ShowToastForKey(string key, ToastPos position = ToastPos.Center, eToastAnimType animation = eToastAnimType.Convention)
    {
        var text = LangMgr.Instance.GetToastText(key, shape: false);
        if (text != "") ShowToast(text, position, animation);
    }

    public void ShowToast(string text, ToastPos position = ToastPos.Center, eToastAnimType animation = eToastAnimType.Convention) =>
        toastNode?.Toast(text, position, animation);

    public void CloseToast()
    {
        if (toastNode != null) toastNode.Owner.ActiveSelf = false;
    }

    public void ShowNoNetworkToast() => ShowToastForKey(NoNetTip);
    public void ShowToppedToast() => ShowToastForKey(IsToppedTip);

    /// <summary>Opens a page in the browser, or tells the player that there is none.</summary>
    public void OpenPage(string address)
    {
        if (!OSUtils.OpenUrl(address, Tell)) Tell();

        void Tell() => ShowToastForKey("page_not_opened");
    }

    public void ShowNoNetworkWnd() => NoticeUI.Open(NoNetTitle, NoNetContent);
}
