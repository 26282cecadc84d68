/*
 * Draws one prop from the JSON in a box's expand: a weighted draw picks an index into the props,
 * and the same index finds the counts and weights for a second draw, of the amount.
 */
using System.Text.Json;

namespace WordSort;

/// <summary>A prop that turns into another one when it is given.</summary>
static class RandomBox
{
    const int ByWeight = 1;

    /// <summary>One prop, or none when the table is wrong.</summary>
    /// <param name="seed">above 0 the same one always finds the same</param>
    public static List<PropParam> Open(GoodsInfo box, int seed = 0)
    {
        if (string.IsNullOrEmpty(box.expand)) return Wrong("RandomBox Config expand is Null ");
        RandomBoxInfo? info = null;
        try { info = JsonSDUtils.FromJson<RandomBoxInfo>(box.expand); }
        catch (JsonException) { }
        if (info == null) return Wrong("RandomBox Config parse failed");
        // The only way to an empty list that logs nothing.
        if (info.randomType != ByWeight) return [];
        if (info.props is not { Length: > 0 } props) return Wrong("RandomBox goodsId is empty");
        // Missing weights fail here too, as null equals no length.
        if (info.propWidth?.Length != props.Length) return Wrong("RandomBox weights count mismatch with goodsId count");
        var drawn = WeightedRandomIndex(info.propWidth, seed);
        // Count tables may be missing or shorter than the props; the amount is then 1.
        return [new((PropId)props[drawn], DrawCount(info.propCount?.ElementAtOrDefault(drawn), info.countWidth?.ElementAtOrDefault(drawn), seed))];
    }

    /// <summary>
    /// Weights that don't match are ignored without a log: three counts with two weights are drawn
    /// by Range.
    /// </summary>
    static int DrawCount(int[]? counts, int[]? weights, int seed) =>
        counts is not { Length: > 0 } ? 1
        : weights?.Length == counts.Length ? counts[WeightedRandomIndex(weights, seed)]
        : counts[RandomUtils.Range(0, counts.Length, seed)];

    static int WeightedRandomIndex(int[] weights, int seed)
    {
        var drawn = RandomUtils.WeightedIndex(weights, seed);
        if (drawn < 0) Debug.LogError("WeightedRandomIndex: total weight is zero or negative");
        // A failed draw still gives the first entry.
        return Math.Max(0, drawn);
    }

    static List<PropParam> Wrong(string what)
    {
        Debug.LogError(what);
        return [];
    }
}
