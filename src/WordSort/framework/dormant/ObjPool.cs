/*
 * Keeps scene objects for reuse in one dictionary of pools by key, reached through a PerWorld
 * holder. CreatePool has to run before a key is of use: until then Get gives null and Recycle does
 * nothing. Get takes the oldest parked object or copies the template, and Recycle switches the
 * object off and parks it again.
 */
using Engine;

namespace WordSort;

/// <summary>Scene objects for reuse, each kind copied from one template.</summary>
public static class ObjPool
{
    static readonly PerWorld<Dictionary<string, PoolData>> pools = new(() => []);

    public static bool HasPool(string key) => pools.Value.ContainsKey(key);

    /// <summary>
    /// Replaces a pool that the key already has and leaves that pool's objects as they are, so ask
    /// HasPool first, as ObjPoolMgr.Preload does.
    /// </summary>
    public static void CreatePool(string key, SceneObject? template, bool destroyTemplate) =>
        pools.Value[key] = new PoolData(template, destroyTemplate);

    public static SceneObject? Get(string key) => pools.Value.GetValueOrDefault(key)?.Get();

    public static void Recycle(string key, SceneObject item) => pools.Value.GetValueOrDefault(key)?.Recycle(item);

    public static void RemovePool(string key)
    {
        if (pools.Value.Remove(key, out var pool)) pool.DestroyAll();
    }

    public static void ClearAll()
    {
        foreach (var pool in pools.Value.Values) pool.DestroyAll();
        pools.Value.Clear();
    }
}

/// <summary>The parked objects of one kind, switched off.</summary>
public sealed class PoolData(SceneObject? template, bool destroyTemplate)
{
    readonly Queue<SceneObject> parked = new();
    SceneObject? template = template;

    /// <summary>Null when nothing is parked and there is no template.</summary>
    public SceneObject? Get()
    {
        SceneObject? item;
        // Whoever held one may have destroyed it.
        while (parked.TryDequeue(out item) && !item.Alive()) { }
        if (!item.Alive())
        {
            item = template.OrNull()?.Copy();
            // ObjPoolMgr.Despawn without a key takes the name as the key, so the copy's suffix
            // must go.
            if (item != null) item.Name = item.Name.Replace("(Clone)", "");
        }
        if (!item.Alive()) return null;
        item.ActiveSelf = true;
        return item;
    }

    public void Recycle(SceneObject item)
    {
        item.ActiveSelf = false;
        // An object queued twice would be handed to two users at once.
        if (!parked.Contains(item)) parked.Enqueue(item);
    }

    public void DestroyAll()
    {
        while (parked.TryDequeue(out var item)) item.Destroy();
        // Only parked objects and, if asked for, the template go; what was handed out stays with
        // its users.
        if (destroyTemplate) template?.Destroy();
        template = null;
    }
}
