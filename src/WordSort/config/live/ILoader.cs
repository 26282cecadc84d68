using System.Collections;

namespace WordSort;

/// <summary>One table that the lobby may change, whatever is in it.</summary>
public interface ILoader
{
    /// <summary>The number under which the lobby publishes the table.</summary>
    int GetFileType();

    /// <param name="version">of the copy that the device holds; 0 = only the built-in one</param>
    void Initialize(long version);

    /// <summary>A step routine that reads the table on a worker, and ends when it can be used or when there is none.</summary>
    IEnumerator Load();

    /// <summary>For who can't wait: afterwards the table is there, or there is none.</summary>
    void EnsureLoaded();

    /// <summary>Fetches the published table when the device holds another one.</summary>
    void CheckConfig(long newVersion, long localVersion);
}
