/*
 * Sells the welcome pack once and keeps two flags for it on the device: that it was bought, and
 * that the lobby still has to be told. OnPackBought sets both; the uploader registered in
 * OnInitialize reports the purchase while hasChange stands and clears it after an answer. Query
 * works the other way round and takes over a purchase that only the lobby knows of.
 */
using System.Text.Json.Nodes;
using Engine;
using wordmsg;

namespace WordSort;

public sealed class NewUserGiftCache : CacheWithKey<NewUserGiftUserData>
{
    protected override string RawKey => PPDefine.CacheNewUserGiftData;
}

public sealed class NewUserGiftUserData
{
    public bool isPurchase;

    /// <summary>The lobby has not heard of the purchase yet.</summary>
    public bool hasChange;
}

/// <summary>A pack for new players, sold once to each account.</summary>
public sealed class NewUserGiftData : GameGiftDataBase
{
    readonly NewUserGiftCache userData = new();
    bool isReporting;

    protected override ItemTypeEnum ItemType => ItemTypeEnum.ITEM_NEWUSER_PACK;
    protected override eTrackType TrackType => eTrackType.NEW_PACK_ADD;

    public override MallItem? GetMallItem() => ConfigHub.GetNewUserGiftLoader().GetConfig() is { } table ? WordMallMgr.GetMallItem(table.giftPackId) : null;
    public override bool CanShow => ConfigHub.GetNewUserGiftLoader().IsOpen() && !userData.Value.isPurchase && GetMallItem() != null;

    public override void OnInitialize()
    {
        base.OnInitialize();
        UploadPollingMgr.Instance.RegisterUploader(eUploadType.GameGift, () => IsSaveData, () => SaveDataToServer().Forget("telling of the welcome gift"));
    }

    protected override void OnPackBought()
    {
        (userData.Value.isPurchase, userData.Value.hasChange) = (true, true);
        userData.Save();
        // The window closes on this event and the home button is refreshed, so both wait here
        // until the purchase is saved.
        PlayerPrefsUtils.OnceSaved(() =>
        {
            EventDefine.NewUserGiftBuy.Invoke();
            MainNavBar.RefreshHome(RefreshType.NewUserGift);
        });
    }

    protected override void Track(JsonObject told)
    {
        // Only clicks during a level are reported; elsewhere no event is sent.
        if (ModuleCenter.GetWordGameModule() is not { } game || !game.IsPlaying()) return;
        (told["level_id"], told["level_type"]) = (game.GetCurrentLevel(), $"{game.GetCurrentLevelType()}");
        TrackMgr.Instance.SendEvent("101023", "continue_recommend_pack_click", EventType.Click, "", told.ToJsonString());
    }

    // --- The lobby

    public override void Query() => QueryUserData().Forget("asking for the welcome gift");

    /// <summary>An answer never takes a purchase back: it may be older.</summary>
    async Task QueryUserData()
    {
        if (userData.Value.isPurchase || LoginMgr.Instance.IsOffline()) return;
        var player = LoginMgr.Instance.deviceId;
        // Flag and player are compared again after the await: meanwhile the pack may have been
        // bought here, or another player may have come, whose data must not get this answer.
        // hasChange stays as it is, since the lobby already knows.
        if (!(await LobbyApi.GetNewUserPackPurchaseState().ToTask()).isPurchase || userData.Value.isPurchase || player != LoginMgr.Instance.deviceId) return;
        userData.Value.isPurchase = true;
        userData.Save();
        MainNavBar.RefreshHome(RefreshType.NewUserGift);
    }

    bool IsSaveData => userData.Value.hasChange && !isReporting && LoginMgr.Instance.IsOnline();

    /// <summary>Again and again, until the lobby has taken it.</summary>
    async Task SaveDataToServer()
    {
        var player = LoginMgr.Instance.deviceId;
        // Set before the await, so that IsSaveData is false while a request is under way. A
        // failure leaves hasChange set and the finally block lowers this flag, which makes the
        // next attempt possible.
        isReporting = true;
        try
        {
            await LobbyApi.UpdateNewUserPackPurchaseState().ToTask();
            // With another player here, clearing hasChange could drop a purchase of his that is
            // still unsent.
            if (player != LoginMgr.Instance.deviceId) return;
            userData.Value.hasChange = false;
            userData.Save();
        }
        finally { isReporting = false; }
    }
}
