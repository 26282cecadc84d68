namespace Engine;

/// <summary>How a movement is spread over its time. In = slow start, Out = slow end; Back overshoots, Bounce falls and jumps.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    const float Overshoot = 1.70158f;

    /// <summary>The progress of the movement at a share of its time, both from 0 to 1.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear) return time;
        var kind = (int)(ease - 1) / 3;
        return ((int)(ease - 1) % 3) switch
        {
            0 => In(kind, time),
            1 => 1 - In(kind, 1 - time),
            _ => time < 0.5f ? In(kind, time * 2, 1.525f) / 2 : 1 - In(kind, 2 - time * 2, 1.525f) / 2,
        };
    }

    static float In(int kind, float t, float stretch = 1) => kind switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
        5 => t * t * ((Overshoot * stretch + 1) * t - Overshoot * stretch),
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        const float Height = 7.5625f, Part = 1 / 2.75f;
        return t switch
        {
            < Part => Height * t * t,
            < 2 * Part => Height * (t - 1.5f * Part) * (t - 1.5f * Part) + 0.75f,
            < 2.5f * Part => Height * (t - 2.25f * Part) * (t - 2.25f * Part) + 0.9375f,
            _ => Height * (t - 2.625f * Part) * (t - 2.625f * Part) + 0.984375f,
        };
    }
}
