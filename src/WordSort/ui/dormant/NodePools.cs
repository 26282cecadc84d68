/*
 * Keeps used copies of templates switched off, to hand them out again before new ones are made.
 * IdleNodes is the store below all three pools: Take gives back the copy parked last, Add parks
 * one or destroys it when the store is full. SimpleNodePool serves one template, MultiNodePool
 * files copies by name, and EffectNodePool wants its names registered first and remembers what is
 * out, so that ReturnAll can fetch it. In the last two a copy's name decides where it returns to,
 * so it must not be renamed while in use.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Copies that nobody needs now, switched off.</summary>
/// <param name="maxNode">a copy is let go of when more than so many are here</param>
sealed class IdleNodes(int maxNode)
{
    readonly List<SceneObject> nodes = [];

    public int Count => nodes.Count;

    /// <summary>The one that came last, or null.</summary>
    public SceneObject? Take(SceneObject? parent)
    {
        // Parked copies can be destroyed from elsewhere; they are dropped here first, so Count may
        // include them until the next Take.
        nodes.RemoveAll(idle => !idle.Alive());
        if (nodes.LastOrDefault() is not { } node) return null;
        nodes.Remove(node);
        node.SetParent(parent);
        // Still switched off: turning it on is left to the pool that asked.
        return node;
    }

    public void Add(SceneObject? node)
    {
        // A copy returned twice is parked once, or two users would be given the same one.
        if (!node.Alive() || nodes.Contains(node)) return;
        // Checked before adding: with maxNode 99, a copy that finds 99 here is kept, and one that
        // finds 100 is destroyed.
        if (nodes.Count > maxNode)
        {
            node.Destroy();
            return;
        }
        node.ActiveSelf = false;
        nodes.Add(node);
    }

    public void Clear()
    {
        foreach (var idle in nodes) idle.OrNull()?.Destroy();
        nodes.Clear();
    }
}

/// <summary>Copies of one template for reuse.</summary>
public sealed class SimpleNodePool
{
    const string Failed = "对象池注册失败，";

    readonly IdleNodes nodePool;
    SceneObject? template;

    public SimpleNodePool(SceneObject? template, int maxNode = 500)
    {
        (this.template, nodePool) = (template, new(maxNode));
        // A missing template is only logged; the pool exists, but each Get logs again and returns
        // null.
        if (template == null) Debug.LogError(Failed + "obj不存在");
        else template.ActiveSelf = false;
    }

    public SimpleNodePool(string path, int maxNode = 500)
    {
        (template, nodePool) = (World.Current.Assets.Template(path)?.Build(), new(maxNode));
        if (template == null) Debug.LogError($"{Failed}objPath不存在，objPath：{path}");
    }

    public bool IsEmpty => nodePool.Count == 0;
    public int Count => nodePool.Count;

    public SceneObject? Get(SceneObject? parent)
    {
        if (template == null)
        {
            Debug.LogError("对象池模板对象不存在");
            return null;
        }
        // An idle copy goes before a new one. Only scale and place are reset, so whatever else a
        // user changes comes back with the copy.
        if ((nodePool.Take(parent) ?? Create(parent)) is not { } node) return null;
        (node.Box.Scale, node.Box.LocalPosition) = (Vector3.One, Vector3.Zero);
        node.ActiveSelf = true;
        return node;
    }

    public SceneObject? Create(SceneObject? parent) => GameInstantiate.Instantiate(template, parent);

    public void Recycle(SceneObject? node) => nodePool.Add(node);

    public void Prewarm(int count, SceneObject? parent)
    {
        // Create and not Get, which would take out the copy parked a moment ago: a count of 3
        // would then leave one idle copy instead of three.
        for (var i = 0; i < count; i++) Recycle(Create(parent));
    }

    public void Clear(bool destroyTemplate)
    {
        nodePool.Clear();
        if (!destroyTemplate) return;
        // After this Get returns null for good; copies in use are not touched.
        template?.Destroy();
        template = null;
    }
}

/// <summary>Copies of any template, by its name.</summary>
public sealed class MultiNodePool
{
    const int maxNode = 500;

    readonly Dictionary<string, IdleNodes> nodePool = [];

    /// <param name="path">of a template that comes with the game, unless one is given</param>
    public SceneObject? Get(SceneObject? template, string path, SceneObject? parent)
    {
        // This key must match the name that Recycle reads from the copy; that is why Create names
        // what it builds from a path by the last part of it.
        var name = template?.Name ?? EngineHelper.GetLastPathPart(path);
        var node = nodePool.GetValueOrDefault(name)?.Take(parent) ?? Create(template, path, parent);
        // Scale and place stay as they are, unlike in the other two pools.
        node?.ActiveSelf = true;
        return node;
    }

    public static SceneObject? Create(SceneObject? template, string path, SceneObject? parent)
    {
        if (template != null) return GameInstantiate.Instantiate(template, parent);
        if (World.Current.Assets.Template(path)?.Build() is not { } made) return null;
        made.Name = EngineHelper.GetLastPathPart(path);
        made.SetParent(parent);
        return made;
    }

    public void Recycle(SceneObject? node)
    {
        if (!node.Alive()) return;
        var name = EngineHelper.StripCloneSuffix(node.Name);
        // The store for a name is made at the first return; until then Get simply creates.
        if (!nodePool.TryGetValue(name, out var idle)) nodePool[name] = idle = new(maxNode);
        idle.Add(node);
    }
}

/// <summary>Named effects, parked below one root.</summary>
public sealed class EffectNodePool(SceneObject root)
{
    /// <summary>One more than that is still kept.</summary>
    const int maxNode = 99;

    static readonly Vector3 outOfSight = new(-9999, 0, 0);

    readonly Dictionary<string, SceneObject> nodePoolPfb = [];
    readonly Dictionary<string, IdleNodes> nodePool = [];
    /// <summary>
    /// Copies that GetNode gave out and that haven't come back. Those from CreateNode are not
    /// noted, so ReturnAll doesn't reach them.
    /// </summary>
    readonly HashSet<SceneObject> _allObj = [];

    /// <param name="count">how many are made now</param>
    /// <param name="active">its copies are switched on although nobody asks for that</param>
    public void Register(string path, string name, int count, bool active = false)
    {
        // A second call for a known name changes nothing and makes no copies. If the template
        // can't be found, the name stays unknown.
        if (HasTemplate(name) || World.Current.Assets.Template(path)?.Build() is not { } template) return;
        (template.Name, template.ActiveSelf) = (name, active);
        (nodePoolPfb[name], nodePool[name]) = (template, new(maxNode));
        // Must follow the two entries above, as CreateNode looks the template up by name.
        Prewarm(name, count);
    }

    public bool HasTemplate(string name) => nodePoolPfb.ContainsKey(name);
    public int IdleCount(string name) => nodePool.GetValueOrDefault(name)?.Count ?? 0;

    public SceneObject? CreateNode(string name) => nodePoolPfb.TryGetValue(name, out var template) ? Create(template) : null;

    SceneObject? Create(SceneObject template)
    {
        var copy = GameInstantiate.Instantiate(template, root);
        // ReturnNode looks for the store by exactly this name.
        copy?.Name = template.Name;
        return copy;
    }

    public void Prewarm(string name, int count)
    {
        for (var i = 0; i < count; i++) ReturnNode(CreateNode(name), force: true);
    }

    /// <summary>Copies any template, one in a frame; those that have no name here are let go of again.</summary>
    public async Task<IReadOnlyList<SceneObject>> PrewarmAsync(SceneObject template, int count)
    {
        var made = new List<SceneObject>();
        // The root is checked again after each wait, as it may be destroyed meanwhile; the list
        // then has fewer than count.
        while (made.Count < count && root.Alive() && Create(template) is { } copy)
        {
            made.Add(copy);
            ReturnNode(copy);
            await Task.Yield();
        }
        return made;
    }

    public SceneObject? GetNode(string name, SceneObject? parent, bool activate = true)
    {
        // An unknown name gives null without a log entry; the error below is for a known name
        // whose copy couldn't be made.
        if (!nodePool.TryGetValue(name, out var idle)) return null;
        var node = idle.Take(parent);
        if (node == null)
        {
            node = CreateNode(name);
            node?.SetParent(parent);
        }
        if (node == null)
        {
            Debug.LogError("===c name=" + name);
            return null;
        }
        _allObj.Add(node);
        (node.Box.Scale, node.Box.LocalPosition) = (Vector3.One, Vector3.Zero);
        // The active flag of Register lives on as the template's own switch, and outweighs
        // activate = false.
        node.ActiveSelf = activate || nodePoolPfb.GetValueOrDefault(name) is { ActiveSelf: true };
        return node;
    }

    /// <param name="force">keep it also when nothing of its name was made ready</param>
    public void ReturnNode(SceneObject? node, bool force = false)
    {
        if (!node.Alive()) return;
        _allObj.Remove(node);
        var idle = nodePool.GetValueOrDefault(node.Name);
        // Without a root nothing is kept, not even with force; an unknown name is kept only with
        // force, which opens a store for it.
        if (!root.Alive() || idle == null && !force)
        {
            node.Destroy();
            return;
        }
        if (idle == null) nodePool[node.Name] = idle = new(maxNode);
        if (node.Parent != root) node.SetParent(root);
        idle.Add(node);
    }

    /// <param name="hide">off: they play on, out of sight</param>
    public void ReturnAll(bool hide = true)
    {
        // Runs over a copy, since ReturnNode takes each one out of the set meanwhile.
        foreach (var node in _allObj.ToArray())
        {
            ReturnNode(node);
            // The copy is parked already and can be taken at any time; GetNode then puts it back
            // in place. One that found its store full is destroyed and skipped.
            if (!hide && node.Alive()) (node.Box.WorldPosition, node.ActiveSelf) = (outOfSight, true);
        }
        _allObj.Clear();
    }

    public void Clear()
    {
        // Copies still in use are left alone, but their names are gone, so ReturnNode destroys
        // them later unless forced.
        foreach (var idle in nodePool.Values) idle.Clear();
        foreach (var template in nodePoolPfb.Values) template.Destroy();
        nodePool.Clear();
        nodePoolPfb.Clear();
    }

    /// <summary>Forgets all names, with their copies.</summary>
    public void ClearMaps() => Clear();
}
