using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>
/// Lets the title on its object stand on a gentle arc and pop up letter by letter. In Arabic, whose letters hang together, it stays straight
/// and pops up as one.
/// </summary>
public sealed partial class TitleEffect : Component, ITextEffect
{
    /// <summary>So many letters come together, each later one a step behind.</summary>
    const int First = 4;
    const float Step = 0.0334f, PopTime = 0.3f;

    /// <summary>Null until it plays: nothing is seen.</summary>
    double? start;

    /// <summary>Of the first letter, in degrees; the last one leans as far to the other side.</summary>
    public float MaxRotation = 10;

    UIText Title => Get<UIText>()!;

    /// <summary>Makes a title ready, not yet seen.</summary>
    public void PreLoad(string title)
    {
        start = null;
        Title.Content = title;
        Title.Changed();
    }

    public void PlayAni()
    {
        start = World.Current.Clock.Time;
        Title.Changed();
    }

    double Played => start is { } from ? World.Current.Clock.Time - from : 0;

    protected override void LateFrame()
    {
        base.LateFrame();
        if (start != null && Played < PopTime + Step * (Title.Layout.Characters.Length + First)) Title.Changed();
    }

    public void Change(Span<TextQuad> letters, TextLayout layout)
    {
        if (letters.Length == 0) return;
        var (left, right) = (letters[0].TopLeft.X, letters[0].TopRight.X);
        foreach (var letter in letters) (left, right) = (Math.Min(left, letter.TopLeft.X), Math.Max(right, letter.TopRight.X));
        var (middle, half) = ((left + right) / 2, (right - left) / 2);
        var whole = LangMgr.Instance.IsArabic();
        var lean = float.DegreesToRadians(MaxRotation);
        var radius = half / MathF.Sin(Math.Max(lean, 0.01f));
        foreach (ref var letter in letters)
        {
            var center = whole ? new SKPoint(middle, letters[0].Center.Y) : letter.Center;
            var size = Size(whole ? 0 : letter.Letter);
            var change = SKMatrix.CreateTranslation(-center.X, -center.Y).PostConcat(SKMatrix.CreateScale(size, size));
            if (!whole)
            {
                var angle = (center.X - middle) / half * lean;
                center.Y += radius * (1 - MathF.Cos(angle));
                PlaceByLanguage(letter.Letter, ref center, ref angle);
                change = change.PostConcat(SKMatrix.CreateRotation(angle));
            }
            letter.Transform(change.PostConcat(SKMatrix.CreateTranslation(center.X, center.Y)));
        }
    }

    partial void PlaceByLanguage(int letter, ref SKPoint center, ref float angle);

    float Size(int letter)
    {
        if (start == null) return 0;
        var time = (Played - Step * Math.Max(0, letter - First + 1)) / PopTime;
        return time <= 0 ? 0 : time >= 1 ? 1 : Ease.OutBack.At((float)time);
    }
}
