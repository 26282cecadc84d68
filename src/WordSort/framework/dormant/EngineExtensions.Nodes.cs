using System.Numerics;
using Engine;

namespace WordSort;

public static partial class EngineExtensions
{
    /// <summary>The child at a path, when it has such a component.</summary>
    public static SceneObject? FindObjectWith<T>(this SceneObject node, string path) where T : Component => node.Find<T>(path)?.Owner;

    public static SceneObject SetLayerDeep(this SceneObject node, int layer, bool recursive = true)
    {
        node.Layer = layer;
        if (recursive)
            foreach (var child in node.Children) child.SetLayerDeep(layer);
        return node;
    }

    /// <summary>Its size, or what its layout would like it to be while it has none.</summary>
    public static Vector2 GetLayoutSize(this Box box) =>
        box.Size != Vector2.Zero ? box.Size : new Vector2(Layouts.Preferred(box.Owner, 0), Layouts.Preferred(box.Owner, 1));

    /// <summary>A placeholder "{1}" that takes at least as much room as a text; a text that is narrower stays.</summary>
    public static string PadToWidth(this Text widget, string text)
    {
        var (width, padded) = (EngineHelper.MeasureTextWidth(widget, text), "{1}");
        if (width < EngineHelper.MeasureTextWidth(widget, padded)) return text;
        while (EngineHelper.MeasureTextWidth(widget, padded) < width) padded += "1";
        return padded + "1";
    }

    /// <summary>Letters are joined and ordered where a text is drawn.</summary>
    public static void SetRtlText(this Text widget, string? text) => widget.Content = text ?? "";
}
