/*
 * Turns StartPrepare and StopPrepare into one flag, which stays true even after the last step has
 * run.
 */
namespace WordSort;

public static partial class SerializeUtils2
{
    /// <summary>Started, and not stopped since.</summary>
    public static bool IsPreparing
    {
        get => state.Value._cts != null;
        set
        {
            if (value) StartPrepare();
            else StopPrepare();
        }
    }
}
