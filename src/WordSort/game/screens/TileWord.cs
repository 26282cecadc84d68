using Engine;

namespace WordSort;

/// <summary>
/// The word on a tile: as large as it can be read, never cut. It shrinks a little, then takes the condensed letters, which
/// shrink further; two words stand on two lines, and so do the halves of "Creepy-crawlies".
/// </summary>
public class TileWord : Text
{
    const float Largest = 46, Smallest = 40, SmallestCondensed = 30, OfTwoLines = 41;
    const string Letters = "Open Sans SemiCondensed", CondensedLetters = "Open Sans Condensed";

    /// <summary>For the longest line.</summary>
    const float Room = 206;

    string lines = "";

    protected override string Shown => lines;

    public override string Content
    {
        get => base.Content;
        set
        {
            base.Content = value;
            lines = Content.Replace(' ', '\n');
            Fit();
            if (Settings.Font != CondensedLetters || lines.Contains('\n') || MiddleHyphen() is not (> 0 and var hyphen)) return;
            lines = Content.Insert(hyphen + 1, "\n");
            Fit();
        }
    }

    int MiddleHyphen() => Content.Index().Where(letter => letter.Item == '-').Select(letter => letter.Index).DefaultIfEmpty().MinBy(at => Math.Abs(2 * at + 1 - Content.Length));

    void Fit()
    {
        var largest = lines.Contains('\n') ? OfTwoLines : Largest;
        var settings = Settings with { Font = Letters, Size = largest, Wrap = false, LineHeight = 1.06f };
        var size = largest * Room / Math.Max(Room, Width(settings));
        if (size < Smallest)
        {
            settings = settings with { Font = CondensedLetters };
            size = Math.Max(SmallestCondensed, largest * Room / Math.Max(Room, Width(settings)));
        }
        Settings = settings with { Size = MathF.Floor(size) };
    }

    float Width(TextSettings settings) => new TextLayout(Shown, settings).PreferredWidth;
}
