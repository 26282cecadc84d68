/*
 * Checks the pools for plain objects and for scene objects. The plain ones are tested for their
 * size limit and for a second release of the same item. ObjPoolMgr parks returned scene objects,
 * switched off, under the parent given to Init and moves them to a new parent on Spawn; the
 * headless game supplies the clock for delayed returns and the list of logged errors.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed class PoolTests : IDisposable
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
        // With a bound of 2 the first three releases find 0, 1 and 2 items and are kept; the
        // fourth finds 3 and is dropped.
        for (var i = 0; i < 4; i++) pool.Release(ref items[i]);
        Assert.Equal(3, pool.countInPool);
        // Release clears the caller's variable just for the dropped item; kept ones can still be
        // reached through the old variable.
        Assert.Equal([false, false, false, true], items.Select(item => item == null));
        // The item kept last comes out first.
        Assert.Same(items[2], pool.Get());
    }

    [Fact]
    public void What_is_released_twice_is_never_handed_out_twice()
    {
        var pool = new ObjectPool<Item>();
        Item? first = pool.Get(), second = pool.Get();
        pool.Release(ref first);
        pool.Release(ref second);
        // The variable still points to the item after its first release, so this is a true double
        // release. It is logged and not stored, and the third Get below has to make a new item.
        pool.Release(ref first);
        Assert.Contains("already released", Assert.Single(game.Errors));
        Assert.Equal(3, new[] { pool.Get(), pool.Get(), pool.Get() }.Distinct().Count());

        var typed = new ObjectTypesPool<Item>();
        Item? item = typed.Take<Item>(), again = item;
        Assert.True(typed.Return(ref item));
        // The second return is refused, but the variable is cleared all the same.
        Assert.False(typed.Return(ref again));
        Assert.Null(again);
        Assert.NotSame(typed.Take<Item>(), typed.Take<Item>());
    }

    [Fact]
    public void Scene_objects_come_back_from_the_pool_at_their_new_place()
    {
        var parent = SceneObject.Create("parent");
        ObjPoolMgr.Instance.Init(SceneObject.Create("parked"));
        ObjPoolMgr.Instance.Preload("star", new SceneObject("star(Clone)"));

        var star = ObjPoolMgr.Instance.Spawn("star", parent, new Vector3(10, 20, 0), 2)!;
        Assert.Equal(("parent/star", new Vector3(10, 20, 0), new Vector3(2)), (star.Path, star.Box.LocalPosition, star.Box.Scale));
        // The delayed return comes after half a second, well within the one second run below.
        star.Add<PoolObjDelayRecycle>().Init(0.5f);
        game.Run(1);
        Assert.Equal(("parked/star", false), (star.Path, star.Active));
        Assert.Same(star, ObjPoolMgr.Instance.Spawn("star", parent));
        Assert.True(star.Active);
        Assert.Null(ObjPoolMgr.Instance.Spawn("no such template"));

        // One that is destroyed while it is parked is passed over.
        ObjPoolMgr.Instance.Despawn(star);
        star.Destroy();
        var next = ObjPoolMgr.Instance.Spawn("star", parent)!;
        Assert.True(next.Alive() && next.Active);

        // With this component the children go back to the pool when their parent is destroyed,
        // instead of ending with it.
        parent.Add<DestroyAutoRecycleChildren>();
        parent.Destroy();
        game.Step();
        Assert.Equal(("parked/star", false), (next.Path, next.Active));
    }
}
