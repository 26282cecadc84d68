/*
 * Declares two small components: one only holds two public fields, the other puts itself into a
 * per-world reference when created, where Instance finds it.
 */
using Engine;

namespace WordSort;

/// <summary>Empty places for tries that need a component.</summary>
public sealed class GUITest : Component
{
    public long designerOffsetSecond = 60;
    public int index;
}

public sealed class GUIBtnTest : Component
{
    static readonly PerWorldReference<GUIBtnTest> instance = new();

    public static GUIBtnTest? Instance => instance.Value;

    protected override void Created()
    {
        base.Created();
        instance.Value = this;
    }
}
