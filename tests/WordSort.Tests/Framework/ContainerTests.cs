/*
 * Checks that draws stay below their upper bound yet reach each number under it, and that
 * weightless entries are never picked, with -1 if none has weight.
 */
namespace WordSort.Tests;

public partial class ContainerTests
{
    [Fact]
    public void Seeded_numbers_follow_from_their_seed()
    {
        var random = new RandomSeed(1);
        Assert.Equal([0, 1, 2], Enumerable.Range(0, 500).Select(_ => random.Draw(0, 3)).Distinct().Order());
        Assert.Equal([1], Enumerable.Range(1, 50).Select(seed => RandomUtils.WeightedIndex([0, 5, 0], seed)).Distinct());
        Assert.Equal(-1, RandomUtils.WeightedIndex([0, 0], 1));
    }
}
