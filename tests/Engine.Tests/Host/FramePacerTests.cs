namespace Engine.Tests;

public class FramePacerTests
{
    [Theory]
    [InlineData(0.001, 0)]        // quick frames wait for their turn
    [InlineData(0.012, 0.0004)]   // a sleep that is always too long is made up for
    public void A_second_has_sixty_frames(double work, double oversleep)
    {
        var pacer = new FramePacer();
        double now = 100, played = 0;
        var frames = 0;
        for (; now < 110; frames++)
        {
            played += pacer.Begin(now);
            now += work;
            var wait = pacer.Wait(now);
            now += wait > 0 ? wait + oversleep : 0;
        }
        Assert.InRange(frames, 599, 601);
        Assert.Equal(10, played, 0.02);
    }

    [Theory]
    [InlineData(new[] { 0.01, 0.2, 0.01 }, "0.02 0.02 0.02")]
    [InlineData(new[] { 0.1, 0.1, 0.1, 0.1, 0.1, 0.01, 0.1 }, "0.02 0.02 0.02 0.10 0.10 0.02 0.02")]
    public void What_moves_stands_still_in_a_hitch_but_keeps_up_on_a_slow_machine(double[] work, string played)
    {
        var (pacer, now) = (new FramePacer(), 0.0);
        pacer.Begin(now);
        var seen = new List<string>();
        foreach (var taken in work)
        {
            pacer.End(now += taken);
            now += pacer.Wait(now);
            seen.Add(pacer.Begin(now).ToString("0.00", System.Globalization.CultureInfo.InvariantCulture));
        }
        Assert.Equal(played, string.Join(" ", seen));
    }

    [Fact]
    public void Frames_that_came_early_are_not_waited_for_afterwards()
    {
        var (pacer, now) = (new FramePacer(), 0.0);
        for (; now < 10; now += 0.01) pacer.Begin(now);
        Assert.InRange(pacer.Wait(now), 0, FramePacer.Interval);
    }

    [Fact]
    public void Slow_frames_never_wait_and_missed_ones_are_not_made_up_for()
    {
        var pacer = new FramePacer();
        pacer.Begin(0);
        Assert.Equal(0, pacer.Wait(0.3));
        Assert.Equal(0.3, pacer.Begin(0.3));
        Assert.Equal(FramePacer.Interval, pacer.Wait(0.3), 0.0001);

        pacer.Restart();
        Assert.Equal(0, pacer.Wait(0.3));
        Assert.Equal(FramePacer.Interval, pacer.Begin(50));
    }
}
