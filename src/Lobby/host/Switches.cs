using System.Collections.Concurrent;

namespace Lobby;

public enum Trouble
{
    /// <summary>The answer is a refusal with the code; nothing is done.</summary>
    Refuse,

    /// <summary>The answer's result code is this one; nothing is done.</summary>
    Code,

    /// <summary>The answer says yes and holds nothing; nothing is done.</summary>
    Empty,

    /// <summary>All is done, and the answer waits.</summary>
    Late,

    /// <summary>All is done, and no answer comes; the line stays open.</summary>
    Never,

    /// <summary>The line breaks, and nothing is done.</summary>
    CutBefore,

    /// <summary>All is done, and the line breaks.</summary>
    CutAfter,
}

/// <summary>What goes wrong on one route.</summary>
/// <param name="Code">of files and pages, the HTTP status</param>
/// <param name="Delay">of a late answer; without one it comes when the switch is taken back</param>
public sealed record Switch(Trouble Trouble, int Code = 0, TimeSpan? Delay = null, bool Once = false)
{
    readonly TaskCompletionSource met = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly TaskCompletionSource takenBack = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Done when the first request has run into it.</summary>
    public Task Met => met.Task;

    internal Task TakenBack => takenBack.Task;
    internal bool Meet() => met.TrySetResult();
    internal void TakeBack() => takenBack.TrySetResult();
}

/// <summary>Lets requests fail on purpose: for tests, and for people at work on the game.</summary>
public sealed class Switches
{
    readonly ConcurrentDictionary<string, Switch> switches = [];

    /// <param name="path">a route, or "push/heartbeat" and "chat/heartbeat" for the answers on the sockets</param>
    public Switch Set(string path, Switch trouble)
    {
        TakeBack(path);
        return switches[path] = trouble;
    }

    /// <summary>What waits for it goes on: late answers come, and lines without an answer break.</summary>
    public void TakeBack(string path)
    {
        if (switches.TryRemove(path, out var trouble)) trouble.TakeBack();
    }

    public void TakeAllBack()
    {
        foreach (var path in switches.Keys) TakeBack(path);
    }

    /// <summary>What the next request on this path meets.</summary>
    internal Switch? Take(string path) =>
        switches.TryGetValue(path, out var trouble) && (trouble.Meet() || !trouble.Once) ? trouble : null;
}
