using Engine;

namespace WordSort;

/// <summary>The tables of activities: the device's copies are read at the start, and renewed after each sign-in.</summary>
public sealed class ActivityConfigMgr : Singleton<ActivityConfigMgr>
{
    static TableSet Tables => ActivityConfigHub.Tables;

    protected override void OnInitialize() => CoroutineMgr.Instance.Invoke(Tables.Load());

    /// <summary>Asks the lobby which versions are published, and fetches what the device lacks or holds in another one.</summary>
    public void CheckServerVersions()
    {
        if (!LoginMgr.Instance.IsOffline()) CheckActivityConfigVersion().Forget(nameof(CheckActivityConfigVersion));
    }

    async Task CheckActivityConfigVersion()
    {
        // Tables that nobody announced don't exist.
        foreach (var table in (await LobbyApi.GetActivityCfg().ToTask()).FileConfigInfos) CheckVersion(table.fileType, table.publishVersion);
    }

    public void CheckVersion(int fileType, long published) => Tables.Check(fileType, published);
}
