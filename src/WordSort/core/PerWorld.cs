using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>One object for each world, made at first use, so that nothing of an earlier game reaches a new one.</summary>
public sealed class PerWorld<T>(Func<T> make) where T : class
{
    readonly ConditionalWeakTable<World, T> made = [];

    // Kept, for it is handed over at each look at the value, many times a frame.
    readonly ConditionalWeakTable<World, T>.CreateValueCallback create = _ => make();

    public T Value => made.GetValue(World.Current, create);
}

/// <summary>A reference for each world to something of its scenes; null at first, and again once that is destroyed.</summary>
public sealed class PerWorldReference<T> where T : EngineObject
{
    readonly PerWorld<StrongBox<T?>> kept = new(() => new StrongBox<T?>());

    public T? Value { get => kept.Value.Value.OrNull(); set => kept.Value.Value = value; }
}
