namespace Engine;

/// <summary>A component that places or sizes boxes. Asked for the width first, then, when all widths stand, for the height.</summary>
public interface ILayout
{
    void Arrange(int axis);
}

/// <summary>A component that knows how large its box should be. -1 = no opinion.</summary>
public interface ILayoutSize
{
    float MinSize(int axis) => -1;
    float PreferredSize(int axis) => -1;
    float FlexibleSize(int axis) => -1;

    /// <summary>The highest priority with an opinion decides.</summary>
    int Priority => 0;
}

/// <summary>Brings layouts up to date once a frame, or at once where somebody needs the places now.</summary>
public sealed class Layouts
{
    readonly HashSet<SceneObject> marked = [];
    bool arranging;

    internal void Mark(SceneObject changed)
    {
        if (arranging || changed.Scene == null) return;
        // A layout may depend on those it stands in: the topmost of an unbroken chain is done, with all below it.
        SceneObject? top = null;
        for (var node = changed; node != null; node = node.Holder)
        {
            if (node.Layout != null) top = node;
            else if (node != changed) break;
        }
        if (top != null && marked.Add(top)) World.Current.Redraw();
    }

    internal void Update()
    {
        // Arranging may make texts or widgets change again; a layout that never settles must not hang the game.
        for (var round = 0; marked.Count > 0 && round < 4; round++)
        {
            var due = marked.ToArray();
            marked.Clear();
            foreach (var node in due)
                if (node.Alive() && node.Active) Rebuild(node);
        }
    }

    /// <summary>Arranges a box and all below it now; afterwards every place in it is right.</summary>
    public void Rebuild(SceneObject node)
    {
        if (arranging) return;
        arranging = true;
        try
        {
            Arrange(node, 0);
            Arrange(node, 1);
            marked.Remove(node);
        }
        catch (Exception failure) { Log.Exception(failure, $"Layout of {node.Path}"); }
        finally { arranging = false; }
    }

    static void Arrange(SceneObject node, int axis)
    {
        if (!node.ActiveSelf) return;
        if (node.Layout != null)
            foreach (var component in node.components)
                if (component is ILayout layout and Component { Enabled: true }) layout.Arrange(axis);
        foreach (var child in node.children) Arrange(child, axis);
    }

    public static float Min(SceneObject node, int axis) => Math.Max(0, Ask(node, axis, static (size, axis) => size.MinSize(axis)));

    public static float Preferred(SceneObject node, int axis) =>
        Math.Max(Min(node, axis), Ask(node, axis, static (size, axis) => size.PreferredSize(axis)));

    public static float Flexible(SceneObject node, int axis) => Math.Max(0, Ask(node, axis, static (size, axis) => size.FlexibleSize(axis)));

    static float Ask(SceneObject node, int axis, Func<ILayoutSize, int, float> question)
    {
        var (answer, priority) = (-1f, int.MinValue);
        foreach (var component in node.components)
        {
            if (component is not ILayoutSize size || !component.Enabled || size.Priority < priority) continue;
            var value = question(size, axis);
            if (value < 0) continue;
            answer = size.Priority > priority ? value : Math.Max(answer, value);
            priority = size.Priority;
        }
        return answer;
    }
}
