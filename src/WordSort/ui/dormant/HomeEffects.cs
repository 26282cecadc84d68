using Engine;

namespace WordSort;

public interface IHomeEffect { void Stop(bool atOnce); }

/// <summary>Effects of the home page for what the player has earned.</summary>
public sealed class HomeEffects : Component
{
    const string EffectRoot = "Prefabs/Effect/", EarningsMatch = "earningsMatch", EarningsIncrease = "earningsIncrease";

    readonly List<IHomeEffect> _effects = [];
    EffectNodePool? _pool;

    public void CreatePool()
    {
        _pool = new EffectNodePool(Owner);
        foreach (var name in (string[])[EarningsMatch, EarningsIncrease]) _pool.Register(EffectRoot + name, name, 1);
    }

    /// <summary>What lies over the popups has its place there.</summary>
    public SceneObject? GetParent(string name) => name.Contains(EarningsIncrease) ? UIManager.Instance.GetFixedPopupNode() : Owner;

    /// <summary>Null when there is no such effect.</summary>
    public SceneObject? Show(string name)
    {
        if (GetParent(name) is not { } parent || _pool?.GetNode(name, parent) is not { } node) return null;
        node.Box.Stretch();
        node.Box.Rotation = default;
        if (node.Get<IHomeEffect>() is { } effect) _effects.Add(effect);
        return node;
    }

    public void Hide(SceneObject node)
    {
        if (node.Get<IHomeEffect>() is { } effect) _effects.Remove(effect);
        _pool?.ReturnNode(node);
    }

    public void Stop()
    {
        for (var i = _effects.Count - 1; i >= 0; i--) _effects[i].Stop(true);
    }

    public void Clear()
    {
        _effects.Clear();
        _pool?.Clear();
    }

    protected override void Destroyed()
    {
        // Some have their place elsewhere.
        _pool?.ReturnAll();
        Clear();
        base.Destroyed();
    }
}
