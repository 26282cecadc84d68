using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>Bends the text on its object over a circle whose centre lies below it.</summary>
public sealed class CircleText : Component, ITextEffect
{
    float _radius = 100, _spaceCoff = 1;

    /// <summary>0 or less = a straight line.</summary>
    public float radius { get => _radius; set => Change(ref _radius, value); }

    /// <summary>Stretches the way between the letters.</summary>
    public float spaceCoff { get => _spaceCoff; set => Change(ref _spaceCoff, value); }

    void Change(ref float field, float value)
    {
        field = value;
        Get<Text>()?.Changed();
    }

    void ITextEffect.Change(Span<TextQuad> letters, TextLayout layout)
    {
        if (radius <= 0 || letters.Length == 0) return;
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var letter in letters) (left, right) = (Math.Min(left, letter.TopLeft.X), Math.Max(right, letter.TopRight.X));
        var middle = (left + right) / 2;
        foreach (ref var letter in letters)
        {
            var way = letter.Center.X - middle;
            var turn = SKMatrix.CreateRotation(way * spaceCoff / radius, middle, letter.BottomLeft.Y + radius);
            letter.Transform(turn.PreConcat(SKMatrix.CreateTranslation(-way, 0)));
        }
    }
}
