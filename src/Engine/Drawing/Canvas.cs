using System.Numerics;

namespace Engine;

/// <summary>
/// The top of a drawn tree. One without another canvas above it fills the screen; one further below draws with its surroundings
/// unless it overrides their order.
/// </summary>
public class Canvas : Component
{
    int order;
    bool overrideOrder;
    Vector2 reference = new(1080, 2405);

    /// <summary>Higher ones are drawn later, in front.</summary>
    public int Order { get => order; set { order = value; World.Current.Redraw(); } }

    /// <summary>Take this canvas out of its place in the tree and draw it by its own order.</summary>
    public bool OverrideOrder { get => overrideOrder; set { overrideOrder = value; World.Current.Redraw(); } }

    /// <summary>The screen that the layout was made for. Its width always fits; the height is what the screen gives. Applies at once.</summary>
    public Vector2 Reference
    {
        get => reference;
        set
        {
            reference = value;
            if (IsRoot) FitScreen();
        }
    }

    public bool IsRoot => Owner.Holder?.GetInParents<Canvas>() == null;

    internal bool DrawsAlone => ActiveAndEnabled && (overrideOrder || IsRoot);

    protected override void Created()
    {
        base.Created();
        if (IsRoot) FitScreen();
    }

    void FitScreen()
    {
        var screen = World.Current.Screen;
        var scale = screen.Width / reference.X;
        Box.Scale = new(scale, scale, scale);
        Box.Anchor = Box.Pivot = new(0.5f);
        Box.SizeDelta = new(screen.Width / scale, screen.Height / scale);
        Box.WorldPosition = Vector3.Zero;
    }
}

/// <summary>Lets what is drawn on its canvas be touched.</summary>
public class TouchReceiver : Component;

/// <summary>Acts on all graphics and controls below it.</summary>
public class Group : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            World.Current.Redraw();
        }
    }

    /// <summary>Off: buttons and other controls below can't be used, and look so.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off: touches go through to what lies behind.</summary>
    public bool BlocksTouches { get; set; } = true;

    /// <summary>Start anew here, whatever the groups above say.</summary>
    public bool IgnoreParents { get; set; }

    internal static bool IsInteractable(SceneObject node)
    {
        for (var at = node; at != null; at = at.Holder)
        {
            if (at.Group is not { Enabled: true } group) continue;
            if (!group.Interactable) return false;
            if (group.IgnoreParents) return true;
        }
        return true;
    }
}

/// <summary>Cuts what is drawn below it, and touches, to its box or to the shape of its graphic.</summary>
public class Clip : Component
{
    bool byGraphic, showGraphic = true;

    /// <summary>Cut to the painted shape of the object's graphic, in place of the rectangle.</summary>
    public bool ByGraphic { get => byGraphic; set { byGraphic = value; World.Current.Redraw(); } }

    /// <summary>Whether the graphic that gives the shape is seen itself.</summary>
    public bool ShowGraphic { get => showGraphic; set { showGraphic = value; World.Current.Redraw(); } }

    /// <summary>Left, bottom, right and top, inward.</summary>
    public Vector4 Padding { get; set; }

    internal Rect Area
    {
        get
        {
            var rect = Box.Rect;
            return new(rect.X + Padding.X, rect.Y + Padding.Y, rect.Width - Padding.X - Padding.Z, rect.Height - Padding.Y - Padding.W);
        }
    }
}
