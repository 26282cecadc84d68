/*
 * Builds tweens that move, turn, scale, scroll, colour, fade and fill. Each method pairs a getter
 * for the start with a setter for each new value and hands both to a ValueTween or OffsetTween,
 * whose base constructor enters it in the world's Tweens, so the caller need not keep what is
 * returned. Those made for a box, graphic or other part also name a Target, by which Tweens.Kill
 * finds them, and a Life, whose destruction ends them. What a tween must remember between steps,
 * such as a path or its swings, lives in variables its lambdas capture.
 */
using System.Numerics;

namespace Engine;

/// <summary>Everything that can be set in motion.</summary>
public static class TweenTargets
{
    /// <summary>
    /// Names no Target and no Life, unlike the overloads below. TieTo gives it both, so that it
    /// ends with an object and can be killed by it.
    /// </summary>
    public static ValueTween<float> To(Func<float> get, Action<float> set, float to, float seconds) => new(get, set, to, seconds, float.Lerp);

    /// <summary>Counts up or down.</summary>
    /// <param name="show">told each number once, but not the first</param>
    public static ValueTween<float> Count(int from, int to, float seconds, Action<int> show)
    {
        // Starting at from keeps the first number from being told.
        var shown = from;
        return To(() => from, value =>
        {
            // Rounds to the nearest whole number, halves to the even one. From 0 to 3, a value of
            // 0.4 tells nothing and 0.6 tells 1; a long frame that goes from 1.2 to 2.8 tells 3
            // and leaves 2 out.
            var number = (int)MathF.Round(value);
            if (number == shown) return;
            // Noted before the call, so a callback that throws isn't told the same number again at
            // the next step.
            shown = number;
            show(number);
        }, to, seconds);
    }

    /// <summary>
    /// Target and life are separate because a box is the target while its owner is what can be
    /// destroyed; Tweens.Kill accepts either.
    /// </summary>
    static ValueTween<float> To(object target, EngineObject life, Func<float> get, Action<float> set, float to, float seconds) =>
        new(get, set, to, seconds, float.Lerp) { Target = target, Life = life };

    static ValueTween<Vector3> To(Box box, Func<Vector3> get, Action<Vector3> set, Vector3 to, float seconds) =>
        new(get, set, to, seconds, Vector3.Lerp) { Target = box, Life = box.Owner };

    // --- Places

    public static ValueTween<Vector3> MoveWorld(this Box box, Vector3 to, float seconds) => To(box, () => box.WorldPosition, value => box.WorldPosition = value, to, seconds);

    public static ValueTween<Vector3> MoveLocal(this Box box, Vector3 to, float seconds) => To(box, () => box.LocalPosition, value => box.LocalPosition = value, to, seconds);

    public static ValueTween<Vector2> MoveAnchored(this Box box, Vector2 to, float seconds) =>
        new(() => box.AnchoredPosition, value => box.AnchoredPosition = value, to, seconds, Vector2.Lerp) { Target = box, Life = box.Owner };

    /// <param name="axis">0 = x, 1 = y, 2 = z</param>
    public static ValueTween<float> MoveWorld(this Box box, int axis, float to, float seconds) =>
        To(box, box.Owner, () => box.WorldPosition[axis], value => box.WorldPosition = With(box.WorldPosition, axis, value), to, seconds);

    /// <summary>
    /// The setter reads the position anew at each step and replaces one axis, so tweens on
    /// different axes of a box can run together.
    /// </summary>
    public static ValueTween<float> MoveLocal(this Box box, int axis, float to, float seconds) =>
        To(box, box.Owner, () => box.LocalPosition[axis], value => box.LocalPosition = With(box.LocalPosition, axis, value), to, seconds);

    public static ValueTween<float> MoveAnchored(this Box box, int axis, float to, float seconds) => To(box, box.Owner, () => box.AnchoredPosition[axis], value =>
    {
        // Works on a copy, since an element of a struct that a property returns can't be assigned.
        // With two dimensions only axis 0 and 1 are valid; 2 throws.
        var position = box.AnchoredPosition;
        position[axis] = value;
        box.AnchoredPosition = position;
    }, to, seconds);

