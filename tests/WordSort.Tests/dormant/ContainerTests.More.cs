namespace WordSort.Tests;

public partial class ContainerTests
{
    [Fact]
    public void Rounding_minds_the_tolerance()
    {
        Assert.Equal((-2, -3, 2), ((-2.00001f).FloorToInt(0.001f), (-2.5f).FloorToInt(0.001f), 2.5f.FloorToInt(0.001f)));
        Assert.Equal((3, 4, -3), (3.0002f.CeilToInt(0.001f), 3.2f.CeilToInt(0.001f), (-3.2f).CeilToInt(0.001f)));
        Assert.Equal((2, 3, -1), (2.004.CeilToInt(), 2.25.CeilToInt(), (-1.5).CeilToInt()));
        Assert.Equal(("12.34%", "00.5%", "9.99%"), (1234.ToPercentText(2), 5.ToPercentText(1), 999.ToPercentText()));
    }
}
