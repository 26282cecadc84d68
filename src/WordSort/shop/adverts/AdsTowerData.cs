using Engine;
using wordmsg;
using wordmsg.user;

namespace WordSort;

/// <summary>Small gifts, so many a day: the first ones free, each of the others for an advert.</summary>
public sealed class AdsTowerData : BaseUserAsset<DailyADArchive>
{
    protected override string CacheKey => "AdTowerCache";

    static AdsTowerConfig? Table => ConfigHub.GetAdsTowerConfigLoader().GetConfig();

    public bool IsOpen => Table != null && ModuleCenter.GetAdsModule()?.IsAdLevelReached() == true;

    /// <summary>Gifts, free ones too.</summary>
    public int RemainingAds => Table is { } table ? table.advNum - Archive.process : 0;

    public int FreeLeft => Math.Max(0, (Table?.advFreeNum ?? 0) - Archive.process);

    public bool CanClaimFree => FreeLeft > 0;

    /// <summary>How many are left for an advert, of how many.</summary>
    public string ProgressText => $"{RemainingAds}/{(Table is { } table ? table.advNum - table.advFreeNum : 0)}";

    /// <summary>Somebody shows how a gift is unwrapped, and then opens the window with what was in it. Null = it opens at once.</summary>
    public Action<GetPropData>? Unwrap { get; set; }

    // --- Taking one

    /// <param name="done">called when a gift was taken, or none is left</param>
    /// <returns>false when none is left today</returns>
    public bool TryWatch(Action? done)
    {
        if (RemainingAds <= 0)
        {
            done?.Invoke();
            return false;
        }
        if (CanClaimFree)
        {
            Claim();
            done?.Invoke();
            return true;
        }
        ModuleCenter.GetAdsModule()?.WatchFor(counts =>
        {
            Claim(counts);
            done?.Invoke();
        }, AdModule.AD_MODULE_ADS_TOWER);
        return true;
    }

    /// <param name="counts">it is one of today's</param>
    public void Claim(bool counts = true)
    {
        List<PropParam> gifts;
        using (PlayerPrefsUtils.InOnePiece())
        {
            if (counts) Archive.process++;
            if (Archive.days == 0) Archive.days = TimeHelper.GetServerTimeMs();
            Change();
            gifts = UserAssetHub.GainGoods(Table is { } table ? [table.rewards] : null, eTrackType.ADV_POWER_ADD);
        }
        Upload();
        if (gifts.Count > 0) Show(gifts);
        Tell();
    }

    /// <summary>Another number of gifts is left.</summary>
    public static void Tell()
    {
        MainNavBar.RefreshHome(RefreshType.AdsTower);
        EventDefine.RefreshAdsTowerRed.Invoke();
    }

    void Show(List<PropParam> gifts)
    {
        var seen = new GetPropData { propData = gifts, tempId = TempPropHelp.Instance.AddTempProps(gifts) };
        if (Unwrap != null) Unwrap(seen);
        else GetPropUI.Open(seen);
    }

    internal void OnNewDay()
    {
        CheckNewDay();
        Upload();
        Tell();
    }

    /// <summary>After each loading: it may be of another day.</summary>
    public void CheckNewDay()
    {
        var day = Archive.days;
        // Before the first gift nothing is to be given anew.
        if (day == 0 || !DayMgr.Renew(ref day, () => Archive.process = 0)) return;
        Archive.days = day;
        Change();
    }

    /// <summary>Two versions for a change: so does every computer that the player has.</summary>
    void Change()
    {
        Archive.version++;
        Save();
    }

    // --- The lobby's copy

    protected override bool Complete(DailyADArchive archive)
    {
        if (archive.version > 0) return false;
        archive.version = 1;
        return true;
    }

    public void LoginCompleteQuery() => Fetch().Forget("asking for the gifts taken today");

    async Task Fetch()
    {
        var player = LoginMgr.Instance.deviceId;
        try
        {
            var reply = await LobbyApi.GetUserDailyAD().ToTask();
            // Another one may play by now.
            if (player != LoginMgr.Instance.deviceId) return;
            MergeFromServer(reply.archive);
            Upload();
            Tell();
        }
        catch (Exception failure) { Debuger.LogError("AdsTowerData LoginCompleteQuery Error:" + failure.Message); }
    }

    public override void MergeFromServer(DailyADArchive? server, bool isServerRight = false)
    {
        if (server?.version > Archive.version) base.MergeFromServer(server, isServerRight);
        else if (server?.version != Archive.version) HasChanged = true;
        CheckNewDay();
    }

    protected override Task SendToLobby() => LobbyApi.UploadDailyAD(new() { archive = Archive }).ToTask();
}
