using System.Globalization;

namespace Engine;

/// <param name="In">slope on the way to the key</param>
/// <param name="Out">slope behind it</param>
public readonly record struct CurveKey(float Time, float Value, float In, float Out);

/// <summary>
/// A value over time through key points, smooth between them. Written "time value; time value; ...";
/// a key may add its slope, or the slopes before and behind it. Before the first and behind the last key the value stands still.
/// </summary>
public sealed class Curve : IParsable<Curve>
{
    readonly CurveKey[] keys;

    public Curve(params CurveKey[] keys)
    {
        if (keys.Length == 0) throw new ArgumentException("A curve needs a key");
        this.keys = [.. keys.OrderBy(key => key.Time)];
    }

    public IReadOnlyList<CurveKey> Keys => keys;
    public float Length => keys[^1].Time;

    /// <summary>A smooth curve through points: each slope is that between the neighbours.</summary>
    public static Curve Through(params (float Time, float Value)[] points) => new([.. points.Select((point, i) =>
    {
        var (before, after) = (points[Math.Max(0, i - 1)], points[Math.Min(points.Length - 1, i + 1)]);
        var slope = after.Time == before.Time ? 0 : (after.Value - before.Value) / (after.Time - before.Time);
        return new CurveKey(point.Time, point.Value, slope, slope);
    })]);

    public float At(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time) continue;
            var (from, to) = (keys[i - 1], keys[i]);
            // A slope without end is a step.
            if (float.IsInfinity(from.Out) || float.IsInfinity(to.In)) return from.Value;
            var span = to.Time - from.Time;
            var t = (time - from.Time) / span;
            var (t2, t3) = (t * t, t * t * t);
            return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.Out
                + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.In;
        }
        return keys[^1].Value;
    }

    public static Curve Parse(string text, IFormatProvider? provider = null)
    {
        var keys = text.Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(key => key.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray()).ToArray();
        if (keys.Length == 0 || keys.Any(key => key.Length is < 2 or > 4)) throw new FormatException("write 'time value; time value; ...'");
        if (keys.All(key => key.Length == 2)) return Through([.. keys.Select(key => (key[0], key[1]))]);
        return new([.. keys.Select(key => new CurveKey(key[0], key[1], key.ElementAtOrDefault(2), key.Length == 4 ? key[3] : key.ElementAtOrDefault(2)))]);
    }

    public static bool TryParse(string? text, IFormatProvider? provider, out Curve result)
    {
        try
        {
            result = Parse(text ?? "", provider);
            return true;
        }
        catch (FormatException)
        {
            result = null!;
            return false;
        }
    }
}
