using Engine;

namespace WordSort;

/// <summary>Parts of a template by what they are for, found once by their path. What a template lacks has no key.</summary>
public sealed partial class Components<TKey> where TKey : struct, Enum
{
    /// <summary>The root itself.</summary>
    public const string Empty = "";

    readonly Dictionary<TKey, Component> m_Components = [];

    /// <returns>null when there is no such part, also when adding is asked</returns>
    public T? GetOrAdd<T>(SceneObject? root, TKey key, string path = Empty, bool add = false) where T : Component, new()
    {
        if ((path == Empty ? root : root?.Find(path)) is not { } part) return null;
        var found = part.Get<T>() ?? (add ? part.Add<T>() : null);
        if (found != null) m_Components[key] = found;
        return found;
    }

    /// <summary>Null also when another kind of component has the key.</summary>
    public T? Get<T>(TKey key) where T : Component => m_Components.GetValueOrDefault(key) as T;

    /// <summary>It is there, and has not been destroyed.</summary>
    public bool Has(TKey key) => m_Components.GetValueOrDefault(key).Alive();

    public SceneObject? GetSceneObject(TKey key) => Has(key) ? m_Components[key].Owner : null;
}
