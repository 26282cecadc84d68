using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The game's text. Never in the way of a finger.</summary>
public partial class UIText : Text
{
    public override bool Touchable { get => false; set { } }

    public void SetOutlineColor(string html) => SetOutlineColor(html, 0);

    /// <param name="alpha">0 = that of the colour</param>
    public void SetOutlineColor(string html, float alpha)
    {
        if (HtmlColor.TryParse(html, out var color)) OutlineColor = alpha == 0 ? color : color.WithAlpha(alpha);
    }

    // --- Captions of buttons

    public void SetButtonGrey() => SetButton(Color.White, 0.375f, 0.4f, -0.8f, "#696969");
    public void SetButtonGreen() => SetButton(new(1, 1, 0.945f), 0.41f, 0.627f, -1, "#2C6518");
    public void SetButtonBlue() => SetButton(new(1, 1, 0.945f), 0.165f, 0.573f, -0.23f, "#3972AD");
    public void SetButtonYellow() => SetButton(Color.White, 0.165f, 0.573f, -0.23f, "#742C00");

    /// <param name="outline">this and the others in tenths of the letters' size, each seen from the letter's own edge</param>
    void SetButton(Color face, float outline, float shadowSpread, float shadowY, string rim)
    {
        var unit = Size * 0.1f;
        Color = face;
        Outline = outline * unit;
        (ShadowSpread, ShadowOffset) = ((shadowSpread - outline) * unit, new Vector2(0, shadowY * unit));
        SetOutlineColor(rim);
        ShadowColor = OutlineColor;
    }

    // --- A light that runs over the letters

    public void SetWipeColor(Color color) => LightColor = color;

    /// <param name="position">from 0, left of the text, to 1, right of it</param>
    public void SetWipePos(float position) => LightPosition = position;
}

static class HtmlColor
{
    public static bool TryParse(string? html, out Color color)
    {
        if (Color.TryParse(html, out color)) return true;
        var named = System.Drawing.Color.FromName(html ?? "");
        if (!named.IsKnownColor || named.IsSystemColor) return false;
        color = new(named.R / 255f, named.G / 255f, named.B / 255f, named.A / 255f);
        return true;
    }
}
