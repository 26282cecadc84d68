using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>In a window wider than the game, lets light and confetti end softly at its sides, as in the dark around it.</summary>
public sealed class SoftSides : Graphic
{
    const float Reach = 200;

    /// <summary>The workshop's walls behind the mask of a popup.</summary>
    static readonly SKColor dark = new(0x13, 0x09, 0x05);

    public override bool Touchable => false;

    public override void Draw(Painter painter)
    {
        if (World.Current.Screen.Offset.X <= 0) return;
        var (width, height) = (Box.Size.X, Box.Size.Y);
        Shade(0, Reach);
        Shade(width, width - Reach);

        void Shade(float from, float to)
        {
            using var shader = SKShader.CreateLinearGradient(new(from, 0), new(to, 0), [dark, dark.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            painter.Canvas.DrawRect(SKRect.Create(Math.Min(from, to), 0, Reach, height), paint);
        }
    }
}
