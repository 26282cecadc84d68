using Engine;

namespace WordSort;

/// <summary>What a thing costs, by its colour.</summary>
public enum MallPrice
{
    /// <summary>Green: nothing, or an advert.</summary>
    Free,

    /// <summary>Yellow.</summary>
    Gold,

    /// <summary>Blue.</summary>
    Money,

    /// <summary>Grey: nothing is left of it.</summary>
    SoldOut,
}

/// <summary>A button with a price on it.</summary>
public sealed class MallPriceButton : Component
{
    static readonly (string Sprite, Color Edge)[] looks =
    [
        ("green", Color.Parse("#184f1a")), ("yellow", Color.Parse("#7a3400")), ("blue", Color.Parse("#12306f")), ("grey", Color.Parse("#5d4a38")),
    ];

    public Image icon = null!;

    /// <summary>The price alone, and with a picture beside it.</summary>
    public UIText txt = null!, txtBesideIcon = null!;

    /// <summary>That of its sprite: "s", "m" or "l".</summary>
    public string size = "s";

    public Button button => field ??= Get<Button>()!;

    /// <param name="sprite">beside the text; null = none</param>
    public void Show(MallPrice price, string text, string? sprite = null)
    {
        var (colour, edge) = looks[(int)price];
        Get<Image>()!.Sprite = World.Current.Assets.Sprite($"parts/button-{colour}-{size}");
        button.Interactable = price != MallPrice.SoldOut;
        (txt.Owner.ActiveSelf, txtBesideIcon.Owner.ActiveSelf, icon.Owner.ActiveSelf) = (sprite == null, sprite != null, sprite != null);
        if (sprite != null) icon.Sprite = World.Current.Assets.Sprite(sprite);
        var shown = sprite == null ? txt : txtBesideIcon;
        (shown.Content, shown.OutlineColor, shown.ShadowColor) = (text, edge, edge);
    }
}
