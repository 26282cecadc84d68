using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Where in their object's box particles are born.</summary>
public enum BirthPlace { Middle, Box, Circle }

/// <summary>
/// Many small pictures that are born in the object's box, fly, and fade. They start whenever the object becomes active. Two numbers stand
/// for the least and the most, from which each particle gets its own; a curve over life runs from 0 = birth to 1 = death.
/// </summary>
public class Particles : Graphic
{
    static readonly Curve constant = new(new CurveKey(0, 1, 0, 0));

    readonly List<Particle> alive = [];
    readonly ParticleSheet sheet = new();
    Dice? dice;
    readonly Predicate<Particle> dead;
    double time, nextBurst, nextBirth;
    float offset;
    int born;
    SKRect[] cells = [];
    SKRotationScaleMatrix[] places = [];
    SKColor[] colors = [];

    public Particles()
    {
        Touchable = false;
        dead = particle => time - particle.Born >= particle.Life;
    }

    // --- Birth

    /// <summary>Each particle gets one of them.</summary>
    public List<Sprite> Sprites { get; set; } = [];

    /// <summary>Each particle gets one of them.</summary>
    public List<Color> Colors { get; set; } = [];

    /// <summary>So many at once, at the start of each round.</summary>
    public int Burst { get; set; }

    /// <summary>So many a second.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds of a round, before it ends or begins again.</summary>
    public float Duration { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>Seconds before the first round.</summary>
    public float Delay { get; set; }

    public BirthPlace Place { get; set; }

    // --- Movement

    /// <summary>Seconds.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>Units a second.</summary>
    public Vector2 Speed { get; set; }

    /// <summary>Degrees: 0 = right, 90 = up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>Degrees around the direction: 360 = every way.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>Fly from the box's middle through the place of birth, in place of the direction.</summary>
    public bool Outward { get; set; }

    /// <summary>Units a second that falling grows by each second.</summary>
    public float Gravity { get; set; }

    /// <summary>How quickly the air stops them: the share of speed lost in a second, at the start.</summary>
    public float Drag { get; set; }

    /// <summary>Stay where they are on the screen when the object moves.</summary>
    public bool InWorld { get; set; }

    // --- Looks

    /// <summary>1 = the sprite's natural size.</summary>
    public Vector2 Size { get; set; } = Vector2.One;
    public Curve SizeOverLife { get; set; } = constant;
    public Curve AlphaOverLife { get; set; } = constant;

    /// <summary>Evenly spaced over life, laid over the particle's own colour.</summary>
    public Color[] ColorOverLife { get; set; } = [];

    /// <summary>Degrees at birth.</summary>
    public Vector2 Angle { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Turns a second about their own long axis, as falling paper does.</summary>
    public Vector2 Tumble { get; set; }

    /// <summary>Under each particle its shape in this colour; clear = none.</summary>
    public Color Shadow { get; set; } = Color.Clear;
    public Vector2 ShadowOffset { get; set; } = new(6, -6);

    // --- Steering

    public bool IsEmitting { get; private set; }

    /// <summary>Some are still to come or to be seen.</summary>
    public bool IsPlaying => IsEmitting || alive.Count > 0;

    /// <summary>Begins anew, from nothing.</summary>
    public void Play()
    {
        (time, nextBurst, nextBirth, IsEmitting) = (-Delay, 0, Rate * World.Current.ParticleShare > 0 ? 0 : double.PositiveInfinity, true);
        alive.Clear();
        (dice, born) = (null, 0);
        Changed();
    }

    /// <summary>No new ones come; those that fly live on.</summary>
    public void Stop() => IsEmitting = false;

    public void FastForward(float seconds)
    {
        if (!IsPlaying) return;
        time += seconds;
        var seen = alive.Count > 0;
        if (IsEmitting) Emit();
        alive.RemoveAll(dead);
        if (seen || alive.Count > 0) Changed();
    }

    protected override void Activated()
    {
        base.Activated();
        Play();
    }

    protected override void Frame() => FastForward(World.Current.Clock.Delta);

    protected override void Deactivated()
    {
        Stop();
        alive.Clear();
        base.Deactivated();
    }

    protected override void Destroyed()
    {
        sheet.Dispose();
        base.Destroyed();
    }

    public override bool Covers(Vector2 point) => false;

    // --- Life

    /// <summary>All that a particle gets at its birth. Where it is and how it looks follows from its age alone, whatever the frames were.</summary>
    readonly record struct Particle(double Born, float Life, Vector2 From, Vector2 Velocity, float Size, float Angle, float Spin, float Tumble, int Sprite, Color Color);

    /// <summary>Lets all be born that is due by now, each at its own time.</summary>
    void Emit()
    {
        if (dice == null)
        {
            // An own one: what else is random in the game doesn't depend on how many particles were seen, nor on windows that are made ready.
            dice = new Dice(World.Current.Dice.Range(0, int.MaxValue));
            offset = dice.Range(0f, 1f);
        }
        var (share, round) = (World.Current.ParticleShare, Math.Max(Duration, 0.01f));
        while (Math.Min(nextBurst, nextBirth) <= time)
        {
            if (nextBurst <= nextBirth)
            {
                for (var left = (int)MathF.Ceiling(Burst * share); left > 0; left--) GiveBirth(nextBurst);
                nextBurst = Loop ? nextBurst + round : double.PositiveInfinity;
            }
            else
            {
                GiveBirth(nextBirth);
                nextBirth += 1 / (Rate * share);
                if (!Loop && nextBirth > round) nextBirth = double.PositiveInfinity;
            }
        }
        IsEmitting = !double.IsPositiveInfinity(Math.Min(nextBurst, nextBirth));
    }

    void GiveBirth(double at)
    {
        var rect = Box.Rect;
        var half = new Vector2(rect.Width, rect.Height) / 2;
        // Chance alone makes heaps and holes: these steps fill the place and the directions evenly, however many there are.
        born++;
        var (across, up) = (Evenly(0.6180340f), Evenly(0.4142136f));
        var place = Place switch
        {
            BirthPlace.Box => new Vector2(across, up) * 2 - Vector2.One,
            BirthPlace.Circle => Toward(across * 360) * MathF.Sqrt(up),
            _ => Vector2.Zero,
        };
        var way = Toward(Direction + Spread * (0.5f - across));
        // Away from a wide box means up or down for most places in it.
        if (Outward && place != Vector2.Zero) way = Vector2.Normalize(place / Vector2.Max(half, Vector2.One));
        var (from, velocity) = (rect.Center + place * half, way * Between(Speed));
        if (InWorld) (from, velocity) = (Vector2.Transform(from, Box.World), Vector2.TransformNormal(velocity, Box.World));
        alive.Add(new(at, Between(Life), from, velocity, Between(Size), Between(Angle), Between(Spin), Between(Tumble),
            dice!.Range(0, Sprites.Count), Colors.Count > 0 ? dice.Pick(Colors) : Color.White));
    }

    float Evenly(float step) => (offset + born * step) % 1;

    float Between(Vector2 range) => dice!.Range(range.X, range.Y);

    static Vector2 Toward(float degrees) => MathF.SinCos(degrees * MathF.PI / 180) is var (sin, cos) ? new(cos, sin) : default;

    Vector2 PlaceOf(in Particle particle, float age)
    {
        var fall = new Vector2(0, -Gravity);
        if (Drag <= 0) return particle.From + particle.Velocity * age + fall * (age * age / 2);
        var slowed = (1 - MathF.Exp(-Drag * age)) / Drag;
        return particle.From + particle.Velocity * slowed + fall * ((age - slowed) / Drag);
    }

    // --- Drawing

    public override void Draw(Painter painter)
    {
        if (alive.Count == 0 || Sprites.Count == 0) return;
        sheet.Update(Sprites, Tumble != Vector2.Zero, painter.Density * Math.Min(1, Size.Y));
        if (cells.Length < alive.Count)
        {
            var room = (int)BitOperations.RoundUpToPowerOf2((uint)alive.Count);
            (cells, places, colors) = (new SKRect[room], new SKRotationScaleMatrix[room], new SKColor[room]);
        }
        var rect = Box.Rect;
        var fromWorld = Matrix4x4.Identity;
        if (InWorld) Matrix4x4.Invert(Box.World, out fromWorld);
        for (var i = 0; i < alive.Count; i++)
        {
            ref readonly var particle = ref CollectionsMarshal.AsSpan(alive)[i];
            var age = (float)(time - particle.Born);
            var share = age / particle.Life;
            var place = PlaceOf(particle, age);
            if (InWorld) place = Vector2.Transform(place, fromWorld);
            var facing = particle.Tumble == 0 ? 1 : MathF.Cos((particle.Tumble * age + particle.Angle) * MathF.Tau);
            var cell = cells[i] = sheet.Cell(particle.Sprite, MathF.Abs(facing));
            var (sin, cos) = MathF.SinCos(-(particle.Angle + particle.Spin * age) * MathF.PI / 180);
            var scale = particle.Size * SizeOverLife.At(share) / sheet.Density;
            (sin, cos) = (sin * scale, cos * scale);
            // The matrix places the cell's upper left corner; the particle is its middle.
            places[i] = new(cos, sin, place.X - rect.X - (cos * cell.Width - sin * cell.Height) / 2, rect.Top - place.Y - (sin * cell.Width + cos * cell.Height) / 2);
            var color = particle.Color * painter.Tint * Gradient(share);
            // The back of a thing that tumbles lies in its own shadow.
            if (facing < 0) color = new(color.R * 0.87f, color.G * 0.85f, color.B * 0.87f, color.A);
            colors[i] = color.WithAlpha(color.A * AlphaOverLife.At(share)).ToSkia();
        }
        // The arrays are as long as they once had to be: what is over has no size.
        for (var i = alive.Count; i < cells.Length; i++) places[i] = default;
        if (Shadow.A > 0 && World.Current.ParticleShadows) DrawShadows(painter.Canvas);
        painter.Canvas.DrawAtlas(sheet.Image!, cells, places, colors, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear), null);
    }

    void DrawShadows(SKCanvas canvas)
    {
        using var shape = SKColorFilter.CreateBlendMode(Shadow.ToSkia(), SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = shape };
        canvas.Translate(ShadowOffset.X, -ShadowOffset.Y);
        canvas.DrawAtlas(sheet.Image!, cells, places, colors, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Translate(-ShadowOffset.X, ShadowOffset.Y);
    }

    Color Gradient(float share)
    {
        if (ColorOverLife.Length == 0) return Color.White;
        var at = share * (ColorOverLife.Length - 1);
        var first = Math.Min((int)at, ColorOverLife.Length - 1);
        return Color.Lerp(ColorOverLife[first], ColorOverLife[Math.Min(first + 1, ColorOverLife.Length - 1)], at - first);
    }
}
