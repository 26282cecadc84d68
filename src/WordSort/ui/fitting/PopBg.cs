/*
 * Gives a popup's plate its colour and title on creation, and lets later calls change either.
 */
using Engine;

namespace WordSort;

/// <summary>The last two are one: they keep the plate of the template.</summary>
public enum PopBgColor { Blue = 1, Red = 2, Purple = 3, Green = 4, Other = 4 }

/// <summary>The plate of a popup with its title.</summary>
public class PopBg : Component
{
    public Image? popBg;
    public UIText? Title;
    public PopBgColor BgColor = PopBgColor.Blue;
    public string DefaultTitle = "Title", TitleKey = "";

    protected override void Created()
    {
        base.Created();
        ChangeColor(BgColor);
        SetTitle(DefaultTitle);
    }

    public void ChangeColor(PopBgColor color)
    {
        // Green has the same value as Other, so it also returns here and BgColor keeps its former
        // value.
        if (color == PopBgColor.Other) return;
        BgColor = color;
        if (popBg.Alive()) popBg.Sprite = LevelHelper.GetLevelPopBg((int)color);
    }

    public void SetTitle(string text)
    {
        DefaultTitle = text;
        if (!Title.Alive()) return;
        Title.Content = text;
        // The localized text is requested last, so with a key set the plain text stays only where
        // the title has no TextLocalize.
        if (TitleKey != "") SetTitleKey(TitleKey);
    }

    public void SetTitleKey(string key, params object[] args) => Title.OrNull()?.Get<TextLocalize>()?.SetTextKey(key, eTranslateType.UI, args);
}
