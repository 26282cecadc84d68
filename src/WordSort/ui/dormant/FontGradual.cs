using Engine;

namespace WordSort;

/// <summary>Colours each letter of the text on its object from the top down, also in texts of several lines.</summary>
public sealed class FontGradual : Component
{
    public Color topColor = Color.Parse("#fffee9"), bottomColor = Color.Parse("#fff2a1");

    protected override void Activated()
    {
        base.Activated();
        ChangeColor(topColor, bottomColor);
    }

    protected override void Deactivated()
    {
        if (Get<Text>() is { } text) text.Gradient = null;
        base.Deactivated();
    }

    public void ChangeColor(Color top, Color bottom)
    {
        (topColor, bottomColor) = (top, bottom);
        if (Get<Text>() is not { } text) return;
        text.Gradient = new TextGradient(top, top, bottom, bottom, PerLetter: true);
        // They take the place of the text's own colour, which would tint them.
        text.Color = Color.White.WithAlpha(text.Alpha);
    }
}
