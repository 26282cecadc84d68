/*
 * Puts placement on top of ObjPool: Spawn makes sure that the key has a pool, takes an object from
 * it and sets its parent, position, scale and rotation. Despawn resets these, moves the object
 * below the root given to Init and parks it. PoolObjDelayRecycle does the same for its own object
 * after a wait.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Hands out pooled scene objects and parks those that come back below one root.</summary>
public sealed class ObjPoolMgr : Singleton<ObjPoolMgr>
{
    SceneObject? root;

    public void Init(SceneObject parkedBelow) => root = parkedBelow;

    /// <summary>The key is the path of a built-in template. False when there is none.</summary>
    public bool Preload(string key)
    {
        if (ObjPool.HasPool(key)) return true;
        if (World.Current.Assets.Template(key) is not { } template) return false;
        Preload(key, template.Build());
        return true;
    }

    public void Preload(string key, SceneObject template)
    {
        // The first template for a key wins. The pool doesn't own it, so removing the pool leaves
        // the template alive.
        if (!ObjPool.HasPool(key)) ObjPool.CreatePool(key, template, destroyTemplate: false);
    }

    public SceneObject? Spawn(string key, SceneObject? parent = null, Vector3 position = default, float scale = 1)
    {
        if (!Preload(key)) return null;
        var item = ObjPool.Get(key);
        // Without a parent the object goes below the root, where the parked ones are.
        if (item != null) Place(item, parent ?? root, position, scale);
        return item;
    }

    public void Despawn(SceneObject? item)
    {
        // Works for objects whose name is still the key of their pool; otherwise pass the key.
        if (item.Alive()) Despawn(item.Name, item);
    }

    public void Despawn(string key, SceneObject? item)
    {
        if (!item.Alive()) return;
        Place(item, root, Vector3.Zero, 1);
        ObjPool.Recycle(key, item);
    }

    public void RemovePool(string key) => ObjPool.RemovePool(key);
    public void ClearAll() => ObjPool.ClearAll();

    static void Place(SceneObject item, SceneObject? parent, Vector3 position, float scale)
    {
        item.SetParent(parent.OrNull());
        item.Box.LocalPosition = position;
        item.Box.Scale = new Vector3(scale);
        item.Box.Rotation = Vector3.Zero;
    }
}

/// <summary>Gives its object back to the pool after a time.</summary>
public sealed class PoolObjDelayRecycle : Component
{
    public void Init(float seconds)
    {
        // A second Init restarts the wait; two routines would give the object back twice.
        StopRoutines();
        Run(Recycle(seconds));
    }

    IEnumerator Recycle(float seconds)
    {
        yield return Wait.Seconds(seconds);
        var item = Owner;
        // The component goes before its object is parked, so the next user doesn't get an old
        // timer with it. The owner is read first, while the component still has one.
        Destroy();
        ObjPoolMgr.Instance.Despawn(item);
    }
}
