using System.Globalization;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Where a picture stands in one language.</summary>
public sealed record ImageLocalizeInfo(eLanguageType eLanguageType, Vector3 position, Vector3 scale)
{
    /// <summary>As templates write it: "German 0 -12 0.9" is the language, x, y and the scale.</summary>
    public static ImageLocalizeInfo Parse(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return new(Enum.Parse<eLanguageType>(parts[0]), new(Number(1), Number(2), 0), new(Number(3), Number(3), 1));

        float Number(int index) => float.Parse(parts[index], CultureInfo.InvariantCulture);
    }
}

/// <summary>Shows the picture that was drawn for the player's language.</summary>
public sealed class ImageLocalize : Component
{
    public string key = "";

    /// <summary>Below something that is mirrored as a whole for Arabic: mirrors the picture back.</summary>
    public bool isReverseUI = true;

    public bool isSetNativeSize;
    public bool onlyEnglish;
    public List<ImageLocalizeInfo> infos = [];

    /// <summary>The place as it was designed. A copy of a mirrored picture needs it too.</summary>
    public ImageLocalizeInfo? Designed { get; set; }

    protected override void Created()
    {
        base.Created();
        this.Listen(EventManager.Instance.languageChanged, OnLangChanged);
        OnLangChanged(LangMgr.Instance.CurLang);
    }

    public void SetImageKey(string key)
    {
        this.key = key;
        if (key == "") Debug.LogError("Key is null or empty");
        else OnLangChanged(LangMgr.Instance.CurLang);
    }

    public void OnLangChanged(eLanguageType lang)
    {
        var languages = LangMgr.Instance;
        var shown = onlyEnglish ? eLanguageType.English : lang;
        var design = Designed ??= new ImageLocalizeInfo(shown, Box.AnchoredPosition3, isReverseUI ? Vector3.One : Box.Scale);
        var place = infos.FindLast(info => info.eLanguageType == shown) ?? design;
        Box.AnchoredPosition3 = place.position;
        Box.Scale = isReverseUI && languages.IsRightToLeft(lang) ? place.scale with { X = -place.scale.X } : place.scale;
        if (Get<Image>() is not { } image)
        {
            Debug.LogError("OnLangChanged Image is null, name:" + Owner.Name);
            return;
        }
        image.OverrideSprite = languages.GetLocalizedSprite(shown, key);
        if (isSetNativeSize) image.SetNativeSize();
    }
}

public sealed partial class LangMgr
{
    public const string AtlasPath = "Language/";

    /// <summary>A picture with words in it, drawn for each language.</summary>
    public Sprite? GetLocalizedSprite(eLanguageType lang, string key) => World.Current.Assets.Sprite($"{AtlasPath}{key}_{lang}");
}
