namespace WordSort;

public sealed partial class UIDepth
{
    bool m_reset;

    protected override void Activated()
    {
        base.Activated();
        Recover();
    }

    /// <summary>Back to its place in the window, until <see cref="Recover"/> or until it is shown again.</summary>
    public void Reset()
    {
        m_reset = true;
        if (canvas != null) canvas.OverrideOrder = false;
    }

    public void Recover()
    {
        if (!m_reset) return;
        m_reset = false;
        SetCanvasOverride(m_isOverRiding);
    }
}
