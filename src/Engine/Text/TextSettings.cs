namespace Engine;

/// <summary>What happens with letters for which the box has no room.</summary>
public enum TextOverflow { Show, Cut, Ellipsis }

/// <summary>Auto: each paragraph follows its first letter that has a direction.</summary>
public enum TextDirection { Auto, LeftToRight, RightToLeft }

/// <summary>
/// All that decides where letters stand. How they are painted is said by <see cref="TextPaint"/>. Lengths with the remark
/// "em" are parts of the font size, so they follow when the text shrinks to fit.
/// </summary>
public sealed record TextSettings
{
    public static readonly TextSettings Default = new();

    /// <summary>Family name of the font; its widths are families of their own, like "Open Sans Condensed".</summary>
    public string Font { get; init; } = "Open Sans SemiCondensed";

    public int Weight { get; init; } = 700;

    public float Size { get; init; } = 40;

    /// <summary>Above 0: a text that does not fit its box shrinks, down to this size.</summary>
    public float MinSize { get; init; }

    /// <summary>Added after each letter, in em. Joined scripts like Arabic take none: it would tear them apart.</summary>
    public float LetterSpacing { get; init; } = 0.025f;

    /// <summary>From one line to the next, in em. The capitals stand in the middle of this height.</summary>
    public float LineHeight { get; init; } = 1.3f;

    public Anchor Anchor { get; init; } = Anchor.MiddleCenter;

    public bool Wrap { get; init; } = true;

    /// <summary>Lines of about one length, for a few words in the middle: none is left with a single word.</summary>
    public bool Balance { get; init; }

    public TextOverflow Overflow { get; init; }

    /// <summary>Above 0: the room for a line, in place of the box's width.</summary>
    public float MaxWidth { get; init; }

    /// <summary>Off for texts that players write: tags are then shown as they were typed.</summary>
    public bool RichText { get; init; } = true;

    public TextDirection Direction { get; init; }
}
