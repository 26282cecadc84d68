using System.Numerics;
using Engine;

namespace WordSort;

public static partial class EngineHelper
{
    const float countryHeight = 47.6f;

    public static T? FindChildComponent<T>(SceneObject parent, string path) where T : class
    {
        var found = parent.Find<T>(path);
        if (found == null) Debug.LogErrorFormat("找不到子物体:{0}, 或者找不到子物体组件:{1}！", path, typeof(T).Name);
        return found;
    }

    /// <summary>All flags stand equally high.</summary>
    public static float GetFlagScale(Sprite flag) => countryHeight / flag.Size.Height;

    public static void ForEachParticleSystem(SceneObject node, Action<Particles> action) => node.GetInChildren<Particles>().ForEach(action);

    /// <summary>Makes a text smaller that is wider than its box.</summary>
    public static void ScaleTextToFit(Text widget) => widget.Box.Scale = new Vector3(Overflows(widget) ? widget.Box.Width / PreferredWidth(widget) : 1);

    public static void AlignIfOverflow(Text widget, Anchor anchor)
    {
        if (Overflows(widget)) widget.Settings = widget.Settings with { Anchor = anchor };
    }

    /// <summary>Degrees of the way from one point to another, anticlockwise from the right.</summary>
    public static float GetAngle(Vector2 from, Vector2 to) => MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;

    static bool Overflows(Text widget) => PreferredWidth(widget) > widget.Box.Width;
    static float PreferredWidth(Text widget) => MeasureTextWidth(widget, widget.Content);
}
