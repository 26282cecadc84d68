using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The guide's text in a box that is as high as it needs, with the cat behind its edge.</summary>
public sealed class GuideDialog : Component
{
    const float Around = 110, WithTitle = 244, Widest = 760, CatHeight = 180;

    static readonly Color ink = Color.Parse("#424b7b"), inkWithTitle = Color.Parse("#6084b9");

    public Text text = null!;
    public TextLocalize content = null!, dialogTitle = null!;

    /// <summary>The strip that the title stands on.</summary>
    public SceneObject titleStrip = null!;
    public SceneObject dialogNext = null!;
    public Button dialogBtn = null!, btnNext = null!;

    public void Show(LocalGuideStep step)
    {
        // Off and on: it pops up anew.
        Owner.ActiveSelf = false;
        if (!step.showDialog) return;
        Owner.ActiveSelf = true;
        dialogNext.ActiveSelf = step.showNext;
        titleStrip.ActiveSelf = step.showTitle;
        if (step.showTitle) dialogTitle.SetTextKey(step.titleTextKey, eTranslateType.Episodes);
        (text.Size, text.Color) = step.showTitle ? (44, inkWithTitle) : (60, ink);
        content.SetTextKey(step.dialogTextKey, eTranslateType.Episodes);
        Fit(step.showTitle);
    }

    void Fit(bool title)
    {
        text.Box.Width = Widest;
        var height = text.PreferredHeight;
        // Lines of like length: as narrow as it can be without another one.
        const float step = 20;
        while (text.Box.Width > step && text.PreferredHeight <= height) text.Box.Width -= step;
        text.Box.Width += step;
        text.Box.Height = height;
        text.Box.AnchoredPosition = new(0, title ? -53 : 0);
        Box.Height = height + (title ? WithTitle : Around);
    }

    /// <summary>Where it should be, or as much lower as the cat needs.</summary>
    /// <param name="place">of its middle, from the middle of the screen</param>
    /// <param name="ceiling">what the cat must not cover ends there</param>
    public void Place(Vector2 place, float ceiling)
    {
        var highest = ceiling - CatHeight - Box.Height / 2;
        Box.AnchoredPosition = place with { Y = Math.Min(place.Y, highest) };
    }
}
