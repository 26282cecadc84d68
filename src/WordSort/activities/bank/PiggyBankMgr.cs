using Engine;
using Messages;
using wordmsg;

namespace WordSort;

/// <summary>
/// The bank that fills with every win. The player buys what is in it, once that is enough; one that is neither full nor sold goes with its
/// time. It fills on the device at once, and the lobby hears of it afterwards.
/// </summary>
public sealed partial class PiggyBankMgr : ActivityMgrBase<PiggyBankMgr>, IActivity
{
    const string RefreshTimeTask = "PiggyBankRefreshTimeTask";
    const int UsualMagnification = 5;

    readonly CachePiggyBankInfo cacheData = new();

    readonly ActivityFiles<PiggyBankOfflineData> files =
        new(ActivityCfgType.ActivityPiggyBank, record => record.syncData is { period: not 0 } report ? ActivityApi.SyncGoldBankReward(report).ToTask() : null);

    public ActivityCfgType Kind => ActivityCfgType.ActivityPiggyBank;

    protected override void OnInitialize()
    {
        ReloadCache();
        EventDefine.BuyResultEvent.AddListener(HandleBuyResult);
    }

    public void ReloadCache() => cacheData.Reload();

    // --- How things stand

    PiggyBankData Kept => cacheData.Value;

    /// <summary>Null while there is none.</summary>
    public PiggyBank? Bank => Kept.data is { } info ? new(info) : null;

    /// <summary>The number of the bank; 0 without one.</summary>
    public long ActivityId => Bank?.Period ?? 0;

    /// <inheritdoc cref="PiggyBank.Magnification"/>
    public int GoldMagnification => Bank?.Magnification ?? UsualMagnification;

    public bool IsFull => Bank is { IsFull: true };

    /// <summary>What the shop sells it as.</summary>
    public MallItem? GetMallItem() => Bank is { } bank ? WordMallMgr.GetMallItem(bank.Product) : null;

    /// <summary>The player can see it. A full one waits for him, however long that takes.</summary>
    public bool IsOpen() => Bank is { IsSold: false } bank && !UserMgr.Instance.IsBlack && !IsOver
        && UserAssetHub.LevelAsset.Level >= bank.Level && GetMallItem() != null;

    /// <summary>It takes gold now.</summary>
    public bool IsAvailable() => IsOpen() && !IsFull && UserAssetHub.LevelAsset.Level > Bank!.Value.Level;

    bool IsOver => Bank is { } bank && bank.End <= TimeHelper.GetServerTimeMs() && (bank.IsSold || !bank.IsFull);

    // --- It fills

    /// <summary>A won level's share arrives.</summary>
    public void Collect(ActivityCollectData share)
    {
        if (!IsOpen() || Bank is not { IsFull: false } bank || share.collectNum <= 0 || share.activityId != bank.Period) return;
        bank.Gold += share.collectNum;
        Report(bank);
        Tell();
    }

    /// <summary>A bank whose time is over makes room for the next one.</summary>
    public void Refresh()
    {
        if (IsOver) ClearData();
    }

    public override void ClearData()
    {
        if (Kept.data == null) return;
        (Kept.data, Kept.isFullPop, Kept.dataIsRefresh, Kept.isRefreshPop) = (null, false, false, false);
        cacheData.Save();
    }

    // --- It is sold

    /// <summary>What the player buys is what he sees when he presses the price, however late the order comes. Null when nothing is on sale.</summary>
    public BuyParam? GetOrder() => IsOpen() && Bank is { IsEnough: true } bank
        ? new()
        {
            itemInfo = GetMallItem()! with { goods = new() { goodsInfos = [new() { goodsId = (int)PropId.GOLD, count = bank.Gold, rewardId = bank.RewardId }] } },
            extend = bank.PeriodText,
        }
        : null;

    void HandleBuyResult(BuyResultEventData result)
    {
        if (result.itemInfo?.type != ItemTypeEnum.ITEM_TYPE_ENUM_PIGGY_BANK || result.isWaiting) return;
        if (!result.isSuccess)
        {
            LobbyTrack.TrackBankPurchase(success: false, result.failReason ?? "");
            BuyResultHelper.ShowResult(result);
            return;
        }
        var order = result.buyParam is { itemInfo.goods.goodsInfos.Count: > 0 } asked ? asked : GetOrder();
        result.goods = ClaimReward(order ?? throw new InvalidOperationException("Nobody knows what was in the bank that was sold: the next one that is full enough takes its place"));
        PlayerPrefsUtils.OnceSaved(() => UIManager.GetInstance()?.DestroyUIForms(UIDataDefine.PiggyBankUI));
        BuyResultHelper.ShowReward(result, UIDataDefine.GetPiggyBankRewardUI);
        LobbyTrack.TrackBankPurchase(success: true, failureType: "");
        Tell();
    }

