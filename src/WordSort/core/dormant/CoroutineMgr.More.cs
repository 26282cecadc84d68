namespace WordSort;

public sealed partial class CoroutineMgr
{
    /// <summary>True once for every number that was given out, also when its routine has ended by itself.</summary>
    public bool Stop(int id)
    {
        if (_coroutines.ElementAtOrDefault(id - 1) is not { } routine) return false;
        routine.Stop();
        _coroutines[id - 1] = null;
        return true;
    }
}
