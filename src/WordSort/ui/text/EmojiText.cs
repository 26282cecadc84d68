using Engine;

namespace WordSort;

/// <summary>A text that players write. Markup in it is shown as it was typed; tags for emoji become the emoji.</summary>
public class EmojiText() : Text(TextSettings.Default with { RichText = false })
{
    protected override string Shown => EmojiHelper.ConvertTagsToEmoji(Content);

    /// <summary>The width that a text would take on one line at full size.</summary>
    public float GetTextWidth(string text) => new TextLayout(EmojiHelper.ConvertTagsToEmoji(text), Settings, pictures: this).PreferredWidth;
}
