using System.Globalization;
using Engine;
using wordmsg;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>
/// The player chooses how he looks to others. Portrait, frame and name show at once and count when they are saved; a badge is worn from
/// its own window. Only what he has chosen is kept here: all else is what he wears, also when that changes meanwhile.
/// </summary>
public sealed class UserInfoUI : PopupUIBase
{
    const float TabSeconds = 0.2f;

    /// <summary>Chosen and not saved yet; null = what he wears.</summary>
    string? selectHeadId;
    long? selectHeadBgId, selectNameFacadeId;

    int SeleTab;
    readonly bool[] looked = new bool[4];

    public UserHead headCtr = null!;
    public CommonNickText nickName = null!;
    public UIText txtUserId = null!;
    public Button btnEditName = null!, btnSave = null!, btnGraySave = null!;

    /// <summary>Portraits, frames, looks of the name and badges: a tab, its dot and its page each.</summary>
    public List<Button> tabs = [];
    public List<SceneObject> redDots = [];
    public List<InfiniteListView> pages = [];

    /// <summary>Lies under the chosen tab.</summary>
    public Box tab_animBtn = null!;

    /// <summary>Says that there is nothing to choose yet.</summary>
    public SceneObject notTips = null!;

    static UserMgr Player => UserMgr.Instance;

    // --- What is chosen

    /// <summary>The number of a portrait of the game. Who has none yet is seen with the first.</summary>
    public string HeadId => selectHeadId ?? WornHead;

    static string WornHead
    {
        get
        {
            Player.GetLocalHead(out var id, out var type);
            return type == AvatarType.DEFAULT ? "0" : id;
        }
    }

    public long HeadFrameId => selectHeadBgId ?? WornFrame;

    static long WornFrame
    {
        get
        {
            Player.GetLocalHeadFrame(out var id, out _);
            return id;
        }
    }

    public long NameFacadeId => selectNameFacadeId ?? WornFacade;

    static long WornFacade
    {
        get
        {
            Player.GetLocalNameFacade(out var id, out _);
            return id;
        }
    }

    bool HasChanges => HeadId != WornHead || HeadFrameId != WornFrame || NameFacadeId != WornFacade;

    public void SetHeadSelect(string? id)
    {
        selectHeadId = id;
        // Each frame is shown around the portrait that is chosen.
        pages[1].Refresh(toTop: false);
        ShowLook();
    }

    /// <param name="id">null = what he wears</param>
    public void SetHeadBgSelect(long? id)
    {
        selectHeadBgId = id;
        ShowLook();
    }

    /// <inheritdoc cref="SetHeadBgSelect"/>
    public void SetNameFacadeSelect(long? id)
    {
        selectNameFacadeId = id;
        ShowLook();
    }

    /// <summary>What may not be worn any more is not chosen either, on whichever page the player is.</summary>
    void DropExpired()
    {
        if (selectHeadBgId is { } frame && !Player.GetHeadFrameLockState(HeadBgCfgLoader.Instance.GetCfg((int)frame), out _)) SetHeadBgSelect(null);
        if (selectNameFacadeId is { } facade && !Player.GetNameFacadeLockState(NameFacadeCfgLoader.Instance.GetCfg(facade), out _)) SetNameFacadeSelect(null);
    }

