using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Moves, turns or colours single letters of the text on its object, each time the text was painted anew or the effect asks for it with <see cref="Graphic.Changed"/>.</summary>
public interface ITextEffect
{
    void Change(Span<TextQuad> letters, TextLayout layout);
}

/// <summary>A text in its box. Lengths of outline and shadow are in units at the full font size and shrink with the letters.</summary>
public class Text : Graphic, ILayoutSize, ITextPictures
{
    readonly TextPicture picture = new();
    TextLetters? letters;
    int lettersVersion = -1;
    string content = "";
    TextSettings settings;
    TextPaint? paint;
    TextLayout? layout;
    Vector2 layoutSize;

    float soft = 0.055f, outline, shadowBlur, shadowSpread;
    Color outlineColor = Color.Clear, shadowColor = Color.Clear, lightColor = Color.White;
    Vector2 shadowOffset;
    TextGradient? gradient;
    float lightPosition = -1, lightWidth = 0.8f, lightAngle = 35;

    public Text() : this(TextSettings.Default) { }

    protected Text(TextSettings settings) => this.settings = settings;

    /// <summary>What is written. An equal text changes nothing.</summary>
    public virtual string Content
    {
        get => content;
        set
        {
            value ??= "";
            if (content == value) return;
            content = value;
            LayoutAnew();
        }
    }

    /// <summary>Everything that decides where letters stand.</summary>
    public TextSettings Settings
    {
        get => settings;
        set
        {
            if (settings == value) return;
            settings = value;
            paint = null;
            LayoutAnew();
        }
    }

    public string Font { get => settings.Font; set => Settings = settings with { Font = value }; }
    public int Weight { get => settings.Weight; set => Settings = settings with { Weight = value }; }
    public float Size { get => settings.Size; set => Settings = settings with { Size = value }; }

    /// <summary>Above 0: a text that does not fit shrinks down to this size.</summary>
    public float MinSize { get => settings.MinSize; set => Settings = settings with { MinSize = value }; }
    public float LetterSpacing { get => settings.LetterSpacing; set => Settings = settings with { LetterSpacing = value }; }
    public float LineHeight { get => settings.LineHeight; set => Settings = settings with { LineHeight = value }; }
    public Anchor Anchor { get => settings.Anchor; set => Settings = settings with { Anchor = value }; }
    public bool Wrap { get => settings.Wrap; set => Settings = settings with { Wrap = value }; }
    public bool Balance { get => settings.Balance; set => Settings = settings with { Balance = value }; }
    public TextOverflow Overflow { get => settings.Overflow; set => Settings = settings with { Overflow = value }; }

    /// <summary>Above 0: the room for a line, in place of the box's width.</summary>
    public float MaxWidth { get => settings.MaxWidth; set => Settings = settings with { MaxWidth = value }; }

    /// <summary>Off for what players write: tags are then shown as they were typed.</summary>
    public bool RichText { get => settings.RichText; set => Settings = settings with { RichText = value }; }
    public TextDirection Direction { get => settings.Direction; set => Settings = settings with { Direction = value }; }

    /// <summary>Roundness of the letters, in parts of their size; more makes them fatter.</summary>
    public float Soft { get => soft; set => SetPaint(ref soft, value); }
    public float Outline { get => outline; set => SetPaint(ref outline, value); }
    public Color OutlineColor { get => outlineColor; set => SetPaint(ref outlineColor, value); }
    public Color ShadowColor { get => shadowColor; set => SetPaint(ref shadowColor, value); }

    /// <summary>To the right and upward.</summary>
    public Vector2 ShadowOffset { get => shadowOffset; set => SetPaint(ref shadowOffset, value); }
    public float ShadowBlur { get => shadowBlur; set => SetPaint(ref shadowBlur, value); }
    public float ShadowSpread { get => shadowSpread; set => SetPaint(ref shadowSpread, value); }
    public TextGradient? Gradient { get => gradient; set => SetPaint(ref gradient, value); }

