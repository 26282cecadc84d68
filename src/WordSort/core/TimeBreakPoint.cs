using Engine;

namespace WordSort;

/// <summary>Tells people at work on the game how long the steps of the start take.</summary>
public static partial class TimeBreakPoint
{
    const string Tag = "<color=magenta>TimeBreakPoint---></color>";

    static readonly PerWorld<Dictionary<string, double>> started = new(() => []);

    /// <summary>A step that has begun already keeps its begin.</summary>
    public static void Begin(string name)
    {
        if (GameDefine.LogEnabled) started.Value.TryAdd(name, World.Current.Clock.RealTime);
    }

    /// <param name="format">the line to write, with {0} for the milliseconds</param>
    public static void End(string name, string format = "")
    {
        if (!started.Value.Remove(name, out var begin)) return;
        var milliseconds = (long)((World.Current.Clock.RealTime - begin) * 1000);
        Debug.LogWarningFormat(format == "" ? $"{Tag}{name}   Time:{{0}}" : format, milliseconds);
    }
}
