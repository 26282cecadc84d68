using Engine;

namespace WordSort;

/// <summary>The kinds of servers, as the tracking counts them.</summary>
public enum EvnType { Fat = 1, Dev, Pro }

public static class ChannelType
{
    public const string GooglePlay = "GooglePlay";
}

/// <summary>What the game's own tracking is set up with.</summary>
public static partial class KestDefine
{
    public const string AppNameSpace = "Word", AppName = "Word";
    public const string AppVersion = GameDefine.InsideVersion;
    public const string AppChannel = ChannelType.GooglePlay;

    public static string AppId => App.Id;

    public static string DeviceId => LoginMgr.Instance.deviceId;
    public static string UUID => DeviceId;

    /// <summary>Of the account that is known here, signed in or not; "0" without one.</summary>
    public static string UserId => LoginMgr.Instance.LoginInfo.Value.userId.ToString();

    public static string OSVersion => World.Current.Device.Info.OperatingSystem;

    public static EvnType Env => GameDefine.VersionType switch
    {
        VersionType.TEST => EvnType.Fat,
        VersionType.DEV => EvnType.Dev,
        _ => EvnType.Pro,
    };

    static (string Id, string Secret) App => Env == EvnType.Pro ? ServiceSettings.Current.ReleaseTracking : ServiceSettings.Current.TestTracking;
}
