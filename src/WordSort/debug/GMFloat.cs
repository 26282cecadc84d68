using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The button that opens the tools, over every screen. It lies where it was dragged to, also after a restart.</summary>
public sealed class GMFloat : Component, IDrag, IEndDrag
{
    public Button m_btn = null!;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(m_btn, static () => UIManager.Instance?.ShowUIForms(UIDataDefine.GMUI));
    }

    protected override void Frame()
    {
        base.Frame();
        // It would lie over their rows.
        if (m_btn.Owner.ActiveSelf == GMUI.IsOpen) m_btn.Owner.ActiveSelf = !GMUI.IsOpen;
    }

    /// <returns>where it is now: whole on the screen</returns>
    /// <param name="place">pixels from the lower left corner</param>
    public Vector2 MoveTo(Vector2 place)
    {
        var screen = World.Current.Screen;
        var half = Box.Size * Box.WorldScale.X / 2;
        place = Vector2.Max(half, Vector2.Min(new Vector2(screen.Width, screen.Height) - half, place));
        Box.WorldPosition = screen.ToWorld(place);
        return place;
    }

    public void OnDrag(PointerEvent pointer) => MoveTo(pointer.Position);

    public void OnEndDrag(PointerEvent pointer)
    {
        var info = GMMgr.Instance.gmInfo;
        (info.Value.gmFloatPosX, info.Value.gmFloatPosY) = MoveTo(pointer.Position) is var place ? (place.X, place.Y) : default;
        info.Save();
    }
}
