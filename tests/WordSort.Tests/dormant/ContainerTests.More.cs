/*
 * Pins down small helpers by example: RandomSeed, tolerant rounding, percent texts, the two
 * containers and the comparison of versions. The expected values are exact, so a change in order,
 * rounding or the sequence of random numbers shows up here.
 */
namespace WordSort.Tests;

public partial class ContainerTests
{
    [Fact]
    public void A_seeds_range_reaches_both_ends()
    {
        Assert.Equal(21, new RandomSeed(0).Range(0, 100));
        var random = new RandomSeed(1);
        // The upper end belongs to the range: Range(0, 3) also yields 3.
        Assert.Equal([0, 1, 2, 3], Enumerable.Range(0, 500).Select(_ => random.Range(0, 3)).Distinct().Order());
    }

    [Fact]
    public void Rounding_minds_the_tolerance()
    {
        // A value within the tolerance of a whole number counts as that number, so -2.00001 gives
        // -2 while -2.5 goes down to -3.
        Assert.Equal((-2, -3, 2), ((-2.00001f).FloorToInt(0.001f), (-2.5f).FloorToInt(0.001f), 2.5f.FloorToInt(0.001f)));
        Assert.Equal((3, 4, -3), (3.0002f.CeilToInt(0.001f), 3.2f.CeilToInt(0.001f), (-3.2f).CeilToInt(0.001f)));
        Assert.Equal((2, 3, -1), (2.004.CeilToInt(), 2.25.CeilToInt(), (-1.5).CeilToInt()));
        // The argument is the number of digits after the point: 1234 with 2 reads 12.34%, 5 with 1
        // reads 00.5%.
        Assert.Equal(("12.34%", "00.5%", "9.99%"), (1234.ToPercentText(2), 5.ToPercentText(1), 999.ToPercentText()));
    }

    [Fact]
    public void A_pair_list_keeps_its_order_by_key_and_by_position()
    {
        var map = new BetterDictionary<string, int>();
        // Adding a known key returns false and keeps the old value. The indexer overwrites in
        // place and appends a new key at the end.
        Assert.Equal((true, true, true, false), (map.Add("a", 1), map.Add("b", 2), map.Add("c", 3), map.Add("a", 9)));
        map["b"] = 20;
        map["d"] = 4;
        Assert.Equal([1, 20, 3, 4], map.Values);
        Assert.True(map.Remove("b"));
        Assert.False(map.TryGetValue("b", out _));
        Assert.Equal(("c", 3, 4), (map.GetKeyAt(1), map.GetValueAt(1), map.LastValue()));
        Assert.Contains("IndexKey 5 out of range.  3", Assert.ThrowsAny<Exception>(() => map.GetKeyAt(5)).Message);
        // Going from the end, a removal doesn't shift the positions still to come.
        for (var i = map.Size - 1; i >= 0; i--) map.Remove(map.GetKeyAt(i));
        Assert.Equal((0, 0), (map.Size, map.LastValue()));
    }

    [Fact]
    public void A_growable_list_sorts_in_place_and_is_walked_while_it_changes()
    {
        var list = new BetterList<(int Key, string Name)>();
        list.AddRange([(3, "a"), (1, "b"), (3, "c"), (2, "d"), (1, "e")]);
        list.Sort((left, right) => left.Key - right.Key);
        // The sort is stable: b stays before e, and a before c.
        Assert.Equal("beda c", string.Concat(list.Select(item => item.Name)).Insert(4, " "));
        // A position beyond the end appends.
        list.Insert(99, (9, "z"));
        Assert.Equal("z", list.Pop().Name);

        var seen = "";
        foreach (var (key, name) in list)
        {
            // The walk follows the live list: at "b" the last item, c, is dropped before it is
            // reached, and at "e" a new one is added and still visited.
            seen += name;
            if (name == "b") list.RemoveAt(list.size - 1);
            if (name == "e") list.Add((5, "new"));
        }
        Assert.Equal("bedanew", seen);
        // ToArray hands out the list's own buffer, not a copy, so writing to it changes the list.
        Assert.Same(list.ToArray(), list.buffer);
        list.Clear();
        Assert.Equal(default, list.Pop());
    }

    [Theory]
    [InlineData("1.2", "1.10", -1)]
    [InlineData("2", "10", -1)]
    [InlineData("1.0", "1", 1)]
    [InlineData("", "1", -1)]
    [InlineData("1.2.3", "1.2.3", 0)]
    public void Versions_compare_by_their_numbers(string one, string other, int order)
    {
        // Parts compare as numbers, so 1.2 is below 1.10, and a missing part is below 0, so 1.0 is
        // above 1.
        Assert.Equal(order, StringHelper.CompareVersion(one, other));
        Assert.Equal(-order, StringHelper.CompareVersion(other, one));
    }
}
