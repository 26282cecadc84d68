using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>One object for each world, made at first use, so that nothing of an earlier game reaches a new one.</summary>
public sealed class PerWorld<T>(Func<T> make) where T : class
{
    readonly ConditionalWeakTable<World, T> made = [];

    public T Value => made.GetValue(World.Current, _ => make());
}
