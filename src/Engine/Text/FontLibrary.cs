using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The fonts in the program's <c>assets/Fonts</c>, and the system's fonts for letters that those lack. The system is only
/// asked when such a letter turns up.
/// </summary>
public static class FontLibrary
{
    static readonly string[] emojiFonts = ["Noto Color Emoji", "Apple Color Emoji", "Segoe UI Emoji"];
    static readonly string[] arabicFonts = ["Noto Sans Arabic", "Geeza Pro", "Segoe UI"];

    static readonly Lazy<List<FontFace>> own = new(LoadOwn);
    static readonly ConcurrentDictionary<(string, int), FontFace> found = new();
    static readonly ConcurrentDictionary<(int CodePoint, int Weight), FontFace?> fallbacks = new();
    static readonly ConcurrentDictionary<(string Family, int Weight), FontFace?> system = new();
    static readonly ConcurrentDictionary<string, bool> missing = new();

    /// <summary>The cut of this family that comes nearest to the weight.</summary>
    public static FontFace Find(string family, int weight) => found.GetOrAdd((family, weight), static key =>
    {
        var (family, weight) = key;
        // Windows calls all widths of a family by one name; this one is the same everywhere: "OpenSansSemiCondensed-SemiBold".
        var cuts = own.Value.Where(face => face.Typeface.PostScriptName?.Split('-')[0] == family.Replace(" ", "")).ToList();
        if (cuts.Count > 0) return cuts.MinBy(f => Math.Abs(f.Typeface.FontWeight - weight))!;
        if (System(family, weight) is { } face) return face;
        MissingOnce($"There is no font '{family}'");
        return own.Value.FirstOrDefault() ?? new FontFace(SKTypeface.Default);
    });

    /// <summary>A system font that has the letter, or null.</summary>
    public static FontFace? Fallback(int codePoint, int weight) => fallbacks.GetOrAdd((codePoint, weight), static key =>
    {
        var (codePoint, weight) = key;
        foreach (var family in Preferred(codePoint))
        {
            if (System(family, weight) is { } face && face.Has(codePoint)) return face;
        }
        var match = SKFontManager.Default.MatchCharacter(null, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, null, codePoint);
        if (match is { FamilyName.Length: > 0 } && System(match.FamilyName, weight) is { } other && other.Has(codePoint)) return other;
        MissingOnce($"No font of this system has the {Describe(codePoint)}");
        return null;
    });

    /// <summary>True where a coloured picture is expected, though some text font may have the sign too.</summary>
    internal static bool IsEmoji(int codePoint) => codePoint is >= 0x1f000 and < 0x20000 or >= 0x2600 and < 0x27c0 or >= 0x2b00 and < 0x2c00;

    static bool IsArabic(int codePoint) =>
        codePoint is >= 0x600 and < 0x780 or >= 0x8a0 and < 0x900 or >= 0xfb50 and < 0xfe00 or >= 0xfe70 and < 0xff00;

    static string[] Preferred(int codePoint) => IsEmoji(codePoint) ? emojiFonts : IsArabic(codePoint) ? arabicFonts : [];

    static string Describe(int codePoint) =>
        IsEmoji(codePoint) ? "emoji" : IsArabic(codePoint) ? "Arabic letters" : $"letters around U+{codePoint >> 7 << 7:X4}";

    static FontFace? System(string family, int weight) => system.GetOrAdd((family, weight), static key =>
    {
        var style = new SKFontStyle(key.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var match = SKFontManager.Default.MatchFamily(key.Family, style);
        return match is { FamilyName.Length: > 0 } ? new FontFace(match) : null;
    });

    static List<FontFace> LoadOwn()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "assets", "Fonts");
        if (!Directory.Exists(folder)) return [];
        return [.. Directory.GetFiles(folder, "*.ttf").Order().Select(file => SKTypeface.FromFile(file)).Where(face => face != null).Select(face => new FontFace(face))];
    }

    static void MissingOnce(string what)
    {
        if (missing.TryAdd(what, true)) Log.Warning(what);
    }
}
