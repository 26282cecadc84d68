/*
 * Adds up frame time and advances an image's sprite once per interval, restarting from startIndex
 * at each activation.
 */
using Engine;

namespace WordSort;

/// <summary>A flip-book: shows one picture after the other, over and over.</summary>
public sealed partial class ImageSequence : Component
{
    float currTime;
    int currIndex;

    public Sprite[] frames = [];

    /// <summary>Seconds for each.</summary>
    public float interval = 0.1f;
    public int startIndex;

    protected override void Activated()
    {
        base.Activated();
        (currTime, currIndex) = (0, startIndex);
        Show();
    }

    protected override void Frame()
    {
        if (frames.Length == 0 || (currTime += World.Current.Clock.Delta) < interval) return;
        // Skips pictures after a long frame: 0.25 s at interval 0.1 advances two and carries 0.05
        // over. Without a positive interval, it advances one per frame.
        currIndex += interval > 0 ? (int)(currTime / interval) : 1;
        currTime = interval > 0 ? currTime % interval : 0;
        Show();
    }

    void Show()
    {
        if (frames.Length > 0) Get<Image>()!.Sprite = frames[currIndex %= frames.Length];
    }
}
