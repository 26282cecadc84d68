/*
 * Checks that a log writer that throws neither lets its exception out to the caller of
 * Log.Exception nor keeps the message from the game's list of errors.
 */
namespace Engine.Tests;

public sealed class LogTests
{
    sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }

    [Fact]
    public void A_log_that_can_not_be_written_stops_nobody_and_its_listeners_still_hear()
    {
        using var game = new Headless();
        Log.Output = new FullDisk();
        Log.Exception(new IOException("the cause"), "saving");
        Assert.Equal(["saving: IOException: the cause"], game.Errors);
    }
}
