using System.Runtime;
using Engine;

namespace WordSort;

/// <summary>The runtime lists what it had to compile while the game ran. Another thread readies it at the next start. Of a game in a single file it lists nothing.</summary>
public static class NeededCode
{
    const string List = "code-needed";

    public static void Ready(DataFolder data)
    {
        ProfileOptimization.SetProfileRoot(data.Root);
        ProfileOptimization.StartProfile(List);
        // It has been read, and is written again when the game ends. A damaged one may end the process: that must not happen at every start.
        try { File.Delete(data.PathOf(List)); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { Log.Exception(failure, "taking the list of needed code"); }
    }
}
