using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Runs step routines for code that is no scene component.</summary>
public sealed partial class CoroutineMgr : MonoSingleton<CoroutineMgr>
{
    readonly List<Routine?> _coroutines = [];

    /// <returns>the routine's number, from 1 on; -1 when there is none</returns>
    public int Invoke(IEnumerator? enumerator)
    {
        if (enumerator == null)
        {
            Debuger.LogError("CoroutineMgr.Invoke() enumerator is null.");
            return -1;
        }
        _coroutines.Add(Run(enumerator));
        return _coroutines.Count;
    }
}
