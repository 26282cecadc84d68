/*
 * Checks the server clock of TimeHelper, the limits of days and weeks on a wall five hours behind
 * UTC, and the texts for dates and durations. The clock tests first set the server's time,
 * directly or by SetNow, and then ask for what depends on it. Server turns a wall time into the
 * milliseconds that TimeHelper works with, so the rows can be read as dates. xUnit makes a new
 * object, and with it a new Headless engine, for each case.
 */
using Engine;

namespace WordSort.Tests;

public sealed class TimeHelperTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>A time on the server's wall, five hours behind UTC.</summary>
    static long Server(string time) =>
        new DateTimeOffset(DateTime.Parse(time, System.Globalization.CultureInfo.InvariantCulture), TimeSpan.FromHours(-5)).ToUnixTimeMilliseconds();

    static void SetNow(string time) => TimeHelper.SetServerTime(Server(time), 0);

    [Fact]
    public void The_server_clock_goes_on_from_the_time_that_was_received()
    {
        // Before that it is the device's.
        Assert.Equal(TimeHelper.GetLocalTimeMs(), TimeHelper.GetServerTimeMs());
        TimeHelper.SetServerTime(1_700_000_000_000, 0);
        game.Time.Advance(TimeSpan.FromSeconds(90));
        Assert.Equal(1_700_000_090_000, TimeHelper.GetServerTimeMs());
        // 1_700_000_090 seconds are 22:14:50 in UTC, and the wall shows five hours less.
        Assert.Equal(new DateTime(2023, 11, 14, 17, 14, 50), TimeHelper.GetServerDateTime());
    }

    /// <summary>
    /// Time 0 is 19:00 on 31 December on the wall, so its day began 19 hours or 68_400_000 ms
    /// before. 18_000_000 is midnight itself and stays as it is.
    /// </summary>
    [Theory]
    [InlineData(0, -68_400_000)]
    [InlineData(18_000_000, 18_000_000)]
    [InlineData(1_700_000_000_000, 1_699_938_000_000)]
    public void A_day_starts_at_midnight_on_the_servers_wall(long time, long start)
    {
        Assert.Equal(start, TimeHelper.GetDayStartMs(time));
        Assert.Equal(start + 86_400_000, TimeHelper.GetNextDayStartMs(time, 1));
    }

    /// <summary>
    /// The earlier time is 23:00 on the 10th. With a reset at 3, the night until 02:59:59 still
    /// belongs to that day.
    /// </summary>
    [Theory]
    [InlineData("2026-03-10 23:59:59", 0, false)]
    [InlineData("2026-03-11 00:00:00", 0, true)]
    [InlineData("2026-03-11 02:59:59", 3, false)]
    [InlineData("2026-03-11 03:00:00", 3, true)]
    public void A_new_day_comes_at_its_reset_hour(string now, int resetHour, bool isNew)
    {
        SetNow(now);
        Assert.Equal(isNew, TimeHelper.IsNewDaySince(Server("2026-03-10 23:00"), resetHour));
    }

    /// <summary>
    /// 2 March 2026 is a Monday. The last two rows cross the start of the epoch, before which the
    /// milliseconds are negative, and the turn of a year.
    /// </summary>
    [Theory]
    [InlineData("2026-03-02 00:00", "2026-03-08 23:59", true)]
    [InlineData("2026-03-08 23:59", "2026-03-09 00:00", false)]
    [InlineData("2026-02-02 12:00", "2026-03-02 12:00", false)] // both weeks start on the 2nd
    [InlineData("1969-12-29 00:00", "1970-01-04 23:59", true)]
    [InlineData("2025-12-29 00:00", "2026-01-04 12:00", true)]
    public void A_week_lasts_from_monday_to_sunday(string one, string now, bool same)
    {
        SetNow(now);
        Assert.Equal(same, TimeHelper.IsSameWeek(Server(one)));
    }

    [Fact]
    public void The_next_week_starts_on_monday_at_midnight()
    {
        SetNow("2026-03-08 23:59");
        Assert.Equal(Server("2026-03-09 00:00"), TimeHelper.GetNextWeekStartMs());
        // Monday at midnight belongs to the new week already, so the answer is the Monday after it
        // and not the same moment.
        SetNow("2026-03-09 00:00");
        Assert.Equal(Server("2026-03-16 00:00"), TimeHelper.GetNextWeekStartMs());
    }

    /// <summary>
    /// 576_000 seconds are 6 days and 16 hours, 3660 are 1 hour and 1 minute.
    /// </summary>
    [Theory]
    [InlineData(eLanguageType.English, "Mar 2", "Mar 2026", "6d 16h", "1h1m")]
    [InlineData(eLanguageType.Arabic, "2 مارس", "مارس 2026", "6 ي 16 س", "1 س 1 د")]
    [InlineData(eLanguageType.Spanish, "2 mar", "marzo 2026", "6 d 16 h", "1 h 1 min")]
    [InlineData(eLanguageType.Italian, "2 mar", "marzo 2026", "6 g 16 h", "1 h 1 min")]
    [InlineData(eLanguageType.French, "2 mars", "mars 2026", "6 j 16 h", "1 h 1 min")]
    [InlineData(eLanguageType.German, "2. März", "März 2026", "6 T 16 h", "1 h 1 min")]
    [InlineData(eLanguageType.Portuguese, "2 de mar.", "março de 2026", "6 d 16 h", "1 h 1 min")]
    public void Dates_and_durations_read_as_the_player_writes_them(eLanguageType language, string day, string month, string countdown, string brief)
    {
        LangMgr.Instance.SetLanguage(language);
        var date = new DateTime(2026, 3, 2);
        Assert.Equal((day, month), (TimeHelper.FormatDay(date), TimeHelper.FormatMonth(date)));
        Assert.Equal((countdown, brief), (TimeHelper.FormatCountdown(576_000), TimeHelper.FormatShortDuration(3660)));
    }

    /// <summary>
    /// A limit itself keeps the smaller form: 3600 is still 60m in the long countdown and 86_400
    /// still 24:00:00, and one second more changes them. The brief text leaves zeros out and has
    /// two units at most, so 3661 loses its second. Negative time reads as zero.
    /// </summary>
    [Theory]
    [InlineData(-5, "0s", "00:00", "00:00")]
    [InlineData(60, "1m", "01:00", "01:00")]
    [InlineData(3599, "59m59s", "59:59", "59:59")]
    [InlineData(3600, "1h", "01:00:00", "60m")]
    [InlineData(3601, "1h1s", "01:00:01", "1h 00m")]
    [InlineData(3661, "1h1m", "01:01:01", "1h 1m")]
    [InlineData(86_400, "1d", "24:00:00", "24h")]
    [InlineData(86_401, "1d", "1d", "1d 00h")]
    [InlineData(90_000, "1d1h", "1d 1h", "1d 1h")]
    public void Durations_read_as_short_texts(long seconds, string brief, string countdown, string longCountdown)
    {
        Assert.Equal(brief, TimeHelper.FormatShortDuration(seconds));
        Assert.Equal(countdown, TimeHelper.FormatCountdown(seconds));
        Assert.Equal(longCountdown, TimeHelper.FormatCountdownLong(seconds));
    }
}
