/*
 * Answers Svg.Skia's question for a font with a file from the fonts folder beside the program, or
 * with null for a family it doesn't carry.
 */
using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Pictures;

/// <summary>The fonts that pictures may use, under the family names written in them.</summary>
class Fonts : ITypefaceProvider
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "fonts");
    /// <summary>
    /// Keyed by file name, with null kept too. Each Sheet makes its own Fonts, so sheets baked in
    /// parallel don't share this dictionary.
    /// </summary>
    readonly Dictionary<string, SKTypeface?> found = [];

    public SKTypeface? FromFamilyName(string fontFamily, SKFontStyleWeight fontWeight, SKFontStyleWidth fontWidth, SKFontStyleSlant fontStyle)
    {
        var family = fontFamily?.Trim('\'', '"', ' ');
        if (family is not ("Open Sans SemiCondensed" or "Open Sans Condensed")) return null;
        // Bold condensed gives OpenSans_Condensed-Bold; lighter weights give SemiBold.
        var cut = family.Replace("Open Sans ", "OpenSans_") + (fontWeight >= SKFontStyleWeight.Bold ? "-Bold" : "-SemiBold");
        if (!found.TryGetValue(cut, out var typeface)) found[cut] = typeface = SKTypeface.FromFile(Path.Combine(Folder, cut + ".ttf"));
        return typeface;
    }
}
