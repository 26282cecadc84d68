/*
 * Gives texts one of three fixed shadow colours. The constants hold the hex strings, and each
 * setter parses its own anew at every call.
 */
using Engine;

namespace WordSort;

/// <summary>Colours for the shadows of texts.</summary>
public static class ColorDefine
{
    public const string BlueTextShadow = "#1A2C68", RedTextShadow = "#691A1E", PurpleTextShadow = "#3B1A69";

    public static void SetBlueShadow(this Text text) => text.ShadowColor = Color.Parse(BlueTextShadow);
    public static void SetRedShadow(this Text text) => text.ShadowColor = Color.Parse(RedTextShadow);
    public static void SetPurpleShadow(this Text text) => text.ShadowColor = Color.Parse(PurpleTextShadow);
}
