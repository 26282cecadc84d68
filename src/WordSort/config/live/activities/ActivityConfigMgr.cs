using Engine;

namespace WordSort;

/// <summary>Reads the kept tables of activities at its first use, the first sign-in, and renews them.</summary>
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
        var answer = await LobbyApi.GetActivityCfg().ToTask();
        // A lobby without activities: tables that nobody announced don't exist.
        if (answer.FileConfigInfos.Count == 0) return;
        foreach (var type in Tables.Types) CheckVersion(type, answer.FileConfigInfos.LastOrDefault(table => table.fileType == type)?.publishVersion ?? 0);
    }

    public void CheckVersion(int fileType, long published) => Tables.Check(fileType, published);
}
