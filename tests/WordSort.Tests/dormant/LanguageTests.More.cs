/*
 * Checks that ImageLocalize places and scales a picture by the row of the current language, and
 * mirrors it in Arabic.
 */
using System.Numerics;
using Engine;
using static WordSort.eLanguageType;

namespace WordSort.Tests;

public sealed partial class LanguageTests
{
    [Fact]
    public void A_picture_stands_where_its_language_wants_it()
    {
        var node = SceneObject.Create("picture", Canvas());
        node.Box.AnchoredPosition = new(5, 5);
        node.Add<Image>();
        var local = node.Add<ImageLocalize>();
        // A row holds the language, x, y and scale. Arabic has none, so the picture goes back to
        // its own (5, 5), with the scale turned to -1.
        local.infos = [ImageLocalizeInfo.Parse("German 0 -12 0.5"), ImageLocalizeInfo.Parse("English 1 2 2")];
        var places = new List<(Vector2, float)>();
        foreach (var lang in new[] { German, Arabic, English })
        {
            Languages.SetLanguage(lang);
            places.Add((node.Box.AnchoredPosition, node.Box.Scale.X));
        }
        // Now Arabic uses the English row instead of the picture's own place and is still
        // mirrored, which turns the scale 2 into -2.
        local.onlyEnglish = true;
        Languages.SetLanguage(Arabic);
        places.Add((node.Box.AnchoredPosition, node.Box.Scale.X));
        Assert.Equal([(new(0, -12), 0.5f), (new(5, 5), -1), (new(1, 2), 2), (new(1, 2), -2)], places);
    }
}
