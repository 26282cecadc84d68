/*
 * Draws floats and booleans from the generator that DiceOf gives for a seed, and whole numbers by
 * rounding a scaled Next.
 */
namespace WordSort;

public static partial class RandomUtils
{
    public static float Range(float min, float max, int seed = 0) => DiceOf(seed).Range(min, max);

    public static bool RandomBool(int seed = 0) => Range(0f, 1f, seed) > 0.5f;
}

public sealed partial class RandomSeed
{
    public double GetSeed() => randSeed;

    /// <summary>Both ends can come.</summary>
    public int Range(int min, int max) => (int)Math.Floor(Next() * (max - min) + min + 0.5);
}
