/*
 * Builds the tweens and sequences for scaling, colouring, moving, turning, floating text and
 * curved flights. The class keeps no state: a method configures the animation on its target and
 * returns it, so callers can go on chaining or stop it. The curved flights run through one path:
 * the random variants pick a control point and call FlyCurveTo, which, like FlyCurveToWithCurve,
 * leaves the path to Fly and adds only the easing.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The movements that rewards and screens share. Each plays at once; places are those of the world.</summary>
public static class DoTweenUtils
{
    /// <summary>
    /// How many points Fly asks GetBezierPoints for, the same for short and long flights.
    /// </summary>
    const int CurvePoints = 10;

    /// <summary>
    /// InBack first pulls away from the goal: growing from 1 to 2 dips below 1 before it swells.
    /// </summary>
    public static Tween ScaleTo(Box target, Vector3 scale, float duration, float delay, Action? callback) =>
        target.ScaleTo(scale, duration).Delay(delay).Ease(Ease.InBack).OnComplete(callback);

    /// <summary>For pictures and texts.</summary>
    public static Tween ColorTo(Graphic target, Color color, float duration, float delay, Action? callback) =>
        target.ColorTo(color, duration).Delay(delay).Ease(Ease.InBack).OnComplete(callback);

    /// <summary>
    /// Delay, ease and callback belong to the inner move, not to the sequence around it.
    /// </summary>
    public static Sequence MoveTo(Box target, Vector3 position, float duration, Ease ease, float delay, Action? callback) =>
        new Sequence().Append(target.MoveWorld(position, duration).Delay(delay).Ease(ease).OnComplete(callback));

    /// <summary>
    /// Both parts share delay and duration and so end together, which is why the callback hangs on
    /// the move alone.
    /// </summary>
    public static Sequence MoveAndScaleTo(Box target, Vector3 position, Vector3 scale, float duration, Ease ease, float delay, Action? callback) =>
        new Sequence().Join(target.ScaleTo(scale, duration).Delay(delay).Ease(ease))
            .Join(target.MoveWorld(position, duration).Delay(delay).Ease(ease).OnComplete(callback));

    public static Sequence MoveAndScaleTo(Box target, Vector3 position, Vector3 scale, float duration, Curve ease, float delay, Action? callback) =>
        new Sequence().Join(target.ScaleTo(scale, duration).Delay(delay).Ease(ease))
            .Join(target.MoveWorld(position, duration).Delay(delay).Ease(ease).OnComplete(callback));

    /// <summary>To world angles the shortest way, and back again with every second loop.</summary>
    public static Sequence RotateTo(Box target, Vector3 angles, float duration, Ease ease, float delay, int loops, Action? callback) =>
        new Sequence().Append(target.RotateWorld(angles, duration).Delay(delay).Ease(ease).Loop(loops, LoopKind.BackAndForth).OnComplete(callback));

    public static Sequence ShakeRotate(Box target, Action? callback)
    {
        // Starts the wobble from a known angle, whatever turn an earlier animation left behind.
        target.Rotation = Vector3.Zero;
        var wobble = new Sequence();
        // Appended swings run one after another: five of 0.06 s and a last of 0.01 s make 0.31 s.
        foreach (var angle in (ReadOnlySpan<float>)[10, -10, 10, -4, 4]) wobble.Append(target.RotateWorld(new(0, 0, angle), 0.06f));
        return wobble.Append(target.RotateWorld(Vector3.Zero, 0.01f)).OnComplete(callback);
    }

    /// <summary>The text swells into sight, then rises and fades.</summary>
    public static Sequence ShowFloatingText(Text text)
    {
        const float Duration = 5 / 6f, Rise = 12;
        text.Alpha = 0;
        // The fade-out joins the rise but waits half its length, so the text stays readable at
        // first; the whole takes about 0.83 + 0.42 + 0.83 = 2.08 s. The goal height is worked out
        // here, before the swelling starts.
        return new Sequence().Join(text.FadeTo(1, Duration)).Join(text.Box.ScaleTo(2, Duration))
            .Append(text.Box.MoveWorld(1, text.Box.WorldPosition.Y + Rise, Duration)).Join(text.FadeTo(0, Duration).Delay(Duration / 2));
    }

    public static Tween FlyCurveTo(Box target, Vector3 control, Vector3 end, float duration, float delay, Action? callback, Ease ease) =>
        Fly(target, control, end, duration, delay, callback).Ease(ease);

    public static Tween FlyCurveToWithCurve(Box target, Vector3 control, Vector3 end, float duration, float delay, Action? callback, Curve? ease) =>
        Fly(target, control, end, duration, delay, callback).Ease(ease);

    /// <summary>Each flight takes another way.</summary>
    public static Tween FlyRandomCurveTo(Box target, Vector3 end, float duration, float delay, Action? callback, Ease ease)
    {
        // A point 40 to 60 per cent of the way along, then pushed aside by one random amount on
        // both X and Y.
        var middle = Vector3.Lerp(target.WorldPosition, end, World.Current.Dice.Range(0.4f, 0.6f));
        var aside = Aside(Vector3.Distance(middle, end));
        return FlyCurveTo(target, new(middle.X + aside, middle.Y + aside, 0), end, duration, delay, callback, ease);
    }

    /// <summary>The same, whatever the depth of the two places.</summary>
    public static Tween FlyRandomCurveToFlat(Box target, Vector3 end, float duration, float delay, Action? callback, Ease ease)
    {
        var start = target.WorldPosition;
        // Taking the start's depth here and in the distance below keeps a far-off Z from widening
        // the bend; the flight still ends at the full end position.
        var middle = Vector3.Lerp(start, end, World.Current.Dice.Range(0.4f, 0.6f)) with { Z = start.Z };
        var aside = Aside(Vector3.Distance(middle, end with { Z = start.Z }));
        return FlyCurveTo(target, middle + new Vector3(aside, aside, 0), end, duration, delay, callback, ease);
    }

    /// <summary>
    /// Up to half the distance either way: 50 gives something from -25 to 25.
    /// </summary>
    static float Aside(float distance) => World.Current.Dice.Range(-distance / 2, distance / 2);

    /// <summary>
    /// The path is fixed from where the target stands at the call, not after the delay.
    /// </summary>
    static Tween Fly(Box target, Vector3 control, Vector3 end, float duration, float delay, Action? callback) =>
        target.MovePath(Animations.GetBezierPoints(target.WorldPosition, control, end, CurvePoints), duration).Delay(delay).OnComplete(callback);
}
