using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>How a name stands where people read from left to right.</summary>
public sealed record NickLayout(Anchor Alignment, Vector2 Pivot, Vector2 Position, Vector3 Scale);

/// <summary>A player's name, plain or in the look that the player has chosen, cut with dots where there is no room.</summary>
public sealed partial class CommonNickText : Component
{
    /// <summary>Colours of a plain name: the player's own, and those of others.</summary>
    public Color self = Color.Parse("#425251"), other = Color.Parse("#425251");

    /// <summary>For a name below something that is mirrored as a whole: mirrors it back. Elsewhere it would become mirror writing.</summary>
    public bool isReverseUI = true;

    /// <summary>A name that starts at the left starts at the right in Arabic.</summary>
    public bool isChangeAlign = true;

    /// <summary>One object for each look that was shown here.</summary>
    readonly Dictionary<long, EmojiText> nameDic = [];
    EmojiText? _defaultText, _showText;
    SceneObject _restsText = null!;

    /// <summary>What the template says. A copy needs it too: it may be made of a mirrored one.</summary>
    public NickLayout? Drawn { get; set; }

    protected override void Created()
    {
        base.Created();
        InitComponent();
        this.Listen(EventManager.Instance.languageChanged, ApplyLanguageLayout);
        ApplyLanguageLayout(LangMgr.Instance.CurLang);
    }

    /// <summary>Names may be written before the object was ever active.</summary>
    EmojiText InitComponent()
    {
        if (_defaultText != null) return _defaultText;
        _defaultText = _showText = Owner.Find<EmojiText>("DefaultText")!;
        _restsText = Owner.Find("RestsText")!;
        var box = _defaultText.Box;
        Drawn ??= new(_defaultText.Anchor, box.Pivot, box.AnchoredPosition, box.Scale);
        return _defaultText;
    }

    /// <param name="width">0 = that of the template</param>
    /// <param name="isText">never cut</param>
    public void ShowNick(string name, long facadeId, float width = 0, bool isText = false) =>
        ShowNick(name, NameFacadeCfgLoader.Instance.GetCfg(facadeId), width, isText);

    /// <inheritdoc cref="ShowNick(string, long, float, bool)"/>
    public void ShowNick(string name, NameFacadeCfg? facade, float width = 0, bool isText = false)
    {
        var plain = InitComponent();
        var text = _showText = facade == null || facade.type == eNameFacadeType.Default ? plain : Decorated(facade) ?? plain;
        plain.Owner.ActiveSelf = text == plain;
        foreach (var each in nameDic.Values) each.Owner.ActiveSelf = each == text;

        if (isText)
        {
            text.Settings = text.Settings with { Overflow = TextOverflow.Show, MaxWidth = 0 };
            text.Content = name;
        }
        else text.SetTextEllipsis(name, width > 0 ? Math.Max(1, width - 2 * PlateEnd(text)) : 0);
        ApplyLanguageLayout(LangMgr.Instance.CurLang);
    }

    /// <summary>Only the player's own name has an outline and a shadow.</summary>
    public void SetDefaultColor(bool isSelf)
    {
        var text = InitComponent();
        text.Color = isSelf ? self : other;
        text.OutlineColor = text.OutlineColor.WithAlpha(isSelf ? 1 : 0);
        text.ShadowColor = text.ShadowColor.WithAlpha(isSelf ? 1 : 0);
    }

    /// <summary>Null when the template is missing.</summary>
    EmojiText? Decorated(NameFacadeCfg facade)
    {
        if (nameDic.TryGetValue(facade.nameFacadeId, out var known)) return known;
        if (ResourcesManager.Instance.LoadAndInstUI(facade.path, _restsText)?.Get<EmojiText>() is not { } text) return null;
        Fit(text, _defaultText!);
        return nameDic[facade.nameFacadeId] = text;
    }

    /// <summary>In the place and size of the plain name.</summary>
    static void Fit(EmojiText text, EmojiText model)
    {
        text.Box.CopyFrom(model.Box);
        var growth = model.Size / text.Size;
        (text.Outline, text.ShadowOffset, text.ShadowSpread) = (text.Outline * growth, text.ShadowOffset * growth, text.ShadowSpread * growth);
        text.Settings = text.Settings with { Size = model.Size, MinSize = model.MinSize, LineHeight = model.LineHeight };
        text.Touchable = model.Touchable;
        text.Box.SizeDelta -= new Vector2(2 * PlateEnd(text), 0);
    }

    static float PlateEnd(EmojiText text) => text is GoldName gold ? gold.Margin : 0;

    void ApplyLanguageLayout(eLanguageType language)
    {
        var (text, design, arabic) = (_showText!, Drawn!, LangMgr.Instance.IsRightToLeft(language));
        if (isReverseUI)
        {
            text.Box.Pivot = arabic ? new(1 - design.Pivot.X, design.Pivot.Y) : design.Pivot;
            text.Box.AnchoredPosition = design.Position;
            text.Box.Scale = arabic ? design.Scale * new Vector3(-1, 1, 1) : design.Scale;
        }
        text.Anchor = arabic && isChangeAlign ? design.Alignment.Mirrored() : design.Alignment;
    }
}
