namespace WordSort;

public enum EvnType { Fat = 1, Dev, Pro }

public enum KestLogLevel { Verbose = 1, Debug, Info, Warning, Error }

/// <summary>Settings of the maker's own tracking, filled when it starts.</summary>
public sealed class KestDefine
{
    static readonly PerWorld<KestDefine> current = new(() => new KestDefine());

    public static KestDefine Current => current.Value;

    public string AppId { get; set; } = "";
    public string AppKey { get; set; } = "";
    public string AppSecret { get; set; } = "";
    public string AppNameSpace { get; set; } = "";
    public string AppChannel { get; set; } = "";
    public string AppName { get; set; } = "";
    public string AppVersion { get; set; } = "";
    public string OSVersion { get; set; } = "";
    public string UniqueId { get; set; } = "";
    public string DeviceId { get; set; } = "";
    public string UUID { get; set; } = "0";
    public string UserId { get; set; } = "";
    public EvnType Env { get; set; } = EvnType.Fat;
    public bool IsLogable { get; set; }
    public string logPath { get; set; } = "";
    public KestLogLevel logLevel { get; set; } = KestLogLevel.Verbose;
}
