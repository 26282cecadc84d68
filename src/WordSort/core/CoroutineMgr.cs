using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Runs step routines for code that is no scene component, and ends them by their number.</summary>
public sealed class CoroutineMgr : MonoSingleton<CoroutineMgr>
{
    readonly Dictionary<int, Routine> _coroutines = [];
    int _nextId;

    /// <returns>the routine's number, from 1 on; -1 when there is none</returns>
    public int Invoke(IEnumerator? enumerator)
    {
        if (enumerator == null)
        {
            Debuger.LogError("CoroutineMgr.Invoke() enumerator is null.");
            return -1;
        }
        // The first step runs in here and may start others.
        var routine = Run(enumerator);
        do _nextId = _nextId == int.MaxValue ? 1 : _nextId + 1;
        while (_coroutines.ContainsKey(_nextId));
        _coroutines[_nextId] = routine;
        return _nextId;
    }

    /// <summary>True once for every number that was given out, also when its routine has ended by itself.</summary>
    public bool Stop(int id)
    {
        if (!_coroutines.Remove(id, out var routine)) return false;
        routine.Stop();
        return true;
    }

    protected override void Destroyed()
    {
        StopRoutines();
        _coroutines.Clear();
        _nextId = 0;
        base.Destroyed();
    }
}
