using Engine;

namespace WordSort;

/// <summary>Pools by their name.</summary>
public static class GameObjectPoolMgr
{
    static readonly PerWorld<Dictionary<string, GameObjectPool>> pools = new(() => []);

    public static GameObjectPool GetPool(string name)
    {
        if (!pools.Value.TryGetValue(name, out var pool)) pools.Value[name] = pool = new GameObjectPool();
        return pool;
    }

    public static void Clear()
    {
        foreach (var pool in pools.Value.Values) pool.Clear();
        pools.Value.Clear();
    }
}

/// <summary>Copies of one template. The inactive ones are free; whoever takes one switches it on, and off when it comes back.</summary>
public sealed class GameObjectPool : ListBase<SceneObject>
{
    const string RootName = "GameObjectPool";

    SceneObject? origin, root;

    /// <summary>Goes with its scene, and all pooled objects with it.</summary>
    public SceneObject GetRoot() => root = root.OrNull() ?? World.Current.Find(RootName) ?? SceneObject.Create(RootName);

    public void SetOrigin(SceneObject? template) => origin = template;

    /// <summary>Null when there is no template, or its copying fails.</summary>
    public SceneObject? Get()
    {
        list.RemoveAll(pooled => !pooled.Alive());
        if (list.Find(pooled => !pooled.ActiveSelf) is { } free) return free;
        if (origin == null || GameInstantiate.Instantiate(origin, GetRoot()) is not { } copy) return null;
        Add(copy);
        return copy;
    }

    public void Put(SceneObject item)
    {
        item.SetParent(GetRoot());
        if (!list.Contains(item)) Add(item);
    }

    public override void Clear()
    {
        for (var i = list.Count - 1; i >= 0; i--) list[i].OrNull()?.Destroy();
        base.Clear();
    }
}
