namespace Engine.Synthesis;

/// <summary>Chance that falls the same way for the same seed on every machine, and quickly enough for noise.</summary>
sealed class Dice(int seed)
{
    ulong state = (ulong)seed * 0x9E3779B97F4A7C15 + 0xD1B54A32D192ED03;

    /// <summary>From 0 up to, but not including, 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 7;
        state ^= state << 17;
        return (state >> 40) * (1f / (1 << 24));
    }

    /// <summary>From -1 to 1.</summary>
    public float Signed() => Next() * 2 - 1;
}