    /// <summary>The bank is closed if it is still the same one.</summary>
    List<PropParam> ClaimReward(BuyParam order)
    {
        var granted = UserAssetHub.GainGoods(order.itemInfo!.goods.goodsInfos, eTrackType.BUY_COIN_BANK_REWARD);
        if (Bank is { IsSold: false } bank && bank.PeriodText == order.extend)
        {
            bank.IsSold = true;
            Report(bank);
        }
        return granted;
    }

    // --- It shows itself

    /// <summary>Once when it is new, and once when it is full.</summary>
    public bool ShouldPopUp() => IsOpen() && (IsFull && !Kept.isFullPop || Kept.dataIsRefresh && !Kept.isRefreshPop);

    public void MarkPopupShown()
    {
        (Kept.isFullPop, Kept.isRefreshPop) = (IsFull, true);
        cacheData.Save();
    }

    // --- The lobby

    public bool HasPendingRewardFiles => Kept.unsent != null || files.HasOfflineFiles;

    /// <summary>Saves a change together with the report of it. Each one tells all, so only the latest is needed.</summary>
    void Report(PiggyBank bank)
    {
        Kept.unsent = new() { period = bank.Period, version = ++Kept.version, collectNum = bank.Gold, hasGuide = bank.Info.hasGuide, isClosed = bank.IsSold };
        cacheData.Save();
    }

    /// <summary>Something has changed, or the time of the bank is over: shows that, and asks the lobby how things stand.</summary>
    public void Tell() => PlayerPrefsUtils.OnceSaved(() =>
    {
        OnDataChanged();
        Query().Forget("telling of the piggy bank");
    });

    /// <inheritdoc cref="SyncOfflineRecord"/>
    public Task<bool> Sync() => SyncOfflineRecord();

    protected override Task<bool> SyncOfflineRecord()
    {
        // Nothing of his counts any more.
        if (UserMgr.Instance.IsBlack) Kept.unsent = null;
        if (Kept.unsent is { } report && files.WriteOfflineData(new() { syncData = report }))
        {
            Kept.unsent = null;
            cacheData.Save();
        }
        return files.SyncOfflineRecords();
    }

    protected override async Task QueryActivityData()
    {
        var answer = await Ask(ActivityApi.QueryUserGoldBank(new()));
        if (!PiggyBank.IsWhole(answer.result))
        {
            ClearData();
            return;
        }
        var (mine, theirs) = (Bank, new PiggyBank(answer.result!));
        var isNew = mine?.Period != theirs.Period;
        if (!isNew && IsOlder(theirs, answer.version, mine!.Value)) return;
        if (isNew) (Kept.isFullPop, Kept.dataIsRefresh, Kept.isRefreshPop) = (false, true, false);
        (Kept.data, Kept.version) = (answer.result, answer.version);
        cacheData.Save();
    }

    /// <summary>What the player did while the answer was on its way is newer, and so is the fuller one of two with as many changes.</summary>
    bool IsOlder(PiggyBank theirs, long version, PiggyBank mine) =>
        version < Kept.version || version == Kept.version && theirs.IsSold == mine.IsSold && theirs.Gold < mine.Gold;

    protected override void OnQueryFailed(LobbyFailure failure)
    {
        if (failure.Error?.Code == ErrorCode.NoCoinBank) ClearData();
        else Debug.LogError($"asking for the piggy bank: {failure.Message}");
    }

    protected override void OnDataChanged()
    {
        Refresh();
        ActivityHelper.CancelTask(RefreshTimeTask);
        if (Bank is { } bank) ActivityHelper.ScheduleTask(RefreshTimeTask, bank.End, Tell);
        else CloseWindows();
        MainNavBar.RefreshHome(RefreshType.PiggyBank);
        UIManager.GetInstance()?.GetUI<PiggyBankUI>(UIDataDefine.PiggyBankUI)?.Refresh(animate: false);
        PopUpMgr.Instance.AddPopUp(PopUpType.PiggyBank);
    }

    /// <summary>There is nothing behind them any more.</summary>
    static void CloseWindows()
    {
        if (UIManager.GetInstance() is not { } windows) return;
        UIData[] open = [.. new[] { UIDataDefine.PiggyBankHelpUI, UIDataDefine.PiggyBankUI }.Where(windows.ExistUI)];
        foreach (var window in open) windows.DestroyUIForms(window);
        if (open.Length > 0) windows.ShowToastForKey(ActivityHelper.Finished);
    }
}
