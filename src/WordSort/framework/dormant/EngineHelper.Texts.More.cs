using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace WordSort;

public static partial class EngineHelper
{
    public static bool IsAllArabic(string text) => text != "" && text.All(IsArabic);

    public static string StripSkipped(string text) => string.Concat(text.Where(letter => !IsSkipped(letter)));

    /// <summary>Only the two direction marks: joiners hold emoji together.</summary>
    public static string RemoveZeroWidthChars(string text) => text.Replace("\u200E", "").Replace("\u200F", "");

    public static string ToUnicodeEscapes(string text) => string.Concat(text.Select(letter => $"\\u{(int)letter:x}"));

    public static string ToBitString(string text) => string.Concat(Encoding.Unicode.GetBytes(text).Select(part => $"{part:b8}"));

    public static string FromBitString(string bits) =>
        Encoding.Unicode.GetString([.. Bits().Matches(bits).Select(match => Convert.ToByte(match.Value, 2))]);

    // --- Meaning

    /// <summary>12,345 is 12.3K.</summary>
    public static string AbbreviateNumber(long number) => number switch
    {
        < 10_000 => number.ToString(CultureInfo.InvariantCulture),
        < 1_000_000 => Tenths(number / 100) + "K",
        < 1_000_000_000 => Tenths(number / 100_000) + "M",
        _ => Tenths(number / 100_000_000) + "B",
    };

    public static IReadOnlyList<string> FindUrls(string text) => [.. Url().Matches(text).Select(match => match.Value).Distinct()];

    public static bool HasUrl(string text) => Url().IsMatch(text);

    public static bool IsMobileNumber(string text) => MobileNumber().IsMatch(text);

    /// <summary>"#RRGGBB" or "#RRGGBBAA"; a shorter text is magenta, to be seen.</summary>
    public static Color ParseHexColor(string text) => Color.TryParse("#" + text.Replace("#", ""), out var color) && text.Length >= 6 ? color : new Color(1, 0, 1, 1);

    public static string GetLastPathPart(string path) => path[(path.LastIndexOf('/') + 1)..];

    public static string StripCloneSuffix(string name) => name.Replace("(Clone)", "");

    /// <summary>Writes as much of the text as a width has room for.</summary>
    /// <param name="width">0 or less = that of the widget</param>
    public static string FitTextToWidth(Text widget, string text, int maxLen, float width = 0, bool addEllipsis = true)
    {
        if (width <= 0) width = widget.Box.Width;
        var length = Math.Min(maxLen, text.Length);
        var fitting = TruncateText(text, length, addEllipsis);
        while (length > 1 && MeasureTextWidth(widget, fitting) > width) fitting = TruncateText(text, --length, addEllipsis);
        return widget.Content = fitting;
    }

    /// <summary>The first letters of a text, or the last ones and one more.</summary>
    public static string TruncateText(string text, int maxLen, bool addEllipsis = false, bool fromEnd = false)
    {
        if (text.Length <= maxLen) return text;
        var kept = TrimBrokenSurrogates(fromEnd ? text[Math.Max(0, text.Length - maxLen - 1)..] : text[..maxLen]);
        if (!addEllipsis || kept == text) return kept;
        return !fromEnd ? kept + "..." : kept.Contains("...", StringComparison.Ordinal) ? kept : "..." + kept;
    }

    /// <summary>Drops halves of characters that a cut has left at the ends.</summary>
    public static string TrimBrokenSurrogates(string text)
    {
        var (start, end) = (0, text.Length);
        while (start < end && char.IsLowSurrogate(text[start])) start++;
        while (end > start && char.IsHighSurrogate(text[end - 1])) end--;
        return text[start..end];
    }

    static string Tenths(long number) => (number / 10.0).ToString("F1", CultureInfo.InvariantCulture);

    // --- On a widget

    /// <summary>The width of a text in a widget's letters at their full size; a line break fills a line.</summary>
    public static float MeasureTextWidth(Text widget, string text)
    {
        var lines = text.Split('\n');
        return lines.Sum(line => line == "" ? 0 : new TextLayout(line, widget.Settings).PreferredWidth) + (lines.Length - 1) * widget.Box.Width;
    }

    [GeneratedRegex("[01]{8}")]
    private static partial Regex Bits();

    [GeneratedRegex(@"(http|ftp|https):\/\/[\w]+(.[\w]+)([\w\-\.,@?・^=%&:/~\+#]*[\w\-\@?^=%&/~\+#])", RegexOptions.IgnoreCase | RegexOptions.NonBacktracking)]
    private static partial Regex Url();

    [GeneratedRegex(@"^[1]+[3,5,6,7,8,9]+\d{9}")]
    private static partial Regex MobileNumber();
}
