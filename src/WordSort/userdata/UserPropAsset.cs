using wordmsg.game;
using wordmsg.user;

namespace WordSort;

/// <summary>Every <see cref="PropId"/> that the player has, gold and lives among them. Some count in minutes from when they began.</summary>
public sealed partial class UserPropAsset : BaseUserAsset<PropArchive>
{
    const long Minute = 60_000;

    public static bool IsInfiniteProp(PropId id) => (int)id is >= 4000 and <= 4999;

    /// <summary>No advert interrupts this player.</summary>
    public bool HasRemoveAds => GetPropCount(PropId.REMOVEADPERMANENT) > 0 || IsInfiniteActive(PropId.REMOVEADMONTH);

    protected override string CacheKey => "UserPropAssetCache";

    public int GetPropCount(PropId id)
    {
        if (!IsInfiniteProp(id)) return Find(id)?.count ?? 0;
        Debug.LogError("GetPropCount failed, propId is infinite prop");
        return 0;
    }

    /// <param name="amount">minutes for one that counts them: they begin now, or follow those that still run</param>
    public void AddProp(PropId id, int amount)
    {
        if (Find(id) is not { } prop) return;
        if (IsInfiniteProp(id) && !IsActive(prop)) (prop.count, prop.infinite_start_timestamp) = (amount, TimeHelper.GetServerTimeMs());
        else prop.count += amount;
        Changed(prop);
        PlayerPrefsUtils.OnceSaved(PlayerPrefsUtils.ForceSoon);
    }

    /// <summary>Ends at 0: who can't pay is asked before.</summary>
    public void SpendProp(PropId id, int amount)
    {
        if (Find(id) is not { } prop) return;
        prop.count = Math.Max(0, prop.count - amount);
        Changed(prop);
    }

    // --- Those that run for a time

    public bool IsInfiniteActive(PropId id) => Find(id) is { } prop && IsActive(prop);

    /// <summary>In milliseconds since 1970; 0 when it never began.</summary>
    public long GetInfiniteEndTime(PropId id) => Find(id) is { infinite_start_timestamp: not 0 } prop ? End(prop) : 0;

    public long GetInfiniteLeftSeconds(PropId id) =>
        Find(id) is { } prop && IsActive(prop) ? (End(prop) - TimeHelper.GetServerTimeMs()) / 1000 : 0;

    static long End(Prop prop) => prop.infinite_start_timestamp + prop.count * Minute;

    static bool IsActive(Prop prop) => prop.infinite_start_timestamp != 0 && TimeHelper.GetServerTimeMs() < End(prop);

    // --- The archive

    /// <summary>Counters ask in every frame: it takes no memory.</summary>
    Prop? Find(PropId id)
    {
        foreach (var prop in Archive.data)
            if (prop.prop_id == (int)id) return prop;
        return null;
    }

    void Changed(Prop prop)
    {
        Save();
        var (id, count) = ((PropId)prop.prop_id, prop.count);
        PlayerPrefsUtils.OnceSaved(() => EventManager.Instance.OnPropCountChanged.Invoke(id, count));
    }

    public override void MergeFromServer(PropArchive? server, bool isServerRight = false)
    {
        // The lobby of an older game may not know the newest prop; more than that is a fault of its own.
        if (server?.data is { Count: > 0 } props && props.Count < Enum.GetValues<PropId>().Length - 1)
            Debug.LogError($"PropServerData Error!! {props.Count}  {JsonSDUtils.ToJson(props)}");
        foreach (var again in server?.data?.GroupBy(static prop => prop.prop_id).Where(static same => same.Count() > 1) ?? [])
            Debug.LogError($"SetIndexMap failed, duplicate prop id {again.Key}");
        base.MergeFromServer(server, isServerRight);
        // The player may be in a level, which shows his tools.
        PlayerPrefsUtils.OnceSaved(EventManager.Instance.OnWordItemChange.Invoke);
    }

    /// <summary>What is missing could never be added. A new player starts with something.</summary>
    protected override bool Complete(PropArchive archive)
    {
        var isNew = archive.data.Count == 0 && UserAssetHub.LevelAsset.Level == 0;
        var missing = Enum.GetValues<PropId>().Select(id => (int)id).Except(archive.data.Select(prop => prop.prop_id)).ToList();
        foreach (var id in missing)
            archive.data.Add(new Prop { prop_id = id, count = isNew ? ConfigHub.GetNewUserConfigLoader().GetNewUserPropCount(id) : 0 });
        return missing.Count > 0;
    }

    protected override Task SendToLobby() =>
        LobbyClient.Request<UploadPropAssetsResp>(new UploadPropAssetsReq { archive = Archive }, LobbyRoute.At("api/WordAssetsService/UploadPropAssets")).ToTask();
}
