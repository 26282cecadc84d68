using Engine;

namespace WordSort;

public partial class DButton
{
    const string HighlightShader = "Vornik/UI/UIHighlight";

    public float highlightValue = 1;

    public void SetAnimTransform(SceneObject target)
    {
        Rest();
        animTransform = target;
        originScale = target.Box.Scale;
    }

    /// <summary>Lights up the pictures on the button that can be.</summary>
    public void SetHighlight(bool on)
    {
        if (on && highlightValue <= 1) return;
        foreach (var image in Owner.GetInChildren<Image>(includeInactive: false))
        {
            if (image.Material?.Shader != HighlightShader) continue;
            image.Material = image.Material.Copy();
            image.Material["_Highlighted"] = on ? highlightValue : 1;
        }
    }

    /// <summary>All that lies under the pointer, the frontmost first, and the object that it touches.</summary>
    public (List<Graphic> Hits, SceneObject? Over, PointerEvent Pointer) PassEvent(PointerEvent pointer) =>
        (World.Current.Touch.At(pointer.Position), pointer.Over, pointer);
}
