namespace WordSort.Config;

/// <summary>The tables that the lobby may change.</summary>
public sealed class ConfigMgr : Singleton<ConfigMgr>
{
    /// <summary>How many of them are read, from 0 to 1.</summary>
    public float LoadedPart => 1;

    protected override void OnInitialize() => Unavailable.Note("live tables");
}
