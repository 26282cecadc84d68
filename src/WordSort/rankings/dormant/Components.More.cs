/*
 * Looks up, lists and forgets components held by key; forgetting one leaves the component itself
 * undestroyed, unless Remove is told to destroy it and it is still alive.
 */
using Engine;

namespace WordSort;

public sealed partial class Components<TKey>
{
    public bool ContainsKey(TKey key) => m_Components.ContainsKey(key);
    public IReadOnlyCollection<Component> GetAll() => m_Components.Values;

    /// <param name="destroy">the component too</param>
    public void Remove(TKey key, bool destroy = false)
    {
        if (m_Components.Remove(key, out var part) && destroy && part.Alive()) part.Destroy();
    }

    public void Clear() => m_Components.Clear();
}