    /// <summary>Along straight lines from where it is through world points, at even speed.</summary>
    public static Tween MovePath(this Box box, IReadOnlyList<Vector3> points, float seconds)
    {
        // Filled by the getter, which must run before the setter: the setter reads the last length
        // and would fail on an empty array.
        Vector3[] way = [];
        float[] lengths = [];
        return new ValueTween<float>(() =>
        {
            way = [box.WorldPosition, .. points];
            lengths = new float[way.Length];
            // Each entry is the distance from the start to that point along the way. Legs of 3 and
            // 1 give 0, 3, 4.
            for (var i = 1; i < way.Length; i++) lengths[i] = lengths[i - 1] + Vector3.Distance(way[i - 1], way[i]);
            return 0;
        }, progress =>
        {
            var at = progress * lengths[^1];
            // Finds the leg that holds the distance and stops at the last one. With lengths 0, 3,
            // 4 and progress 0.9, at is 3.6, which is leg 2 and a share of 0.6 of it.
            var leg = 1;
            while (leg < way.Length - 1 && lengths[leg] < at) leg++;
            // Without points the way is only the starting place, and there is no lengths[1] to
            // read.
            if (way.Length < 2) return;
            var span = lengths[leg] - lengths[leg - 1];
            // Eases that overshoot go on along the last line.
            box.WorldPosition = span == 0 ? way[leg] : Vector3.Lerp(way[leg - 1], way[leg], (at - lengths[leg - 1]) / span);
        }, 1, seconds, float.Lerp)
        { Target = box, Life = box.Owner };
    }

    public static ValueTween<Vector3> ScaleTo(this Box box, Vector3 to, float seconds) => To(box, () => box.Scale, value => box.Scale = value, to, seconds);

    public static ValueTween<Vector3> ScaleTo(this Box box, float to, float seconds) => box.ScaleTo(new Vector3(to), seconds);

    /// <summary>Turns to local angles the shortest way round.</summary>
    public static ValueTween<Vector3> RotateTo(this Box box, Vector3 to, float seconds) =>
        new(() => box.Rotation, value => box.Rotation = value, to, seconds, Shortest) { Target = box, Life = box.Owner };

    public static ValueTween<Vector3> RotateWorld(this Box box, Vector3 to, float seconds) =>
        new(() => box.WorldRotation, value => box.WorldRotation = value, to, seconds, Shortest) { Target = box, Life = box.Owner };

    /// <summary>Turns by angles, full turns included.</summary>
    public static ValueTween<Vector3> RotateBy(this Box box, Vector3 by, float seconds) =>
        new(() => box.Rotation, value => box.Rotation = value, by, seconds, static (from, by, t) => from + by * t) { Target = box, Life = box.Owner };

    static Vector3 Shortest(Vector3 from, Vector3 to, float t)
    {
        // At the end exactly what was asked for, not the same angle some turns away.
        if (t == 1) return to;
        var way = to - from;
        // The remainder brings each angle's way into -180 to 180. From 350 to 10 the way is -340,
        // which becomes 20, so halfway stands at 360 and not at 180.
        return from + new Vector3(MathF.IEEERemainder(way.X, 360), MathF.IEEERemainder(way.Y, 360), MathF.IEEERemainder(way.Z, 360)) * t;
    }

    /// <summary>
    /// The vector comes by value, so the caller's own stays as it was.
    /// </summary>
    static Vector3 With(Vector3 vector, int axis, float value)
    {
        vector[axis] = value;
        return vector;
    }

    /// <summary>Scrolls to a normalised position.</summary>
    public static ValueTween<Vector2> ScrollTo(this ScrollArea area, Vector2 to, float seconds) => new(() =>
    {
        // Comes before the position is read, each time the start is taken.
        area.Stop();
        return area.NormalizedPosition;
    }, value => area.NormalizedPosition = value, to, seconds, Vector2.Lerp)
    { Target = area, Life = area };

    // --- Looks

    public static ValueTween<Color> ColorTo(this Graphic graphic, Color to, float seconds) =>
        new(() => graphic.Color, value => graphic.Color = value, to, seconds, Color.Lerp) { Target = graphic, Life = graphic };

    public static ValueTween<float> FadeTo(this Graphic graphic, float to, float seconds) => To(graphic, graphic, () => graphic.Alpha, value => graphic.Alpha = value, to, seconds);

    public static ValueTween<float> FadeTo(this Group group, float to, float seconds) => To(group, group, () => group.Alpha, value => group.Alpha = value, to, seconds);

