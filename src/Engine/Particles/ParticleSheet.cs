using SkiaSharp;

namespace Engine;

/// <summary>All pictures of an effect in one image, so that one call draws all its particles. What tumbles is there from every side.</summary>
sealed class ParticleSheet : IDisposable
{
    /// <summary>Views from the front to the edge.</summary>
    const int Views = 8;

    /// <summary>Room around each picture, so that none shines into the next one.</summary>
    const int Gap = 2;

    readonly List<Sprite> sprites = [];
    SKRect[] cells = [];
    bool tumbles;

    public SKImage? Image { get; private set; }

    /// <summary>Pixels for each unit of a particle of natural size.</summary>
    public float Density { get; private set; }

    /// <param name="facing">1 = from the front, 0 = from the edge</param>
    public SKRect Cell(int sprite, float facing) => tumbles ? cells[sprite * Views + (int)MathF.Round(MathF.Acos(Math.Min(facing, 1)) * (Views - 1) * 2 / MathF.PI)] : cells[sprite];

    public void Update(List<Sprite> wanted, bool tumbling, float density)
    {
        // While an effect grows or shrinks, a sheet that is somewhat too large or too small still looks the same.
        if (Image != null && tumbles == tumbling && density < Density * 1.2f && density > Density * 0.4f && sprites.SequenceEqual(wanted)) return;
        sprites.Clear();
        sprites.AddRange(wanted);
        (Density, tumbles) = (density, tumbling);
        cells = new SKRect[sprites.Count * (tumbling ? Views : 1)];
        var (width, bottom) = (1f, 0f);
        for (var i = 0; i < cells.Length; i++)
        {
            var bounds = Picture(i).CullRect;
            cells[i] = SKRect.Create(Gap, bottom + Gap, MathF.Ceiling(bounds.Width * density), MathF.Ceiling(bounds.Height * density * Height(i)));
            (width, bottom) = (Math.Max(width, cells[i].Right + Gap), cells[i].Bottom + Gap);
        }
        using var surface = SKSurface.Create(new SKImageInfo((int)width, Math.Max(1, (int)bottom)));
        for (var i = 0; i < cells.Length; i++)
        {
            surface.Canvas.SetMatrix(new SKMatrix(density, 0, cells[i].Left, 0, density * Height(i), cells[i].Top, 0, 0, 1));
            surface.Canvas.DrawPicture(Picture(i));
        }
        Image?.Dispose();
        Image = surface.Snapshot();
    }

    SKPicture Picture(int cell) => sprites[tumbles ? cell / Views : cell].Picture;

    /// <summary>Even from the edge something is to be seen.</summary>
    float Height(int cell) => tumbles ? Math.Max(0.1f, MathF.Cos(cell % Views * MathF.PI / 2 / (Views - 1))) : 1;

    public void Dispose()
    {
        Image?.Dispose();
        Image = null;
    }
}
