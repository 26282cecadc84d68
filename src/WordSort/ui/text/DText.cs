using Engine;

namespace WordSort;

/// <summary>A text whose parts take colours as the tables write them: "#8f3829". What is no colour changes nothing.</summary>
public sealed class DText : Text
{
    public void SetFontColor(string color) => Color = Parse(color) ?? Color;

    /// <summary>For a text that has a shadow.</summary>
    public void SetShadowColor(string color) => ShadowColor = ShadowColor.A > 0 ? Parse(color) ?? ShadowColor : ShadowColor;

    /// <summary>For a text that has an outline.</summary>
    public void SetOutlineColor(string color) => OutlineColor = OutlineColor.A > 0 ? Parse(color) ?? OutlineColor : OutlineColor;

    static Color? Parse(string color) => Engine.Color.TryParse(color, out var parsed) ? parsed : null;
}
