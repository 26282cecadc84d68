namespace WordSort.Config;

/// <summary>The way to each table that the lobby may change.</summary>
public static class ConfigHub
{
    static readonly SystemConfigLoader system = new();

    public static SystemConfigLoader GetSystemConfigLoader() => system;
}

public sealed class SystemConfigLoader
{
    /// <summary>Null while there is no table.</summary>
    public SystemConfig? GetConfig() => null;
}

public sealed class SystemConfig
{
    /// <summary>Milliseconds between two rounds of uploads.</summary>
    public int uploadTime;
}
