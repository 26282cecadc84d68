using Engine;

namespace WordSort;

/// <summary>The frame rate, and its average over many samples.</summary>
/// <param name="interval">seconds for one sample; 0 = each frame is one</param>
/// <param name="recordLen">samples until the average counts</param>
public sealed class FPSCounter(float interval, int recordLen)
{
    const float Expected = 60;

    readonly Queue<float> history = new(recordLen + 1);
    double accumulatedFPS, total;
    int count;

    public float fps { get; private set; }

    public float averageFPS => history.Count < recordLen ? Expected : (float)(accumulatedFPS / history.Count);

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        var delta = World.Current.Clock.UnscaledDelta;
        // A frame without time would count as endlessly fast.
        if (delta <= 0) return;
        count++;
        total += delta;
        if (total < interval) return;
        fps = (float)(count / total);
        (count, total) = (0, 0);
        if (history.Count > recordLen) accumulatedFPS -= history.Dequeue();
        history.Enqueue(fps);
        accumulatedFPS += fps;
    }

    public void Reset()
    {
        history.Clear();
        (fps, accumulatedFPS, count, total) = (0, 0, 0, 0);
    }
}
