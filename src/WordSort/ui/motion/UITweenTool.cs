using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Plays the tracks that stand beside it in a template, all at once: motion without code and without a clip.</summary>
public sealed partial class UITweenTool : Component
{
    UITweenBase[] tracks = [];
    Sequence? sequence;

    /// <summary>Each time when its object becomes active.</summary>
    public bool _isAutoPlay;

    /// <summary>Called when the longest track has ended, or when the play is ended before that.</summary>
    public Action? onComplete;

    protected override void Created()
    {
        base.Created();
        tracks = [.. Owner.Components.OfType<UITweenBase>()];
    }

    protected override void Activated()
    {
        base.Activated();
        if (_isAutoPlay) Play();
    }

    public void Play()
    {
        OnReset();
        if (tracks.Length > 0) sequence = Together();
    }

    Sequence Together()
    {
        var all = new Sequence().TieTo(Owner).OnComplete(() => onComplete?.Invoke());
        foreach (var track in tracks) all.Insert(0, track.Start().Delay(track.delay).Ease(track.ease));
        return all;
    }

    /// <summary>Ends the play and puts all back to its start.</summary>
    public void OnReset()
    {
        var ending = sequence;
        sequence = null;
        ending?.Complete();
        // Whoever heard of that may have played it again.
        sequence?.Kill();
        foreach (var track in tracks) track.Reset();
    }
}

/// <summary>One value that a <see cref="UITweenTool"/> leads from its start to its end. Times are seconds.</summary>
public abstract partial class UITweenBase : Component
{
    public float delay, duration;
    public Ease ease = Ease.OutQuad;

    public abstract void Reset();

    /// <summary>The way from the start to the end.</summary>
    public abstract Tween Start();
}

public sealed class UITweenScale : UITweenBase
{
    public Vector2 startScale, endScale = Vector2.One;

    public override void Reset() => Box.Scale = Turned(startScale);
    public override Tween Start() => Box.ScaleTo(Turned(endScale), duration);

    Vector3 Turned(Vector2 scale) => new(Get<UITweenReverse>() != null && LangMgr.Instance.IsArabic() ? -scale.X : scale.X, scale.Y, 1);
}

/// <summary>Of a picture or a text.</summary>
public sealed class UITweenColor : UITweenBase
{
    public Color startColor = Color.White, endColor = Color.White;

    public override void Reset() => Get<Graphic>()!.Color = startColor;
    public override Tween Start() => Get<Graphic>()!.ColorTo(endColor, duration);
}

/// <summary>Marks an object whose scale tracks are mirrored in Arabic, as what they scale is.</summary>
public sealed class UITweenReverse : Component;
