using System.Numerics;
using Engine;

namespace WordSort;

public sealed partial class UITweenTool
{
    static readonly Curve backward = new(new(0, 1, -1, -1), new(1, 0, -1, -1));

    /// <summary>Tracks on other objects, which it plays with its own.</summary>
    public List<UITweenBase> datas = [];

    public bool isPlaying => sequence is { IsActive: true };

    protected override void Started()
    {
        base.Started();
        if (datas.Count == 0) return;
        SetUp();
        if (_isAutoPlay) Play();
    }

    /// <summary>Takes up tracks that were added.</summary>
    public void SetUp()
    {
        OnReset();
        tracks = [.. Owner.Components.OfType<UITweenBase>(), .. datas];
    }

    /// <param name="reverse">from the end to the start</param>
    public void Play(bool reverse)
    {
        if (!reverse || tracks.Length == 0)
        {
            Play();
            return;
        }
        sequence?.Complete();
        // Its tracks learn their ends from their start, which nobody shall see.
        sequence = Together().Ease(backward).OnStart(() => Array.ForEach(tracks, static track => track.Reset()));
    }

    /// <summary>Ends the play as if it had been seen.</summary>
    public void OnComplete() => sequence?.Complete();
}

public abstract partial class UITweenBase
{
    /// <summary>Keeps the delay and the duration within limits, in seconds.</summary>
    public void Clamp(float min, float max) => (delay, duration) = (Math.Clamp(delay, min, max), Math.Clamp(duration, min, max));
}

/// <summary>Of a text's outline.</summary>
public sealed class UITweenOutline : UITweenBase
{
    public Color startColor = Color.White, endColor = Color.White;

    Text Text => Get<Text>()!;

    public override void Reset() => Text.OutlineColor = startColor;
    public override Tween Start() => new ValueTween<Color>(() => Text.OutlineColor, color => Text.OutlineColor = color, endColor, duration, Color.Lerp);
}

public sealed class UITweenPosition : UITweenBase
{
    public Vector2 startPos, endPos;

    public override void Reset() => Box.AnchoredPosition = startPos;
    public override Tween Start() => Box.MoveAnchored(endPos, duration);
}

public sealed class UITweenRotation : UITweenBase
{
    public Vector3 startEulerAngle, endEulerAngle;
    public int loopTime = 1;

    public override void Reset() => Box.Rotation = startEulerAngle;
    public override Tween Start() => Box.RotateTo(endEulerAngle, duration).Loop(loopTime);
}
