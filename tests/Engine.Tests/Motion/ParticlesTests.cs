/*
 * Runs particle effects on a small headless screen and judges them by the drawn picture and by
 * IsPlaying and IsEmitting. Make builds an effect under the canvas, Step and Run let time pass,
 * and Seen and Picture draw the current state to measure or compare it. The dice have a fixed
 * seed, so chance falls the same way in each run.
 */
using SkiaSharp;

namespace Engine.Tests;

public sealed class ParticlesTests : IDisposable
{
    readonly Headless game = new(new() { Screen = new(200, 200), Dice = new Dice(1) });
    readonly SceneObject canvas = SceneObject.Create("Canvas");

    /// <summary>
    /// Reference and screen are the same size, so speeds and places in units can be read as pixels.
    /// </summary>
    public ParticlesTests() => canvas.Add<Canvas>().Reference = new(200, 200);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The node joins the canvas last, so that the effect begins with its settings complete.
    /// </summary>
    Particles Make(Action<Particles> set)
    {
        var node = new SceneObject("effect");
        node.Box.SizeDelta = new(100, 100);
        var particles = node.Add<Particles>();
        particles.Sprites = [game.World.Assets.Sprite("parts-screens/disc")!];
        particles.Size = new(0.1f);
        set(particles);
        node.SetParent(canvas);
        return particles;
    }

    byte[] Picture()
    {
        using var image = game.Draw(1);
        using var bitmap = SKBitmap.FromImage(image);
        return bitmap.Bytes;
    }

    /// <summary>Where something is seen: left, top, right and bottom.</summary>
    SKRectI Seen()
    {
        using var image = game.Draw(1);
        using var bitmap = SKBitmap.FromImage(image);
        // Grows a box around each pixel whose red is above half. An empty result means that
        // nothing bright was drawn.
        var seen = SKRectI.Empty;
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
                if (bitmap.GetPixel(x, y).Red > 127) seen = seen.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(seen, SKRectI.Create(x, y, 1, 1));
        return seen;
    }

    [Fact]
    public void A_particle_flies_falls_and_dies()
    {
        var particles = Make(effect => (effect.Burst, effect.Speed, effect.Direction, effect.Spread, effect.Gravity) = (1, new(80), 90, 0, 160));
        game.Step();
        var start = Seen();
        Assert.InRange(start.Width, 10, 14);
        Assert.InRange(start.MidX, 99, 101);
        game.Run(0.5);
        // The height after t seconds is 80t - 160t²/2, so 20 at 0.5 s. Picture rows count
        // downwards: 100 - 20 = 80. At 0.95 s it is 3.8, row 96.
        Assert.InRange(Seen().MidY, 79, 82);
        game.Run(0.45);
        Assert.InRange(Seen().MidY, 94, 99);
        game.Run(0.1);
        Assert.False(particles.IsPlaying);
        Assert.True(Seen().IsEmpty);
        game.Step();
        // Once the last particle has gone, the world must come to rest and not go on drawing.
        Assert.False(game.World.NeedsDraw);
    }

    [Fact]
    public void It_looks_the_same_whatever_the_frames_were_and_again_with_the_same_dice()
    {
        static void Set(Particles effect) => (effect.Burst, effect.Rate, effect.Loop, effect.Speed, effect.Drag, effect.Spin, effect.Place) =
            (5, 40, true, new(20, 90), 1, new(-90, 90), BirthPlace.Circle);
        var particles = Make(Set);
        // 1/32 is exact in binary, so 60 frames and 1 + 59/32 of fast forward add up to the same
        // time without rounding.
        game.Step(60, 1 / 32.0);
        var slow = Picture();
        particles.Owner.Destroy();
        // A second instance has a game of its own with the same seed, so the pictures must match
        // byte for byte.
        using var other = new ParticlesTests();
        var fast = other.Make(Set);
        other.game.Step(1, 1 / 32.0);
        fast.FastForward(59 / 32f);
        Assert.Equal(slow, other.Picture());
    }

    [Fact]
    public void Switching_off_and_on_restarts_and_stopping_lets_the_last_ones_live()
    {
        var particles = Make(effect => (effect.Rate, effect.Loop, effect.Life, effect.Place) = (50, true, new(0.2f), BirthPlace.Box));
        game.Run(1);
        particles.Owner.ActiveSelf = false;
        Assert.False(particles.IsPlaying);
        particles.Owner.ActiveSelf = true;
        Assert.True(particles.IsEmitting);
        game.Run(0.5);
        particles.Stop();
        // Stop ends only the births. Those alive last up to 0.2 s more, so after 0.3 s the effect
        // is over.
        Assert.True(particles.IsPlaying);
        game.Run(0.3);
        Assert.False(particles.IsPlaying);
        particles.Play();
        game.Step();
        Assert.False(Seen().IsEmpty);
        // On a slow machine there may be none at all.
        game.World.ParticleShare = 0;
        particles.Play();
        // Longer than a life of 0.2 s, so particles from before the change are gone too.
        game.Run(0.5);
        Assert.True(Seen().IsEmpty);
    }
}
