using System.Numerics;

namespace Engine;

/// <summary>Sizes given by hand, which overrule what the object's other components ask for. -1 = not given.</summary>
public class LayoutElement : Component, ILayoutSize
{
    Vector2 min = new(-1), preferred = new(-1), flexible = new(-1);
    bool ignoreLayout;

    public Vector2 Min { get => min; set { min = value; Box.LayoutChanged(); } }
    public Vector2 Preferred { get => preferred; set { preferred = value; Box.LayoutChanged(); } }
    public Vector2 Flexible { get => flexible; set { flexible = value; Box.LayoutChanged(); } }
    public bool IgnoreLayout { get => ignoreLayout; set { ignoreLayout = value; Box.LayoutChanged(); } }

    public int Priority => 1;
    public float MinSize(int axis) => min[axis];
    public float PreferredSize(int axis) => preferred[axis];
    public float FlexibleSize(int axis) => flexible[axis];
}

public enum Fit { None, Min, Preferred }

/// <summary>Makes its own box as large as what is in it.</summary>
public class SizeFitter : Component, ILayout
{
    Fit horizontal, vertical;

    public Fit Horizontal { get => horizontal; set { horizontal = value; Box.LayoutChanged(); } }
    public Fit Vertical { get => vertical; set { vertical = value; Box.LayoutChanged(); } }

    public void Arrange(int axis)
    {
        var fit = axis == 0 ? horizontal : vertical;
        if (fit != Fit.None) Box.SetSize(axis, fit == Fit.Min ? Layouts.Min(Owner, axis) : Layouts.Preferred(Owner, axis));
    }
}
