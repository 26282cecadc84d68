/*
 * Tests EmojiHelper, which turns code tags such as {1f600} into emoji and finds their pictures.
 * One test feeds it a broken and then a good table from a temporary asset folder; the other uses
 * the regular assets.
 */
using Engine;

namespace WordSort.Tests;

public class EmojiHelperTests
{
    [Fact]
    public void A_table_that_failed_to_load_is_loaded_by_the_next_call()
    {
        var folder = Directory.CreateTempSubdirectory("emoji-").FullName;
        var file = Path.Combine(folder, "Emoji", "EmojiAssetData.txt");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        try
        {
            using var game = new Headless(new WorldSettings { AssetFolders = [folder] });
            // The second sign is there twice.
            File.WriteAllText(file, "😀 ❤️ ❤️");
            // The duplicate makes loading fail with one logged error, after which tags pass
            // through unchanged and pictures are null.
            EmojiHelper.Init();
            Assert.StartsWith("PreEmojiLoadAsset Error:", Assert.Single(game.Errors));
            Assert.Equal("{1f600}", EmojiHelper.ConvertTagsToEmoji("{1f600}"));
            Assert.Null(EmojiHelper.GetSprite("1f600"));

            File.WriteAllText(file, "😀\n❤️ 🇺🇸");
            EmojiHelper.Init();
            // Still the one old error, so the second Init loaded without complaint. Spaces and
            // line breaks both part the signs, and {2764} finds the heart without naming its
            // variation selector.
            Assert.Single(game.Errors);
            Assert.Equal("😀❤️🇺🇸", EmojiHelper.ConvertTagsToEmoji("{1f600}{2764}{1f1fa-1f1f8}"));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public void Emoji_are_pictures_too()
    {
        using var game = new Headless();
        EmojiHelper.Init();
        var sprite = EmojiHelper.GetSprite("1f468-200d-1f469-200d-1f467")!;
        // The code is found in either letter case and gives the same sprite object.
        Assert.Same(sprite, EmojiHelper.GetSprite("1F468-200D-1F469-200D-1F467"));
        Assert.InRange(sprite.Size.Width, 80, 160);
        Assert.Null(EmojiHelper.GetSprite("smile"));
    }
}
