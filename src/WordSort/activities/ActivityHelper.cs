using Engine;

namespace WordSort;

/// <summary>
/// Timers of the server's clock, by name: what is started under a name takes the place of the last one. They last until their deadline,
/// also when that clock is set back meanwhile, and through every change of scene.
/// </summary>
public static class ActivityHelper
{
    /// <summary>Said when a countdown is over.</summary>
    public const string Finished = "activity_finished";

    // Seconds between two looks at the clock.
    const double TaskStep = 5, CountdownStep = 0.5;

    /// <summary>Runs an action once the server's clock reaches a time. Nothing happens when that is over already.</summary>
    /// <param name="deadline">in milliseconds since 1970</param>
    public static void ScheduleTask(string name, long deadline, Action? action)
    {
        if (Left(deadline) > 0) ActivityTimeHelp.Instance.Start(name, new(deadline, TaskStep, null, action));
    }

    /// <summary>Shows the time that is left, and at its end that it is over; then runs an action, but not when it is over already.</summary>
    /// <param name="fullTime">three fields also below an hour</param>
    public static void StartCountdown(string name, Text label, long deadline, Action? action, bool fullTime = false)
    {
        if (Left(deadline) <= 0)
        {
            label.Content = LangMgr.Instance.GetUIText(Finished);
            return;
        }
        label.Content = FormatRemaining(Left(deadline), fullTime);
        ActivityTimeHelp.Instance.Start(name, new(deadline, CountdownStep, left =>
        {
            if (label.Alive()) label.Content = left > 0 ? FormatRemaining(left, fullTime) : LangMgr.Instance.GetUIText(Finished);
        }, action));
    }

    public static void CancelTask(string name) => ActivityTimeHelp.Instance.Stop(name);

    public static string FormatRemaining(long milliseconds, bool fullTime) =>
        (fullTime && milliseconds < 3_600_000 ? "00:" : "") + TimeHelper.FormatCountdownMs(milliseconds);

    internal static long Left(long deadline) => deadline - TimeHelper.GetServerTimeMs();
}

/// <summary>Steps the timers of <see cref="ActivityHelper"/> in real time.</summary>
public sealed partial class ActivityTimeHelp : MonoSingleton<ActivityTimeHelp>
{
    /// <param name="Step">seconds</param>
    /// <param name="Show">told what is left</param>
    internal sealed record Countdown(long Deadline, double Step, Action<long>? Show, Action? End)
    {
        public double Next;
    }

    readonly Dictionary<string, Countdown> running = [];
    readonly List<(string Name, Countdown Countdown)> due = [];

    internal void Start(string name, Countdown countdown)
    {
        countdown.Next = World.Current.Clock.RealTime + countdown.Step;
        running[name] = countdown;
    }

    internal void Stop(string name) => running.Remove(name);

    protected override void Frame()
    {
        base.Frame();
        var now = World.Current.Clock.RealTime;
        due.Clear();
        foreach (var (name, countdown) in running)
            if (countdown.Next <= now) due.Add((name, countdown));
        foreach (var (name, countdown) in due)
        {
            // One that ended before may have stopped it.
            if (running.GetValueOrDefault(name) != countdown) continue;
            // Looks that were missed while the game was away are not made up for.
            countdown.Next += countdown.Step * (1 + Math.Floor((now - countdown.Next) / countdown.Step));
            var left = ActivityHelper.Left(countdown.Deadline);
            countdown.Show?.Invoke(left);
            if (left > 0) continue;
            running.Remove(name);
            Signal.Raise(countdown.End);
        }
    }
}
