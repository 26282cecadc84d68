using Engine;

namespace WordSort;

public enum KestLogLevel { Verbose = 1, Debug, Info, Warning, Error }

public static partial class KestDefine
{
    public const string AppKey = "Word";
    public const KestLogLevel logLevel = KestLogLevel.Verbose;

    /// <summary>Proves to a server of the tracking who sends. No file holds it.</summary>
    public static string AppSecret => App.Secret;

    public static string UniqueId => DeviceId;
    public static bool IsLogable => GameDefine.LogEnabled;
    public static string logPath => World.Current.Data.Root;
}
