namespace Engine.Tests;

public class DiceTests
{
    [Fact]
    public void The_same_seed_deals_the_same_and_every_order_comes()
    {
        Assert.Equal(Orders(7), Orders(7));
        var counts = Orders(7).CountBy(order => order).ToList();
        Assert.Equal(6, counts.Count);
        Assert.All(counts, order => Assert.InRange(order.Value, 850, 1150));

        static List<string> Orders(int seed)
        {
            var dice = new Dice(seed);
            return [.. Enumerable.Range(0, 6000).Select(_ =>
            {
                var cards = "abc".ToCharArray();
                dice.Shuffle(cards);
                return new string(cards);
            })];
        }
    }

    [Fact]
    public void Ranges_hold_their_begin_and_never_their_end()
    {
        var dice = new Dice(1);
        Assert.Equal([3, 4, 5], Enumerable.Range(0, 100).Select(_ => dice.Range(3, 6)).Distinct().Order());
        Assert.Equal(5, dice.Range(5, 5));
        Assert.Equal(int.MaxValue - 1, dice.Range(int.MaxValue - 1, int.MaxValue));
        // Between these two floats is no other.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal(1f, dice.Range(1f, MathF.BitIncrement(1f))));
    }
}
