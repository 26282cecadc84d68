using System.Collections;

namespace Engine;

/// <summary>Copies an object with all below it as it is now: every public field and property of its components.</summary>
static class ObjectCopier
{
    public static SceneObject Copy(SceneObject source)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(source, null, copies);
        copy.Name += "(Clone)";
        foreach (var (from, to) in copies)
            if (from is Component) CopyValues(from, to, copies);
        return copy;
    }

    static SceneObject CopyTree(SceneObject from, SceneObject? parent, Dictionary<object, object> copies)
    {
        var to = new SceneObject(from.Name) { Tag = from.Tag, Layer = from.Layer };
        if (parent != null) to.Attach(parent, keepWorld: false);
        (copies[from], copies[from.Box]) = (to, to.Box);
        to.ActiveSelf = from.ActiveSelf;
        to.Box.CopyFrom(from.Box);
        foreach (var component in from.components) copies[component] = to.Add(component.GetType());
        foreach (var child in from.children) CopyTree(child, to, copies);
        return to;
    }

    static void CopyValues(object from, object to, Dictionary<object, object> copies)
    {
        foreach (var member in Member.Of(from.GetType()))
        {
            if (typeof(Delegate).IsAssignableFrom(member.Type)) continue;
            var value = member.Get(from);
            // A list belongs to one object; what it holds is shared, unless it was copied with the tree.
            if (value is IList list && ValueReader.ElementType(member.Type) is { } element)
                value = ValueReader.ToList(member.Type, element, [.. list.Cast<object?>().Select(Mapped)]);
            else if (value is Material material) value = material.Copy();
            member.Set(to, Mapped(value));
        }

        object? Mapped(object? value) => value != null && copies.TryGetValue(value, out var copied) ? copied : value;
    }
}
