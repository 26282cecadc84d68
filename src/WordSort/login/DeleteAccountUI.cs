/*
 * Leads the player over two pages, the reasons and then a summary of what is lost, to a last
 * question before the account is deleted. The visible ticks are the selection itself: clicks flip
 * them, `RefreshSelection` derives the buttons, the text field and the panel's height from them,
 * and `ShowSubmitPage` turns them into `delType` and `delReason`. The deletion is requested only
 * when `OnAnswer` gets a yes.
 */
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>Asks why the player leaves, shows what goes with the account, and asks once more.</summary>
public sealed class DeleteAccountUI : PopupUIBase
{
    /// <summary>The panel's height on each page.</summary>
    const float SelectHeight = 1372, SelectHeightShort = 1188, SubmitHeight = 990;

    /// <summary>
    /// 0 is the page of reasons, anything above it the summary. Only a new `Display` leads back to
    /// 0.
    /// </summary>
    int curStep;

    /// <summary>
    /// `ShowSubmitPage` adds to it, so `Display` has to empty it, or the reasons of an earlier
    /// round would remain.
    /// </summary>
    readonly List<DelType> delType = [];
    string delReason = "";

    public Button BtnCenter = null!, BtnCenterGray = null!, btnDelete = null!;
    public SceneObject SelectPage = null!, SubmitPage = null!;

    /// <summary>In the order of <see cref="DelType"/>.</summary>
    public List<Button> reasons = [];
    /// <summary>
    /// Runs parallel to `reasons`: button 2 flips tick 2. `IsTicked` takes the enum's value as the
    /// index, so a new reason needs its place in both lists.
    /// </summary>
    public List<SceneObject> ticks = [];
    public InputFieldPro InputText = null!;
    public Text levels = null!, gold = null!, tools = null!, player = null!;
    public UserHead head = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        foreach (var (index, reason) in reasons.Index()) this.Listen(reason, () => OnReasonClick(index));
        this.Listen(BtnCenterGray, () => UIManager.Instance.ShowToastForKey("delete_account_tip1"));
        this.Listen(BtnCenter, ShowSubmitPage);
        this.Listen(btnDelete, AskAgain);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        delType.Clear();
        (curStep, delReason, InputText.Content) = (0, "", "");
        foreach (var tick in ticks) tick.ActiveSelf = false;
        ShowPage();
        RefreshSelection();
    }

    void ShowPage()
    {
        (SelectPage.ActiveSelf, SubmitPage.ActiveSelf) = (curStep == 0, curStep > 0);
        FitPanel();
    }

    /// <summary>
    /// The first page is 1372 high while OTHER is ticked and its text field shows, and 1188
    /// otherwise, 184 less.
    /// </summary>
    void FitPanel() => m_panel!.Box.Height = curStep > 0 ? SubmitHeight : IsTicked(DelType.OTHER) ? SelectHeight : SelectHeightShort;

    bool IsTicked(DelType reason) => ticks[(int)reason].ActiveSelf;

    void OnReasonClick(int index)
    {
        ticks[index].ActiveSelf = !ticks[index].ActiveSelf;
        RefreshSelection();
    }

    void RefreshSelection()
    {
        var any = ticks.Exists(tick => tick.ActiveSelf);
        (BtnCenter.Owner.ActiveSelf, BtnCenterGray.Owner.ActiveSelf) = (any, !any);
        InputText.Owner.ActiveSelf = IsTicked(DelType.OTHER);
        FitPanel();
    }

    void ShowSubmitPage()
    {
        curStep = 1;
        delType.AddRange(Enum.GetValues<DelType>().Where(IsTicked));
        // Text typed before OTHER was unticked is still in the hidden field, so it is left out
        // here.
        delReason = IsTicked(DelType.OTHER) ? InputText.Content : "";
        levels.Content = $"{UserAssetHub.LevelAsset.Level}";
        gold.Content = $"{GoldMgr.Instance.Gold}";
        // One figure for three kinds of tools: 2, 1 and 4 of them are shown as 7.
        tools.Content = $"{new[] { PropId.HINTPROP, PropId.CONNECTPROP, PropId.PASSPROP }.Sum(UserAssetHub.PropAsset.GetPropCount)}";
        player.Content = UserMgr.Instance.GetNickname();
        head.RefreshSelf();
        ShowPage();
    }

    void AskAgain() => AgainSureUI.Open(new()
    {
        title = Text("deleteaccount_title"), content = Text("deleteAccount_againSure"), isDeletion = true,
        left = Text("delete_account_delete"), right = Text("cancel_text"), action = OnAnswer,
    });

    static string Text(string key) => LangMgr.Instance.GetUIText(key);

    void OnAnswer(bool confirmed)
    {
        if (!confirmed) return;
        // This window and the two others close first; the deletion then runs on its own, and
        // nothing here waits for its result.
        DestroySelf();
        UIManager.Instance.CloseUIForms(UIDataDefine.CSettingUI);
        UIManager.Instance.CloseUIForms(UIDataDefine.ProfileUI);
        LoginMgr.Instance.DeleteAccount(delType, delReason, ThirdType.FACEBOOK).Forget("deleting the account");
    }
}

/// <summary>The account waits for its deletion now.</summary>
public class DeleteAccountSuccessUI : PopupUIBase
{
    public Button btnContinue = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnContinue, CloseSelf);
    }
}

/// <summary>The lobby didn't take the wish.</summary>
public sealed class DeleteAccountFailUI : DeleteAccountSuccessUI;
