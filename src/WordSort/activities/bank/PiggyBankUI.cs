using Engine;

namespace WordSort;

/// <summary>How full the bank is, how long it stays, and what it costs.</summary>
public sealed class PiggyBankUI : PopupUIBase
{
    /// <summary>Seconds that a full bank takes to fill before the player's eyes.</summary>
    const float FillTime = 0.9f;

    /// <summary>How near the middle of the gold's plate comes to the ends of the bar.</summary>
    const float PlateEdge = 58;

    Sequence? filling;
    bool isBuyLoading;

    public Button btnHelp = null!;

    /// <summary>Blue when there is enough in it, grey before.</summary>
    public MallPriceButton btnPlay = null!, btnPlayGray = null!;
    public ProgressBar proCtr = null!;

    /// <summary>On the bar, at the least amount.</summary>
    public Box mark = null!;

    /// <summary>Over the end of the bar's fill; its plate stays on the window.</summary>
    public Box goldTip = null!, goldPlate = null!;
    public UIText txtMinNum = null!, txtMaxNum = null!, txtCurGold = null!, txtDesc = null!;
    public UIText txtTime = null!;
    public ActivityCommonTimer timer = null!;
    public SceneObject objLoading = null!, effect_full = null!;
    public Animator animator = null!;

    static PiggyBankMgr Mgr => PiggyBankMgr.Instance;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnHelp, () => UIManager.Instance.ShowUIForms(UIDataDefine.PiggyBankHelpUI));
        this.Listen(btnPlay.button, () => OnBuyClick().Forget("buying the piggy bank"));
        this.Listen(btnPlayGray.button, OnGrayBuyClick);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        LobbyTrack.TrackBankExpo();
        objLoading.ActiveSelf = isBuyLoading = false;
        Refresh(animate: true);
    }

    // --- What it shows

    public void Refresh(bool animate)
    {
        if (Mgr.Bank is not { } bank) return;
        var isEnough = bank.IsEnough;
        (btnPlay.Owner.ActiveSelf, btnPlayGray.Owner.ActiveSelf) = (isEnough, !isEnough);
        (txtMinNum.Content, txtMaxNum.Content) = ($"{bank.Least}", $"{bank.Most}");
        var least = (float)bank.Least / bank.Most;
        foreach (var place in (ReadOnlySpan<Box>)[mark, txtMinNum.Box]) PutAt(place, least);
        txtDesc.Content = isEnough ? LangMgr.Instance.GetUIText("activity_goldpot_desc2", bank.Gold) : LangMgr.Instance.GetUIText("activity_goldpot_desc1", bank.Least);
        ShowTime(bank);
        filling?.Kill();
        if (animate && bank.Gold > 0) Fill(bank.Gold, bank.Most, isEnough);
        else ShowGold(bank.Gold, bank.Most);
    }

    void ShowTime(PiggyBank bank)
    {
        // The lobby has set a time for the next one: until then the buttons tell that in place of the price.
        var waits = bank.RefreshTime > TimeHelper.GetServerTimeMs();
        if (waits || !bank.IsFull) timer.SetTime(waits ? bank.RefreshTime : bank.CycleEnd, Mgr.Tell);
        else
        {
            // It outlasts its week.
            timer.ClearTimeTask();
            txtTime.Content = LangMgr.Instance.GetUIText("activity_piggybank_box_full");
        }
        var price = Mgr.GetMallItem() is { } item ? IAPUtils.Instance.GetPriceText(item) : "";
        foreach (var button in (ReadOnlySpan<MallPriceButton>)[btnPlay, btnPlayGray])
        {
            ActivityHelper.CancelTask(CountdownOf(button));
            button.txt.Content = price;
            if (waits) ActivityHelper.StartCountdown(CountdownOf(button), button.txt, bank.RefreshTime, action: null);
        }
    }

    static string CountdownOf(MallPriceButton button) => $"piggy bank {button.txt.Id}";

    void Fill(int gold, int most, bool isEnough)
    {
        ShowGold(0, most);
        var time = FillTime * gold / most;
        filling = new Sequence().TieTo(this).Insert(0.22f, TweenTargets.To(() => 0, value => ShowGold((int)value, most), gold, time).Ease(Ease.OutSine));
        if (isEnough) filling.InsertCallback(0.42f + time * 0.8f, () => animator.Play("GoldPotUI_shake"));
    }

    void ShowGold(int gold, int most)
    {
        var share = (float)gold / most;
        proCtr.Share = share;
        txtCurGold.Content = $"{gold}";
        PutAt(goldTip, share);
        var (x, width) = (goldTip.AnchorMin.X * proCtr.Box.Width, proCtr.Box.Width);
        goldPlate.AnchoredPosition = new(Math.Clamp(x, PlateEdge, width - PlateEdge) - x, 0);
        effect_full.ActiveSelf = gold >= most;
    }

    /// <summary>The bar fills from the other side in Arabic.</summary>
    static void PutAt(Box mark, float share)
    {
        var x = LangMgr.Instance.IsArabic() ? 1 - share : share;
        (mark.AnchorMin, mark.AnchorMax) = (mark.AnchorMin with { X = x }, mark.AnchorMax with { X = x });
    }

    // --- What it does

    async Task OnBuyClick()
    {
        if (isBuyLoading || !WordMallItemBase.IsConnected() || Mgr.Bank is not { } bank) return;
        LobbyTrack.TrackBankClick(bank.Gold);
        objLoading.ActiveSelf = isBuyLoading = true;
        var isTold = false;
        try { isTold = await Mgr.Sync(); }
        finally
        {
            if (this.Alive()) objLoading.ActiveSelf = isBuyLoading = false;
        }
        // The player has gone on.
        if (!this.Alive() || !Owner.Active) return;
        if (isTold && Mgr.GetOrder() is { } order) WordMallItemBase.Buy(order);
        else UIManager.Instance.ShowNoNetworkToast();
    }

    static void OnGrayBuyClick()
    {
        if (Mgr.Bank is { } bank) UIManager.Instance.ShowToast(LangMgr.Instance.GetToastText("activity_goldpot_btn_gray_desc", bank.Least));
    }

    protected override void Destroyed()
    {
        foreach (var button in (ReadOnlySpan<MallPriceButton>)[btnPlay, btnPlayGray]) ActivityHelper.CancelTask(CountdownOf(button));
        base.Destroyed();
    }
}
