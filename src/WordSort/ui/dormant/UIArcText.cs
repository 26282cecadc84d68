using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Bends the text on its object over a circle, and can make some of its letters swell for a moment.</summary>
public class UIArcText : Component, ITextEffect
{
    readonly record struct PopState(int StartCharIndex, int EndCharIndex, double StartTime);

    PopState? _pop;
    float radius = 300, spaceCoff = 1;

    /// <summary>Of the circle below the text; 0 = straight.</summary>
    public float Radius { get => radius; set => Set(ref radius, value); }

    /// <summary>How far apart the letters stand, as a factor.</summary>
    public float SpaceCoff { get => spaceCoff; set => Set(ref spaceCoff, value); }

    /// <summary>Size at the height of a swell, and its seconds.</summary>
    public float popScale = 1.2f, popDuration = 0.25f;

    void Set(ref float field, float value)
    {
        field = value;
        MarkDirty();
    }

    public void MarkDirty() => Get<UIText>()?.Changed();

    /// <summary>Lets letters swell, both ends included. False when the text has no letter at the start.</summary>
    public bool PopRange(int start, int end)
    {
        if (Get<UIText>() is not { } text || start < 0 || end < start || start >= text.Layout.Characters.Length) return false;
        _pop = new(start, Math.Min(end, text.Layout.Characters.Length - 1), World.Current.Clock.UnscaledTime);
        MarkDirty();
        return true;
    }

    /// <summary>Lets the first place where the word stands swell.</summary>
    public bool PopWord(string word)
    {
        if (word == "" || Get<UIText>() is not { } text || text.Layout.Text.IndexOf(word, StringComparison.Ordinal) is not (>= 0 and var at)) return false;
        var characters = text.Layout.Characters;
        var (start, end) = (0, 0);
        for (var i = 0; i < characters.Length; i++)
        {
            if (characters[i].Start <= at) start = i;
            if (characters[i].Start < at + word.Length) end = i;
        }
        return PopRange(start, end);
    }

    protected override void Activated()
    {
        base.Activated();
        MarkDirty();
    }

    protected override void Deactivated()
    {
        MarkDirty();
        base.Deactivated();
    }

    protected override void LateFrame()
    {
        base.LateFrame();
        if (_pop == null) return;
        MarkDirty();
        if (PopTime >= 1) _pop = null;
    }

    double PopTime => _pop is { } pop && popDuration > 0 ? Math.Max(0, (World.Current.Clock.UnscaledTime - pop.StartTime) / popDuration) : 1;

    public void Change(Span<TextQuad> letters, TextLayout layout)
    {
        if (radius <= 0) return;
        var middle = Box.Pivot.X * Box.Size.X;
        var swell = 1 + (popScale - 1) * (float)Math.Sin(Math.PI * Math.Min(1, PopTime));
        foreach (ref var letter in letters)
        {
            var center = letter.Center;
            var angle = (center.X - middle) * spaceCoff / radius;
            var (sin, cos) = MathF.SinCos(angle);
            var scale = _pop is { } pop && letter.Letter >= pop.StartCharIndex && letter.Letter <= pop.EndCharIndex ? swell : 1;
            // Down the circle to either side, turned along it.
            letter.Transform(SKMatrix.CreateTranslation(-center.X, -center.Y)
                .PostConcat(SKMatrix.CreateRotation(angle))
                .PostConcat(SKMatrix.CreateScale(scale, scale))
                .PostConcat(SKMatrix.CreateTranslation(middle + radius * sin, center.Y + radius * (1 - cos))));
        }
    }
}
