using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Copies of one template for reuse, switched off while nobody has them.</summary>
public sealed class SimpleNodePool
{
    readonly List<SceneObject> nodePool = [];
    readonly int maxNode;
    SceneObject? template;

    /// <param name="maxNode">how many are kept at most</param>
    public SimpleNodePool(SceneObject? template, int maxNode = 500)
    {
        (this.template, this.maxNode) = (template, maxNode);
        if (template == null) Debug.LogError("对象池注册失败，obj不存在");
        else template.ActiveSelf = false;
    }

    public SimpleNodePool(string path, int maxNode = 500) : this(World.Current.Assets.Template(path)?.Build(), maxNode) { }

    public bool IsEmpty => nodePool.Count == 0;
    public int Count => nodePool.Count;

    public SceneObject? Get(SceneObject? parent)
    {
        nodePool.RemoveAll(idle => !idle.Alive());
        var node = nodePool.LastOrDefault();
        if (node == null) node = Create(parent);
        else
        {
            nodePool.Remove(node);
            node.SetParent(parent);
        }
        if (node == null) return null;
        (node.Box.Scale, node.Box.LocalPosition) = (Vector3.One, Vector3.Zero);
        node.ActiveSelf = true;
        return node;
    }

    public SceneObject? Create(SceneObject? parent) => GameInstantiate.Instantiate(template, parent);

    public void Recycle(SceneObject? node)
    {
        if (!node.Alive() || nodePool.Contains(node)) return;
        if (nodePool.Count >= maxNode)
        {
            node.Destroy();
            return;
        }
        node.ActiveSelf = false;
        nodePool.Add(node);
    }

    public void Prewarm(int count, SceneObject? parent)
    {
        for (var i = 0; i < count; i++) Recycle(Create(parent));
    }

    public void Clear(bool destroyTemplate)
    {
        foreach (var idle in nodePool) idle.OrNull()?.Destroy();
        nodePool.Clear();
        if (!destroyTemplate) return;
        template?.Destroy();
        template = null;
    }
}

/// <summary>Copies of any template, by its name.</summary>
public class MultiNodePool
{
    protected readonly Dictionary<string, SimpleNodePool> nodePool = [];

    /// <param name="path">of a template that comes with the game, unless one is given</param>
    public SceneObject? Get(SceneObject? template, string path, SceneObject? parent)
    {
        var name = template?.Name ?? EngineHelper.GetLastPathPart(path);
        if (!nodePool.TryGetValue(name, out var pool)) nodePool[name] = pool = template == null ? new(path) : new(template);
        return pool.Get(parent);
    }

    public void Recycle(SceneObject? node)
    {
        if (!node.Alive()) return;
        if (nodePool.TryGetValue(EngineHelper.StripCloneSuffix(node.Name), out var pool)) pool.Recycle(node);
        else node.Destroy();
    }
}

/// <summary>Named effects, parked below one root.</summary>
public sealed class EffectNodePool(SceneObject root) : MultiNodePool
{
    const int maxNode = 100;

    readonly HashSet<SceneObject> _allObj = [];

    /// <param name="count">how many are made now</param>
    public void Register(string path, string name, int count)
    {
        if (HasTemplate(name) || World.Current.Assets.Template(path)?.Build() is not { } template) return;
        template.Name = name;
        nodePool[name] = new SimpleNodePool(template, maxNode);
        nodePool[name].Prewarm(count, root);
    }

    public bool HasTemplate(string name) => nodePool.ContainsKey(name);
    public int IdleCount(string name) => nodePool.TryGetValue(name, out var pool) ? pool.Count : 0;

    public SceneObject? GetNode(string name, SceneObject? parent)
    {
        if (!nodePool.TryGetValue(name, out var pool) || pool.Get(parent) is not { } node) return null;
        _allObj.Add(node);
        return node;
    }

    public void ReturnNode(SceneObject? node)
    {
        if (!node.Alive()) return;
        _allObj.Remove(node);
        node.SetParent(root);
        Recycle(node);
    }

    public void ReturnAll()
    {
        foreach (var node in _allObj.ToArray()) ReturnNode(node);
        _allObj.Clear();
    }

    public void Clear()
    {
        foreach (var pool in nodePool.Values) pool.Clear(destroyTemplate: true);
        nodePool.Clear();
    }
}
