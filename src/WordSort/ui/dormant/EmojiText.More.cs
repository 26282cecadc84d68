namespace WordSort;

public partial class EmojiText
{
    public float GetTextWidth(string text) => this.GetPreferredWidth(EmojiHelper.ConvertTagsToEmoji(text));

    /// <summary>Shows as much of a name as fits into a width; 0 = that of the text.</summary>
    public string OptimizeName(string name, bool ellipsis, float width = 0) =>
        Content = EngineHelper.FitTextToWidth(this, name, name.Length, width, ellipsis);

    public static bool ContainsEmoji(string text) => EmojiHelper.FindEmoji(text).Any();
}
