namespace Engine;

/// <summary>
/// How scrolled content goes on by itself on one axis: it glides until friction stops it, and a spring brings it back from beyond its ends.
/// Solved exactly for any time, so the frame rate changes nothing.
/// </summary>
readonly record struct ScrollMotion(float Position, float Velocity)
{
    /// <summary>Of the spring, in 1/s: higher is harder.</summary>
    const float Stiffness = 13;

    /// <summary>In units a second. The rest of a flight would be seen as single steps, one pixel after the other.</summary>
    const float Slowest = 30;

    /// <summary>How far content follows a finger at first when it is pulled beyond its ends.</summary>
    const float Give = 0.5f;

    /// <param name="end">the way from the first to the last place</param>
    /// <param name="friction">the part of its speed that it loses, in 1/s</param>
    public ScrollMotion After(float seconds, float end, float friction, bool elastic)
    {
        var now = this;
        // Glides to an end, swings out and back, glides on.
        for (var leg = 0; leg < 4 && seconds > 0; leg++)
        {
            if (now.IsFree(end)) now = now.Glide(ref seconds, end, friction);
            else if (elastic) now = now.Swing(ref seconds, end);
            else return new(Math.Clamp(now.Position, 0, end), 0);
        }
        return now;
    }

    bool IsFree(float end) => Position >= 0 && Position <= end && (Velocity == 0 || (Velocity > 0 ? Position < end : Position > 0));

    ScrollMotion Glide(ref float seconds, float end, float friction)
    {
        var way = Velocity / friction;
        if (MathF.Abs(Velocity) < Slowest)
        {
            seconds = 0;
            // A hard brake ends where it was meant to, such as at the very top.
            return new(MathF.Abs(way) < 3 ? Math.Clamp(Position + way, 0, end) : Position, 0);
        }
        var bound = way > 0 ? end : 0;
        var passed = (bound - Position) / way;
        var arrival = passed < 1 ? -MathF.Log(1 - passed) / friction : float.PositiveInfinity;
        var time = Math.Min(seconds, arrival);
        var left = MathF.Exp(-friction * time);
        seconds -= time;
        return new(time == arrival ? bound : Position + way * (1 - left), Velocity * left);
    }

    ScrollMotion Swing(ref float seconds, float end)
    {
        var bound = Math.Clamp(Position, 0, end);
        var away = Position - bound;
        var push = Velocity + Stiffness * away;
        var arrival = away * push < 0 ? -away / push : float.PositiveInfinity;
        var time = Math.Min(seconds, arrival);
        var left = MathF.Exp(-Stiffness * time);
        seconds -= time;
        if (time == arrival) return new(bound, push * left);
        var (place, velocity) = ((away + push * time) * left, (Velocity - Stiffness * push * time) * left);
        return MathF.Abs(place) < 0.5f && MathF.Abs(velocity) < 10 ? new(bound, 0) : new(bound + place, velocity);
    }

    /// <summary>Where content is that a finger pulls to a place: beyond its ends it follows less and less, and never as far as the view is long.</summary>
    public static float Pull(float wanted, float end, float view)
    {
        var bound = Math.Clamp(wanted, 0, end);
        var away = wanted - bound;
        return away == 0 || view <= 0 ? bound : bound + away * Give * view / (view + Give * MathF.Abs(away));
    }

    /// <summary>The place to which a finger pulls content that is here.</summary>
    public static float Pulled(float position, float end, float view)
    {
        var bound = Math.Clamp(position, 0, end);
        var away = position - bound;
        return away == 0 || view <= 0 ? bound : bound + away * view / (Give * Math.Max(1, view - MathF.Abs(away)));
    }
}
