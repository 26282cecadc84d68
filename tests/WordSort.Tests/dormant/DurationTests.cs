/*
 * Checks how TimeHelper2 writes durations and date ranges, the latter also in Arabic.
 */
using Engine;

namespace WordSort.Tests;

public sealed class DurationTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(2 * 86400 + 5 * 3600, "2D 5H", "02d05h")]
    [InlineData(5 * 3600 + 3, "5H", "05h00m03s")]
    [InlineData(4 * 60 + 3, "4M 3S", "04m03s")]
    [InlineData(0, "0S", "00s")]
    public void Durations_name_their_units(long seconds, string labelled, string padded)
    {
        TimeHelper2.SetLabels();
        // The labelled form stops after two neighbouring units and leaves out a zero one, so 5
        // hours and 3 seconds read "5H"; the padded form keeps "00m".
        Assert.Equal((labelled, padded), (TimeHelper2.FormatLabelled(seconds), TimeHelper2.FormatPadded(seconds)));
    }

    [Fact]
    public void Arabic_names_the_later_time_first()
    {
        // The later time is passed first and still printed last; Arabic turns this around.
        Assert.Equal("01/01/1970 - 02/01/1970", TimeHelper2.FormatRange(86400, 0, TimeStampType.timeSection));
        LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
        Assert.Equal("02/01/1970 - 01/01/1970", TimeHelper2.FormatRange(0, 86400, TimeStampType.timeSection));
    }
}
