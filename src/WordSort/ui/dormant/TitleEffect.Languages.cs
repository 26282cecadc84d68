using System.Numerics;
using SkiaSharp;

namespace WordSort;

public sealed partial class TitleEffect
{
    /// <param name="title">for which the places are; a title of another length stands on the arc</param>
    /// <param name="scale">the size of its letters</param>
    /// <param name="charPos">of each letter, from the middle of the title's box</param>
    /// <param name="charRot">in degrees</param>
    public sealed record FontZizeCfg(eLanguageType languageType, string title, float scale, float maxRotation, IReadOnlyList<Vector2> charPos, IReadOnlyList<float> charRot);

    FontZizeCfg? current;

    /// <summary>A language that isn't among them keeps the last look.</summary>
    public List<FontZizeCfg> cfg = [];

    protected override void Activated()
    {
        base.Activated();
        ApplyLanguageConfig(LangMgr.Instance.CurLang);
        this.Listen(EventManager.Instance.languageChanged, ApplyLanguageConfig);
    }

    void ApplyLanguageConfig(eLanguageType language)
    {
        if (cfg.Find(each => each.languageType == language) is not { } found) return;
        current = found;
        (Title.Size, MaxRotation) = (found.scale, found.maxRotation);
    }

    partial void PlaceByLanguage(int letter, ref SKPoint center, ref float angle)
    {
        var count = Title.Layout.Characters.Length;
        if (current == null || current.title.Length != count || current.charPos.Count != count || current.charRot.Count != count) return;
        var (place, size) = (current.charPos[letter], Title.Box.Size);
        (center, angle) = (new(size.X / 2 + place.X, size.Y / 2 - place.Y), -float.DegreesToRadians(current.charRot[letter]));
    }

    /// <summary>Nothing of the title is left.</summary>
    public void Clear() => PreLoad("");
}
