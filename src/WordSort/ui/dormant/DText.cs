namespace WordSort;

/// <summary>A text whose shadow takes colours as the tables write them.</summary>
public sealed class DText : UIText
{
    /// <summary>For a text that has a shadow; what is no colour changes nothing.</summary>
    public void SetShadowColor(string html)
    {
        if (ShadowColor.A > 0 && HtmlColor.TryParse(html, out var color)) ShadowColor = color;
    }
}
