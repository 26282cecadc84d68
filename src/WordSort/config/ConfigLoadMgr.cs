using System.Collections;

namespace WordSort;

/// <summary>The tables that come with the game.</summary>
public sealed class ConfigLoadMgr : Singleton<ConfigLoadMgr>
{
    public void Init() => Unavailable.Note("built-in tables");

    /// <summary>Reads one table a frame.</summary>
    public IEnumerator LoadInsideConfigs()
    {
        yield break;
    }
}
