/*
 * Shows on one small pool what happens to items released beyond its bound.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class PoolTests : IDisposable
{
    sealed class Item;

    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_pool_keeps_its_bound_and_one_more()
    {
        var pool = new ObjectPool<Item>(2);
        Item?[] items = [.. Enumerable.Range(0, 4).Select(_ => pool.Get())];
        Assert.Equal((4, 4), (pool.countAll, pool.countInUse));
        for (var i = 0; i < 4; i++) pool.Release(ref items[i]);
        // With a bound of 2 the third item is still kept and the fourth dropped. Dropping clears
        // the caller's reference; the kept ones stay set, and the last kept is handed out first.
        Assert.Equal(3, pool.countInPool);
        Assert.Equal([false, false, false, true], items.Select(item => item == null));
        Assert.Same(items[2], pool.Get());
    }
}