    /// <summary>A stripe of light over the letters, from 0 (left of the text) to 1 (right of it). Outside of that there is none.</summary>
    public float LightPosition { get => lightPosition; set => Set(ref lightPosition, value); }
    public Color LightColor { get => lightColor; set => Set(ref lightColor, value); }
    public float LightWidth { get => lightWidth; set => Set(ref lightWidth, value); }
    public float LightAngle { get => lightAngle; set => Set(ref lightAngle, value); }

    /// <summary>The letters in their places, for the box as it is now.</summary>
    public TextLayout Layout
    {
        get
        {
            var size = Box.Size;
            if (layout == null || layoutSize != size)
            {
                layoutSize = size;
                layout = new TextLayout(Shown, settings, size.X, size.Y, this);
            }
            return layout;
        }
    }

    /// <summary>What the letters are made from; a subclass may show something else than was written.</summary>
    protected virtual string Shown => content;

    public float PreferredWidth => Layout.PreferredWidth;
    public float PreferredHeight => Layout.PreferredHeight;

    public virtual float PreferredSize(int axis) => axis == 0 ? MathF.Ceiling(PreferredWidth) : PreferredHeight;

    /// <summary>The index of the link under a world point, or -1.</summary>
    public int LinkAt(Vector3 worldPoint)
    {
        var point = Box.PointFromWorld(worldPoint);
        var rect = Box.Rect;
        return Layout.LinkAt(point.X - rect.X, rect.Top - point.Y);
    }

    /// <summary>Call when <see cref="Shown"/> has changed.</summary>
    protected void LayoutAnew()
    {
        layout = null;
        Changed();
        Box.LayoutChanged();
    }

    void SetPaint<T>(ref T field, T value)
    {
        if (Set(ref field, value)) paint = null;
    }

    TextPaint MakePaint()
    {
        var em = 1 / Math.Max(1, settings.Size);
        return new TextPaint
        {
            Soft = soft,
            Outline = outline * em,
            OutlineColor = outlineColor,
            ShadowColor = shadowColor,
            ShadowOffset = new SKPoint(shadowOffset.X * em, -shadowOffset.Y * em),
            ShadowBlur = shadowBlur * em,
            ShadowSpread = shadowSpread * em,
            Gradient = gradient,
        };
    }

    /// <summary>The longest part of the first drawing, for any thread. Null when it is done, or when letters are drawn one by one.</summary>
    internal Action? FirstPainting(Color color, float density)
    {
        if (picture.IsPainted || gradient is { PerLetter: true } || Owner.Get<ITextEffect>() != null || Layout.Runs.Count == 0) return null;
        var (placed, brush) = (Layout, paint ??= MakePaint());
        return () => picture.Prepare(placed, brush, color with { A = 1 }, density);
    }

    public override void Draw(Painter painter)
    {
        paint ??= MakePaint();
        if (Owner.Get<ITextEffect>() is Component { ActiveAndEnabled: true } effect)
        {
            DrawLetters(painter, (ITextEffect)effect);
            return;
        }
        TextLight? light = lightPosition is > 0 and < 1 ? new TextLight(lightColor, lightPosition, lightWidth, lightAngle) : null;
        picture.Draw(painter.Canvas, Layout, paint, painter.Tint, light);
        // While its scale moves a text is drawn stretched; once more when it rests.
        if (!picture.Sharp) World.Current.Redraw();
    }

    void DrawLetters(Painter painter, ITextEffect effect)
    {
        letters ??= new TextLetters();
        var fresh = letters.Prepare(painter.Canvas, Layout, paint!, painter.Tint);
        if (fresh || lettersVersion != Version)
        {
            lettersVersion = Version;
            letters.Flatten();
            effect.Change(letters.Quads, Layout);
        }
        letters.Draw(painter.Canvas);
    }

    float? ITextPictures.Aspect(string name) => World.Current.Assets.Sprite(name) is { } sprite ? sprite.Size.Width / sprite.Size.Height : null;

    void ITextPictures.Draw(SKCanvas canvas, string name, SKRect area)
    {
        if (World.Current.Assets.Sprite(name) is not { } sprite) return;
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / sprite.Size.Width, area.Height / sprite.Size.Height);
        canvas.DrawPicture(sprite.Picture);
        canvas.Restore();
    }

    protected override void Destroyed()
    {
        picture.Dispose();
        letters?.Dispose();
        base.Destroyed();
    }
}
