using Engine;

namespace WordSort;

/// <summary>Draws a part of a window, or an effect in it, by an order of its own, out of its place in the window.</summary>
public sealed partial class UIDepth : Component
{
    Canvas? canvas;

    public int order;

    /// <summary>Off for effects, which can't be touched.</summary>
    public bool isUI = true;
    public bool m_isOverRiding = true, m_isAddRayCaster = true;

    /// <summary>Off: the part stays where it is.</summary>
    public bool isActive = true;

    protected override void Created()
    {
        base.Created();
        if (isActive) SetCanvasOverride(m_isOverRiding || !isUI);
    }

    public void SetCanvasOverride(bool on)
    {
        if (!isActive) return;
        if (canvas == null)
        {
            canvas = Get<Canvas>() ?? Owner.Add<Canvas>();
            if (isUI && m_isAddRayCaster) Owner.GetOrAdd<TouchReceiver>();
        }
        canvas.OverrideOrder = m_isOverRiding = on;
        if (on) canvas.Order = order;
    }
}
