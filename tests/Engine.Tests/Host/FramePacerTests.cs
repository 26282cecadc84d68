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
