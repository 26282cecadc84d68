/*
 * Checks the life of singleton managers and the numbers by which CoroutineMgr stops its routines.
 */
using System.Collections;

namespace WordSort.Tests;

public sealed partial class ManagerTests
{
    sealed class Let : Singleton<Let>
    {
        /// <summary>
        /// Counts the calls of Release, so that the one made by Remove shows beside the direct one.
        /// </summary>
        public int Released;

        public override void Release() => Released++;
    }

    [Fact]
    public void A_released_manager_stays_and_a_removed_one_comes_anew()
    {
        var manager = Let.Instance;
        manager.Release();
        Assert.Same(manager, Let.Instance);
        MainContext.Remove<Let>();
        Assert.Equal(2, manager.Released);
        Assert.NotSame(manager, Let.Instance);
    }

    [Fact]
    public void Step_routines_are_stopped_by_their_number()
    {
        var steps = 0;
        IEnumerator Count()
        {
            // The first run reaches the yield before anything is counted, and each later one adds
            // 1, so steps tells how often the routine was resumed.
            for (; ; steps++) yield return null;
        }
        IEnumerator End()
        {
            yield break;
        }

        CoroutineMgr.Instance.Invoke(Count());
        CoroutineMgr.Instance.Invoke(End());
        game.Step(3);
        // The routines have the numbers 1 and 2 in the order they were started. Stopping 1 works
        // once; 2 is still accepted although its routine has ended; 3 and -5 were not given out.
        Assert.Equal([true, false, true, false, false], new[] { 1, 1, 2, 3, -5 }.Select(CoroutineMgr.Instance.Stop));
        game.Step(3);
        Assert.Equal(3, steps);
    }
}
