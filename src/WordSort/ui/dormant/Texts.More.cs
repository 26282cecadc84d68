using Engine;

namespace WordSort;

public partial class UIText
{
    /// <param name="html">"#rrggbb", "#rrggbbaa" or the name of a colour; anything else changes nothing</param>
    public void SetFontColor(string html)
    {
        if (HtmlColor.TryParse(html, out var color)) Color = color;
    }

    /// <summary>From corner to corner; white where a colour can't be read.</summary>
    public void SetFontGradientColor(string topLeft, string topRight, string bottomLeft, string bottomRight)
    {
        Gradient = new(Read(topLeft), Read(topRight), Read(bottomLeft), Read(bottomRight));

        static Color Read(string html) => HtmlColor.TryParse(html, out var color) ? color : Color.White;
    }
}

public static partial class TextExtension
{
    const string Dots = "…";

    /// <summary>Shows at most so many characters, the dots included.</summary>
    public static void SetEllipsisText(this Text text, string content, int maxCount) =>
        text.Content = maxCount < content.Length ? Shorten(content, maxCount) : content;

    /// <summary>Shows as much as the box has room for, the dots in place of the last character.</summary>
    public static void SetEllipsisText(this Text text, string content)
    {
        var layout = Measure(text, content);
        var last = layout.Characters.Length - 1;
        while (last > 0 && layout.Characters[last].Line < 0) last--;
        text.Content = layout.Truncated ? layout.Text[..layout.Characters[last].Start] + Dots : content;
    }

    static string Shorten(string content, int maxCount)
    {
        var end = Math.Max(0, maxCount - 1);
        // Never half of a pair.
        if (end > 0 && char.IsHighSurrogate(content[end - 1])) end--;
        return content[..end] + Dots;
    }
}

public sealed partial class CommonNickText
{
    /// <param name="list">the one that it stands in, which makes no difference</param>
    public void ShowNick(int list, string name, long facadeId, float width = 0, bool isText = false) => ShowNick(name, facadeId, width, isText);

    /// <summary>In the colour of the player's own name.</summary>
    public void SetTextColor() => InitComponent().Color = self;

    public void ShowSelfNick(float width = 0)
    {
        UserMgr.Instance.GetLocalNameFacade(out var id, out var type);
        ShowNick(UserMgr.Instance.LoginNickname, type == 0 ? null : NameFacadeCfgLoader.Instance.GetCfg(id), width);
    }
}
