using Engine;

namespace WordSort;

/// <summary>A toggle whose caption and pictures follow its state, and which can tell of taps that change nothing.</summary>
public class ToggleExpand : Toggle
{
    Material? m_graphicOriginMaterial, m_targetGraphicOriginMaterial;

    public Text? m_textTarget;
    public Color m_textColor = Color.Black, m_textSelectedColor = new(1, 235 / 255f, 4 / 255f), m_textDisableColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>How its mark and its plate are drawn while it can't be used.</summary>
    public Material? m_graphicDisableMaterial, m_targetGraphicDisableMaterial;

    /// <summary>Switch the mark's object, with all on it, in place of the picture alone.</summary>
    public bool m_graphicVisibleByActive;
    public bool m_targetGraphicInvisibleWhenSelected;

    /// <summary>A tap doesn't change it, or isn't told.</summary>
    public bool m_disableOnValueChanged, m_disableOnClick;

    /// <summary>Every tap, whether it changes the value or not.</summary>
    public event Action? onClick;

    protected override void Created()
    {
        base.Created();
        // What can't be used at first may already look so.
        if (!IsInteractable) return;
        (m_graphicOriginMaterial, m_targetGraphicOriginMaterial) = (Mark.OrNull()?.Material, ShownBy?.Material);
    }

    protected override void Activated()
    {
        base.Activated();
        Changed += RefreshVisuals;
    }

    protected override void Deactivated()
    {
        Changed -= RefreshVisuals;
        base.Deactivated();
    }

    protected override void ShowState(ControlState state)
    {
        base.ShowState(state);
        RefreshVisuals(IsOn);
    }

    void RefreshVisuals(bool isOn)
    {
        var usable = IsInteractable;
        if (m_textTarget.Alive()) m_textTarget.Color = !usable ? m_textDisableColor : isOn ? m_textSelectedColor : m_textColor;
        if (Mark.OrNull() is { } mark)
        {
            mark.Material = usable ? m_graphicOriginMaterial : m_graphicDisableMaterial;
            if (m_graphicVisibleByActive) mark.Owner.ActiveSelf = isOn;
        }
        if (ShownBy is { } plate)
        {
            plate.Material = usable ? m_targetGraphicOriginMaterial : m_targetGraphicDisableMaterial;
            plate.Enabled = !(m_targetGraphicInvisibleWhenSelected && isOn);
        }
    }

    public override void OnClick(PointerEvent pointer)
    {
        if (!m_disableOnValueChanged) base.OnClick(pointer);
        if (!m_disableOnClick) RaiseClick();
    }

    void RaiseClick()
    {
        if (!ActiveAndEnabled || !IsInteractable) return;
        Signal.Raise(onClick);
        SoundManager.Instance.PlayBtnSound(DButton.ClickSound);
        SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
    }
}
