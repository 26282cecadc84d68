namespace WordSort.Config;

/// <summary>The tables that the lobby may change.</summary>
public sealed class ConfigMgr : Singleton<ConfigMgr>
{
    protected override void OnInitialize() => Unavailable.Note("live tables");
}
