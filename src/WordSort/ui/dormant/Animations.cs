using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The ways along which things fly.</summary>
public static class Animations
{
    /// <summary>Points at even steps of the curve's time. The start isn't among them, the end is.</summary>
    public static Vector3[] GetBezierPoints(Vector3 start, Vector3 control, Vector3 end, int count) =>
        Points(count, t => BezierPoint(start, control, end, t));

    public static Vector3 BezierPoint(Vector3 start, Vector3 control, Vector3 end, float t) =>
        (1 - t) * (1 - t) * start + 2 * t * (1 - t) * control + t * t * end;

    /// <inheritdoc cref="GetBezierPoints"/>
    public static Vector3[] GetCubicBezierPoints(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int count) =>
        Points(count, t => CubicBezierPoint(p0, p1, p2, p3, t));

    public static Vector3 CubicBezierPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        (1 - t) * (1 - t) * (1 - t) * p0 + 3 * t * (1 - t) * (1 - t) * p1 + 3 * t * t * (1 - t) * p2 + t * t * t * p3;

    public static Vector2 CubicBezierPoint(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float t) =>
        (1 - t) * (1 - t) * (1 - t) * p0 + 3 * t * (1 - t) * (1 - t) * p1 + 3 * t * t * (1 - t) * p2 + t * t * t * p3;

    /// <summary>Between the second and the third point of a smooth line through all four.</summary>
    public static Vector3 CatmullRomPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (-p0 + 3 * p1 - 3 * p2 + p3) * t * t * t);

    public static Vector3 PointOnCircle(float degrees, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos * radius, sin * radius, 0);
    }

    /// <summary>Swings to and fro around the place of rest, less each time, and ends there.</summary>
    /// <param name="rate">swings a second</param>
    /// <param name="jitter">how many degrees a swing may miss the other side</param>
    /// <param name="times">when each offset is reached</param>
    public static void GetShakePath(float duration, float radius, float rate, float jitter, out List<Vector3> offsets, out List<float> times)
    {
        var swings = (double)duration * rate;
        var count = double.IsFinite(swings) ? Math.Max(2, (int)swings) : 2;
        (offsets, times) = (new(count), new(count));
        var dice = World.Current.Dice;
        var angle = dice.Range(0f, 360f);
        for (var i = 0; i < count; i++)
        {
            times.Add((i + 1f) / count * duration);
            if (i > 0) angle += dice.Range(-jitter, jitter) - 180;
            offsets.Add(i == count - 1 ? Vector3.Zero : PointOnCircle(angle, radius * (count - i) / count));
        }
    }

    static Vector3[] Points(int count, Func<float, Vector3> at)
    {
        var points = new Vector3[count];
        for (var i = 0; i < count; i++) points[i] = at((i + 1f) / count);
        return points;
    }
}
