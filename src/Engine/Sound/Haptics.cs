namespace Engine;

/// <summary>One vibration: which pattern, how strong, and when on the clock's real time.</summary>
public readonly record struct HapticPlay(string Clip, float Level, double Time);

/// <summary>The machine's vibration. No desktop has a motor, so what would be felt is remembered instead.</summary>
public sealed class Haptics(Clock clock)
{
    const int Remembered = 100;

    readonly Queue<HapticPlay> played = [];

    /// <summary>Whether the machine claims to vibrate, which is for the settings to say. Without it nothing plays.</summary>
    public bool Supported { get; set; }

    /// <summary>Strength of the vibrations to come, from 0 to 1.</summary>
    public float OutputLevel { get; set; } = 1;

    /// <summary>The latest vibrations, the oldest first.</summary>
    public IReadOnlyCollection<HapticPlay> Played => played;

    public void Play(string clip)
    {
        if (!Supported) return;
        if (played.Count == Remembered) played.Dequeue();
        played.Enqueue(new HapticPlay(clip, OutputLevel, clock.RealTime));
    }
}