    // --- Showing

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnSave, OnClickSave);
        this.Listen(btnGraySave, static () => UIManager.Instance.ShowToastForKey("userinfo_btn_graysave"));
        this.Listen(btnEditName, OnClickEditName);
        foreach (var (tab, button) in tabs.Index()) this.Listen(button, () => SwitchTab(tab, animate: true));
        this.Listen(EventDefine.UserInfoRedDotRefresh, RefreshRedDots);
        this.Listen(EventManager.Instance.localHeadChanged, (_, _) => ShowLook());
        this.Listen(EventManager.Instance.localBadgeChanged, (_, _) => ShowLook());
        this.Listen(EventManager.Instance.localHeadFrameChanged, (_, _) => ShowLook());
        this.Listen(EventManager.Instance.localNameFacadeChanged, (_, _) => ShowLook());
        this.Listen(EventDefine.NicknameRefresh, _ => Refresh());
        Player.AddTimeItem(DropExpired);
        TakeBack(() => Player.RemoveTimeItem(DropExpired));
    }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        (selectHeadId, selectHeadBgId, selectNameFacadeId) = (null, null, null);
        Array.Clear(looked);
        Player.BuildHeadFrameSortList();
        Player.BuildNameFacadeSortList();
        Player.BuildBadgeSortList();
        foreach (var (page, count) in pages.Zip([HeadCfgLoader.Instance.GetConfig().Count, Player.HeadFrameSortList.Count, Player.NameFacadeSortList.Count, Player.BadgeSortList.Count]))
        {
            var inRow = page.Templates[0].Get<ChoiceRow>()!.itemList.Count;
            page.RowCount = (count + inRow - 1) / inRow;
        }
        SwitchTab(0, animate: false);
        Refresh();
    }

    public override void Redisplay()
    {
        base.Redisplay();
        Refresh();
    }

    void Refresh()
    {
        txtUserId.Content = UserInfoModel.FormatId(Player.ShowId);
        foreach (var page in pages) page.Refresh(toTop: false);
        RefreshRedDots();
        ShowLook();
    }

    /// <summary>The player as he would look.</summary>
    void ShowLook()
    {
        ShowHead(headCtr);
        headCtr.RefreshHeadBg(HeadFrameId);
        headCtr.RefreshSelfBadge();
        nickName.ShowNick(Player.GetNickname(), NameFacadeId);
        foreach (var row in pages.SelectMany(page => page.GetShowItems()).Cast<ChoiceRow>())
            foreach (var item in row.itemList)
                if (item.Owner.ActiveSelf) item.ShowCheck();
        btnSave.Owner.ActiveSelf = HasChanges;
        btnGraySave.Owner.ActiveSelf = !HasChanges;
    }

    /// <summary>The portrait that is chosen.</summary>
    public void ShowHead(UserHead target)
    {
        if (selectHeadId == null) target.RefreshSelfHead();
        else target.RefreshHead(selectHeadId, AvatarType.BUILT_IN);
    }

    void RefreshRedDots()
    {
        foreach (var (dot, isNew) in redDots.Zip([false, Player.HasHeadFrameRedDot(), Player.HasNameFacadeRedDot(), Player.HasBadgeRedDot()])) dot.ActiveSelf = isNew;
    }

    void SwitchTab(int tab, bool animate)
    {
        (SeleTab, looked[tab]) = (tab, true);
        notTips.ActiveSelf = pages[tab].RowCount == 0;
        World.Current.Tweens.Kill(tab_animBtn);
        var x = tabs[tab].Box.AnchoredPosition.X;
        if (animate) tab_animBtn.MoveAnchored(0, x, TabSeconds);
        else tab_animBtn.AnchoredPosition = tab_animBtn.AnchoredPosition with { X = x };
        foreach (var (index, page) in pages.Index())
        {
            page.Owner.ActiveSelf = index == tab;
            tabs[index].Owner.Find("On")!.ActiveSelf = index == tab;
            tabs[index].Owner.Find("Off")!.ActiveSelf = index != tab;
        }
    }

    void OnClickEditName() => UIManager.Instance.ShowUIForms(UIDataDefine.ChangeNameUI, SValue.FromObject(new ChangeNameData()));

    // --- Saving

    void OnClickSave()
    {
        SaveSelection();
        ForgetNew();
        CloseSelf();
    }

    /// <summary>Only what has changed. The lobby is told all of it in one request.</summary>
    void SaveSelection()
    {
        if (HeadId != WornHead) Player.SetLocalHead(HeadId, AvatarType.BUILT_IN, upload: false);
        if (HeadFrameId != WornFrame && HeadBgCfgLoader.Instance.GetCfg((int)HeadFrameId) is { } frame) Player.SetLocalHeadFrame((int)frame.type, frame.headFrameId, upload: false);
        if (NameFacadeId != WornFacade && NameFacadeCfgLoader.Instance.GetCfg(NameFacadeId) is { } facade) Player.SetLocalNameFacade((int)facade.type, facade.nameFacadeId, upload: false);
        if (LoginMgr.Instance.IsOnline()) Player.CheckAll();
        TrackAvatarNumber(int.TryParse(HeadId, CultureInfo.InvariantCulture, out var number) ? number : -1);
    }

    /// <summary>Nobody loses what he has chosen by a press beside the button.</summary>
    public override void OnCloseBtnDown()
    {
        if (!HasChanges)
        {
            ForgetNew();
            base.OnCloseBtnDown();
            return;
        }
        var texts = LangMgr.Instance;
        AgainSureUI.Open(new()
        {
            title = texts.GetUIText("Profile_Title_Exit"), content = texts.GetUIText("Profile_Text_Exit"),
            left = texts.GetUIText("Profile_Btn_Save"), right = texts.GetUIText("Profile_Btn_Leave"), hideClose = true, notBtnCloseSelf = true,
            action = save =>
            {
                if (save) SaveSelection();
                // While the question covers it, so that it doesn't come back for a moment.
                ForgetNew();
                DestroySelf();
                UIManager.Instance.DestroyUIForms(UIDataDefine.AgainSureUI);
            },
        });
    }

    /// <summary>What was seen is new no more.</summary>
    void ForgetNew()
    {
        if (looked[1]) Player.ClearHeadFrameRedDots();
        if (looked[2]) Player.ClearNameFacadeRedDots();
        if (looked[3]) Player.ClearBadgeRedDots();
    }
}
