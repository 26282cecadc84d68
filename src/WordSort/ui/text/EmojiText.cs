using Engine;

namespace WordSort;

/// <summary>A text that players write. Markup in it is shown as it was typed; tags for emoji become the emoji.</summary>
public partial class EmojiText() : Text(TextSettings.Default with { RichText = false })
{
    protected override string Shown => EmojiHelper.ConvertTagsToEmoji(Content);
}