    public static ValueTween<float> FillTo(this Image image, float to, float seconds) => To(image, image, () => image.FillAmount, value => image.FillAmount = value, to, seconds);

    // --- Shakes

    /// <summary>Throws the place about at random and lets it come to rest.</summary>
    /// <param name="vibrato">swings a second</param>
    /// <param name="randomness">0 = along one line, 90 = any way</param>
    public static Tween ShakePosition(this Box box, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        new OffsetTween(() => box.LocalPosition, value => box.LocalPosition = value, seconds, Shake(seconds, strength, vibrato, randomness, fadeOut)) { Target = box, Life = box.Owner };

    static Func<float, Vector3> Shake(float seconds, Vector3 strength, int vibrato, float randomness, bool fadeOut)
    {
        // The first and last entries stay zero, so the shake begins and ends at rest. Half a
        // second at 10 swings gives 6 entries, 4 of them thrown; the minimum of 2 leaves one throw
        // even in a very short shake.
        var swings = new Vector3[Math.Max(2, (int)(vibrato * seconds)) + 1];
        var dice = World.Current.Dice;
        // All chance is drawn here, when the tween is made, so a looping shake repeats the same
        // swings.
        var angle = dice.Range(0f, 360f);
        for (var i = 1; i < swings.Length - 1; i++)
        {
            // To the other side each time, a little off the line.
            angle += 180 + dice.Range(-randomness, randomness);
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            // With 6 entries the force falls through 0.8, 0.6, 0.4 and 0.2.
            var force = fadeOut ? 1 - (float)i / (swings.Length - 1) : 1;
            // A strength in one direction only keeps to it.
            var only = (strength.X != 0 ? 1 : 0) + (strength.Y != 0 ? 1 : 0) + (strength.Z != 0 ? 1 : 0) < 2;
            // Along a single axis the sign just alternates and the angle has no effect. Otherwise
            // the angle spreads over x and y, while z alternates.
            swings[i] = strength * force * (only ? new Vector3(i % 2 == 0 ? 1 : -1) : new Vector3(cos, sin, i % 2 == 0 ? 1 : -1));
        }
        return time =>
        {
            var at = time * (swings.Length - 1);
            // At time 1 the index would be the last entry, with none behind it. The cap keeps it
            // on the last leg with a share of 1, which gives the final zero.
            var i = Math.Min((int)at, swings.Length - 2);
            return Vector3.Lerp(swings[i], swings[i + 1], Ease.InOutSine.At(at - i));
        };
    }

    /// <summary>Pushes the place and lets it swing back like a spring.</summary>
    /// <param name="vibrato">swings in all</param>
    /// <param name="elasticity">how far it swings to the other side: 0 = not at all, 1 = as far</param>
    public static Tween PunchPosition(this Box box, Vector3 push, float seconds, int vibrato = 10, float elasticity = 1) =>
        new OffsetTween(() => box.LocalPosition, value => box.LocalPosition = value, seconds, Punch(push, vibrato, elasticity)) { Target = box, Life = box.Owner };

    public static Tween PunchScale(this Box box, Vector3 push, float seconds, int vibrato = 10, float elasticity = 1) =>
        new OffsetTween(() => box.Scale, value => box.Scale = value, seconds, Punch(push, vibrato, elasticity)) { Target = box, Life = box.Owner };

    public static Tween PunchRotation(this Box box, Vector3 push, float seconds, int vibrato = 10, float elasticity = 1) =>
        new OffsetTween(() => box.Rotation, value => box.Rotation = value, seconds, Punch(push, vibrato, elasticity)) { Target = box, Life = box.Owner };

    static Func<float, Vector3> Punch(Vector3 push, int vibrato, float elasticity) => time =>
    {
        // Each swing is half a sine wave, and the squared rest of the time damps it to zero at the
        // end. With vibrato 10, time 0.05 gives 0.9025 of the push and time 0.15 gives -0.7225.
        var swing = MathF.Sin(time * vibrato * MathF.PI) * (1 - time) * (1 - time);
        // Elasticity scales only the swings against the push: at 0.5, -0.7225 becomes about -0.36,
        // and at 0 the place rests during those half waves.
        return push * (swing < 0 ? swing * elasticity : swing);
    };
}
