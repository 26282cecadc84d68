using Engine;

namespace WordSort;

/// <summary>The colours in which solved groups are glazed, by their number from 1 on. Pictures of a glaze bear the same number.</summary>
/// <param name="Text">words on the glaze</param>
/// <param name="Dark">small parts that must stand out from it</param>
public readonly record struct Glaze(Color Text, Color Dark)
{
    static readonly Glaze[] all =
    [
        Of("#4f3500", "#b98300"), Of("#522c00", "#b06300"), Of("#5e0f37", "#b23a72"), Of("#520f4e", "#9a3391"),
        Of("#33156b", "#6a41b8"), Of("#0a3a52", "#1b7da8"), Of("#12296b", "#2f5fc0"), Of("#053e31", "#11876b"),
        Of("#17420a", "#3b8a1c"), Of("#363d00", "#7c8a0a"), Of("#5e1606", "#bf4325"),
    ];

    public static Glaze Of(int color) => all[Valid(color) - 1];

    /// <summary>The first one for a number that none has.</summary>
    public static int Valid(int color) => color >= 1 && color <= all.Length ? color : 1;

    static Glaze Of(string text, string dark) => new(Color.Parse(text), Color.Parse(dark));
}
