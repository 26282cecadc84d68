using Engine;

namespace WordSort;

/// <summary>Random numbers; a seed above 0 gives the same answer every time.</summary>
public static partial class RandomUtils
{
    /// <summary>Less than <paramref name="max"/>.</summary>
    public static int Range(int min, int max, int seed = 0) => DiceOf(seed).Range(min, max);

    /// <summary>An index as often as its weight says; -1 when there is no weight.</summary>
    public static int WeightedIndex(int[]? weights, int seed = 0)
    {
        var total = weights?.Sum() ?? 0;
        if (total <= 0) return -1;
        var left = Range(0, total, seed);
        return Array.FindIndex(weights!, weight => (left -= weight) < 0);
    }

    static Dice DiceOf(int seed) => seed > 0 ? new Dice(seed) : World.Current.Dice;
}

/// <summary>Numbers that follow from a seed in the same way on every machine.</summary>
public sealed partial class RandomSeed(double seed)
{
    const double Cycle = 233280;

    double randSeed = seed;

    /// <summary>Each as often as the others, the last one left out.</summary>
    public int Draw(int from, int below) => from + (int)(Next() * (below - from));

    double Next() => (randSeed = (randSeed * 9301 + 49297) % Cycle) / Cycle;
}
