/*
 * Colours the shadow and the outline of a text alike, by a name that a fixed table turns into a
 * colour code. Created finds the text and applies DefaultShadow through ChangeColor, which later
 * callers use to switch. DefaultShadow is also the gate: while it is None, ChangeColor does
 * nothing, whatever colour is asked for. The colour of the letters is set apart from this, by
 * ChangeFontColor.
 */
using Engine;
using static WordSort.CommonShadowColor;

namespace WordSort;

/// <summary>The colours for shadows and outlines of texts.</summary>
public enum CommonShadowColor
{
    None,
    /// <summary>
    /// Members without a number count on from the one before: BaseLevelGreen is 19 and TitleBlue
    /// 20. One put in between shifts those after it, up to the next number that is written out.
    /// </summary>
    BaseWhite, BaseYellow, BaseMeat, BaseLightBule, BaseDarkMeat, BaseDarkBule, BaseDarkBrown, BasePurple, BaseUndertintBule,
    BaseLightGreen, BaseDarkGreen, BaseDarkBlue2, BaseDarkRed, BaseDarkPurple, BaseLevelBlue, BaseLevelYellow, BaseSkillBlue,
    BaseSkillBlue2, BaseLevelGreen,
    TitleBlue, TitleRed, TitlePurple, TitleGreen, TitleLightBlue,
    ButtonRed = 41, ButtonGreen, ButtonYellow, ButtonGrey, ButtonBlue, ButtonDarkBlue, ButtonBlack,
    NumberBlue = 61, NumberRed, NumberPurple, NumberYellow, NumberGreen,
    RedPoint = 81, GreenPoint, TagPurple = 91, TagRed,
    BlindBoxQuality1 = 101, BlindBoxQuality2, BlindBoxQuality3, BlindBoxQuality4,
    GameBlue = 200, GameRed, GamePurple,
}

/// <summary>Gives the text on its object a shadow in one of the common colours.</summary>
public sealed class CommonShadowText : Component
{
    /// <summary>
    /// Each member but None has an entry; a new one without an entry would be ignored by
    /// ChangeColor. Two entries for the same member would make ToDictionary throw when the class is
    /// first used.
    /// </summary>
    static readonly Dictionary<CommonShadowColor, string> shadowColor = new (CommonShadowColor, string)[]
    {
        (BaseWhite, "#ffffff"), (BaseYellow, "#8b5725"), (BaseMeat, "#ffeacd"), (BaseLightBule, "#d8f1ff"), (BaseDarkMeat, "#941e24"),
        (BaseDarkBule, "#364abb"), (BaseDarkBrown, "#804922"), (BasePurple, "#333396"), (BaseUndertintBule, "#2e51a4"),
        (BaseLightGreen, "#c2ffae"), (BaseDarkGreen, "#227c00"), (BaseDarkBlue2, "#172b9c"), (BaseDarkRed, "#8d132f"),
        (BaseDarkPurple, "#4d16d8"), (BaseLevelBlue, "#064791"), (BaseLevelYellow, "#b94b09"), (BaseSkillBlue, "#074192"),
        (BaseSkillBlue2, "#09387a"), (BaseLevelGreen, "#217350"), (TitleBlue, "#334788"), (TitleRed, "#7a1f23"), (TitlePurple, "#441f78"),
        (TitleGreen, "#03524a"), (TitleLightBlue, "#2547a7"), (ButtonRed, "#930d00"), (ButtonGreen, "#197028"), (ButtonYellow, "#913d1b"),
        (ButtonGrey, "#636262"), (ButtonBlue, "#3d7aee"), (ButtonDarkBlue, "#0b2171"), (ButtonBlack, "#000000"), (NumberBlue, "#24448c"),
        (NumberRed, "#8f2015"), (NumberPurple, "#8c242a"), (NumberYellow, "#e77e08"), (NumberGreen, "#229f00"), (RedPoint, "#8f2015"),
        (GreenPoint, "#086833"), (TagPurple, "#822ed2"), (TagRed, "#d34d3b"), (BlindBoxQuality1, "#2e4667"), (BlindBoxQuality2, "#102766"),
        (BlindBoxQuality3, "#5a1185"), (BlindBoxQuality4, "#c85c00"), (GameBlue, "#3150b3"), (GameRed, "#7f1119"), (GamePurple, "#7c3295"),
    }.ToDictionary();

    /// <summary>None = the text keeps the shadow of its template for good.</summary>
    public CommonShadowColor DefaultShadow;

    /// <summary>
    /// None until a colour from the table has been applied.
    /// </summary>
    public CommonShadowColor LastShadow { get; private set; }

    public Text txt = null!;

    public TextLocalize? GetTextLocalize() => txt.Get<TextLocalize>();

    protected override void Created()
    {
        base.Created();
        // A text assigned beforehand is kept, and may be on another object. It has to be found
        // before ChangeColor, which writes to it.
        txt ??= Get<Text>()!;
        ChangeColor(DefaultShadow);
    }

    public void ChangeColor(CommonShadowColor color)
    {
        // None has no entry, so passing it can't take a colour away again.
        if (DefaultShadow == None || !shadowColor.TryGetValue(color, out var code)) return;
        DefaultShadow = LastShadow = color;
        txt.ShadowColor = txt.OutlineColor = Color.Parse(code);
    }

    /// <summary>What is no colour changes nothing.</summary>
    public void ChangeFontColor(string color)
    {
        if (Color.TryParse(color, out var parsed)) txt.Color = parsed;
    }
}
