/*
 * Joins, parses and formats text in the invariant culture, and lends out string builders from a
 * concurrent queue. Take one with GetBuilder and end with ToStringAndRelease or ReleaseBuilder,
 * which park it for the next caller.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace WordSort;

/// <summary>Joins, forgiving parses and text builders for reuse. Safe on every thread.</summary>
public static class StringHelper
{
    const int MostBuilders = 100;

    static readonly ConcurrentQueue<StringBuilder> builders = new();

    public static string Concat(params string?[] texts) => string.Concat(texts);

    /// <summary>
    /// Builders are parked with their old text, so the clearing happens here.
    /// </summary>
    public static StringBuilder GetBuilder(string text = "") =>
        (builders.TryDequeue(out var builder) ? builder.Clear() : new StringBuilder(256)).Append(text);

    public static void ReleaseBuilder(ref StringBuilder? builder)
    {
        if (builder != null && builders.Count < MostBuilders) builders.Enqueue(builder);
        // Cleared even when the queue is full, so the caller can't write into a builder that
        // somebody else has taken since.
        builder = null;
    }

    public static string ToStringAndRelease(ref StringBuilder? builder)
    {
        // A null builder gives the empty text.
        var text = $"{builder}";
        ReleaseBuilder(ref builder);
        return text;
    }

    public static string FloatToText(float value) => value.ToString(CultureInfo.InvariantCulture);
    public static string IntToText(int value) => value.ToString(CultureInfo.InvariantCulture);
    public static string ULongToText(ulong value) => value.ToString(CultureInfo.InvariantCulture);

    // What does not parse is 0.
    public static float ParseFloat(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0;
    /// <summary>
    /// Decimals and numbers out of range count as not parsed: "12.5" and "3000000000" both give 0.
    /// </summary>
    public static int ParseInt(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0;
    public static long ParseLong(string? text) => long.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0;

    /// <summary>-1, 0 or 1. A version that ends earlier is the lower one: "1" comes before "1.0".</summary>
    /// <exception cref="FormatException">A part is no number.</exception>
    public static int CompareVersion(string? a, string? b, char separator = '.')
    {
        if (a == b) return 0;
        if (string.IsNullOrEmpty(a)) return -1;
        if (string.IsNullOrEmpty(b)) return 1;
        var (ones, others) = (Parts(a), Parts(b));
        // Compares number by number, then by length: "1.10" comes after "1.9" because 10 > 9, and
        // "1.0" equals "1.00". Sign cuts the result down to -1, 0 or 1.
        return Math.Sign(ones.AsSpan().SequenceCompareTo(others));

        int[] Parts(string version) => [.. version.Split(separator).Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
    }

    public static bool IsTrue(string text) => text.Equals("true", StringComparison.OrdinalIgnoreCase);
}
