using System.Globalization;
using Engine;
using wordmsg.game;

namespace WordSort;

/// <summary>When the player was last told that a part of the game has a newer version.</summary>
/// <param name="lastTipDay">the day of the month; 0 = never</param>
public readonly record struct ModuleUpdateInfo(Module module, int lastTipDay);

/// <summary>Asks players to update the game, hears what support answers them, and asks whether failures may be reported.</summary>
public sealed partial class SupportMgr : Singleton<SupportMgr>
{
    const int OnceADay = 1, EachTime = 2, Forced = 3, NotAsked = -1, Refused = 0, Allowed = 1;

    /// <summary>Answers that the player hasn't read.</summary>
    public int feedBackRed;

    /// <summary>What the lobby says about newer versions, from its last answer on.</summary>
    public readonly CacheVersionInfo versionInfos = new();
    readonly CacheModuleUpdateInfo cacheModuleInfo = new();

    // --- Newer versions

    /// <summary>What was said about them last time.</summary>
    public void LoadCache()
    {
        cacheModuleInfo.Reload();
        versionInfos.Reload();
    }

    public void ReqVersionConfig() => QueryVersion().Forget("asking for newer versions");

    async Task QueryVersion()
    {
        try { versionInfos.Value = (await LobbyApi.GetVersionCfg().ToTask()).result; }
        catch (LobbyFailure failure)
        {
            Debug.Log($"QueryVersion Error:{failure.Message}");
            return;
        }
        if (MainNavBar.Instance != null && CanAsk && !IsAsking) CheckModuleUpdate(Module.MODULE_ALL, null);
    }

    VersionInfo? Newer(Module module)
    {
        // Asked with every click.
        foreach (var info in versionInfos.Value)
            if (info.module == module && IsNewer(info.version, GameDefine.InsideVersion)) return info;
        return null;
    }

    /// <summary>Part by part, and a missing one is 0. What is no version is never newer: it may be a must.</summary>
    public static bool IsNewer(string version, string than)
    {
        var (parts, others) = (PartsOf(version), PartsOf(than));
        for (var i = 0; i < parts.Length; i++)
            if (parts[i].CompareTo(others.ElementAtOrDefault(i)) is not 0 and var order) return order > 0;
        return false;
    }

    static int[] PartsOf(string version)
    {
        int[] parts = [.. version.Split('.').Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : -1)];
        if (Array.TrueForAll(parts, part => part >= 0)) return parts;
        Debug.LogError($"\"{version}\" is no version");
        return [];
    }

    /// <summary>Nobody is interrupted in a level.</summary>
    static bool CanAsk => UIManager.Instance != null && !SceneLoadManager.Instance.IsInside();

    static bool IsAsking => UIManager.Instance?.ExistUI(UIDataDefine.TopAgainSureUI) == true;

    /// <summary>Goes on when nothing is to be said about an update, else after the player has read it; never while the update is a must.</summary>
    public void CheckModuleUpdate(Module module, Action? continuation)
    {
        var newer = Newer(module);
        // A level that nobody knows is no notice: 0 is what the lobby sends by default, and every button waits for this answer.
        switch (newer?.tipLevel)
        {
            case Forced:
                if (!IsAsking) ShowForcedUpdate(newer);
                break;
            case EachTime when CanAsk:
            case OnceADay when CanAsk && IsFirstToday(module):
                ShowUpdate(newer, continuation);
                break;
            default:
                continuation?.Invoke();
                break;
        }
    }

    bool IsFirstToday(Module module)
    {
        var (told, today) = (cacheModuleInfo.Value, World.Current.Clock.LocalNow.Day);
        if (told.Exists(info => info.module == module && info.lastTipDay == today)) return false;
        told.RemoveAll(info => info.module == module);
        told.Add(new(module, today));
        cacheModuleInfo.Save();
        return true;
    }

    static void ShowUpdate(VersionInfo newer, Action? continuation) => Tell(newer, new()
    {
        heading = Text("update_head"), content = Text("update_content1", newer), middle = Text("account_continue"), action = _ => continuation?.Invoke(),
    });

    static void ShowForcedUpdate(VersionInfo newer) => Tell(newer, new()
    {
        heading = Text("update_force_head", newer), content = Text("update_force_tip"), middle = Text("update_force_update"), notBtnCloseSelf = true,
        action = isWanted =>
        {
            if (isWanted && !OSUtils.OpenStorePage()) UIManager.Instance!.ShowToastForKey("no_store", ToastPos.Top);
        },
    });

    static void Tell(VersionInfo newer, AgainSureData notice)
    {
        (notice.title, notice.isOneBtn, notice.picture) = (Text("update_title", newer), true, "parts-player/plate-kiln");
        UIManager.Instance?.ShowUIForms(UIDataDefine.TopAgainSureUI, SValue.FromObject(notice));
    }

    /// <summary>Players know a version by its first two parts.</summary>
    static string Text(string key, VersionInfo? newer = null) =>
        LangMgr.Instance.GetUIText(key, newer == null ? null : [string.Join('.', newer.version.Split('.').Take(2))]);

    // --- Reports of failures

    public void CheckCrashReportAllowed() => AskForReports().Forget("asking whether failures may be reported");

    /// <summary>Until the lobby has answered once.</summary>
    static async Task AskForReports()
    {
        if (PlayerPrefsUtils.GetInt(PPDefine.int_CrashReport, NotAsked) != NotAsked) return;
        bool isAllowed;
        try { isAllowed = (await LobbyApi.GetCrashReportAllowed().ToTask()).result; }
        catch (LobbyFailure failure)
        {
            Debug.Log($"CheckCrashReportAllowed: {failure.Message}");
            return;
        }
        PlayerPrefsUtils.SetInt(PPDefine.int_CrashReport, isAllowed ? Allowed : Refused);
        PlayerPrefsUtils.Save();
        if (!isAllowed) return;
        CrashReportUtils.Instance.Init();
        CrashReportUtils.Instance.SetUserId(UserMgr.Instance.UserId.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class CacheVersionInfo : CacheWithKey<List<VersionInfo>>
    {
        protected override string RawKey => PPDefine.VersionInfo;
        protected override string DefaultJson => "[]";
    }

    sealed class CacheModuleUpdateInfo : CacheWithKey<List<ModuleUpdateInfo>>
    {
        protected override string RawKey => PPDefine.ModuleUpdateInfo;
        protected override string DefaultJson => "[]";
    }
}
