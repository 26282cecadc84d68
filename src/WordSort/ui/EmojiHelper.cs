namespace WordSort;

/// <summary>Emoji in texts.</summary>
public static class EmojiHelper
{
    public static void Init() => Unavailable.Note("emoji");
}
