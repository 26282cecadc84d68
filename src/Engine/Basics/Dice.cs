namespace Engine;

/// <summary>Random numbers; the same seed gives the same ones. Not for several threads at once.</summary>
public sealed class Dice(int? seed = null)
{
    readonly Random random = seed is { } number ? new Random(number) : new Random();

    /// <summary>From <paramref name="from"/> to less than <paramref name="to"/>.</summary>
    public float Range(float from, float to)
    {
        var value = from + (to - from) * random.NextSingle();
        // Rounding may reach the end.
        return value < to ? value : from;
    }

    /// <summary>From <paramref name="from"/> to less than <paramref name="to"/>; <paramref name="from"/> when there is nothing between.</summary>
    public int Range(int from, int to) => to > from ? (int)random.NextInt64(from, to) : from;

    public T Pick<T>(IReadOnlyList<T> items) => items[random.Next(items.Count)];

    public void Shuffle<T>(IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            var other = random.Next(i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }
}
