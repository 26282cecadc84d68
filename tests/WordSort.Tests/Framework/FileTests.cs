/*
 * Writes files through Utils into a folder of the headless game's data and reads them back. It
 * looks at the disk as well, to see that a failed write leaves the old file and no stray ones.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class FileTests : IDisposable
{
    readonly Headless game = new();
    readonly string folder;

    /// <summary>
    /// Ends in a slash because file names are simply appended to it.
    /// </summary>
    public FileTests() => folder = game.World.Data.PathOf("NoDelete/Levels") + "/";

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("{\"level\":12}", false)]
    [InlineData("true", false)]
    [InlineData("a===", false)]
    [InlineData("true", true)]
    public void A_kept_text_comes_back_and_the_next_one_replaces_it(string text, bool secret)
    {
        Assert.Null(Utils.ReadEncryptedFile(folder + "one"));
        // The longer text goes first, so that a remainder of it would show behind the shorter one.
        Assert.True(Utils.WriteEncryptedFile(folder, "one", "a much longer text that was there before"));
        Assert.True(Utils.WriteEncryptedFile(folder, "one", text, secret));
        Assert.Equal(text, Utils.ReadEncryptedFile(folder + "one"));
        // Of these rows, just the "true" that isn't secret lies on the disk as plain text.
        Assert.Equal(text == "true" && !secret, File.ReadAllText(folder + "one") == text);
        Assert.Single(Directory.GetFiles(folder));
    }

    [Fact]
    public void A_write_that_fails_says_so_and_leaves_the_old_file()
    {
        Utils.WriteTextFile(folder, "old", "kept");
        // A folder stands where the file should go.
        Directory.CreateDirectory(folder + "taken/inner");
        Assert.False(Utils.WriteEncryptedFile(folder, "taken", "text"));
        Assert.StartsWith("WriteFile failed. exception = ", Assert.Single(game.Errors));
        // Nor does a name from outside lead anywhere else.
        Assert.False(Utils.WriteTextFile(folder, "../../stolen", "text"));
        // Two steps up from NoDelete/Levels is the data folder itself, where the file would have
        // landed.
        Assert.False(File.Exists(game.World.Data.PathOf("stolen")));

        Assert.Equal("kept", File.ReadAllText(folder + "old"));
        Assert.Equal([folder + "old"], Directory.GetFiles(folder));
    }
}
