using Engine;

namespace WordSort.Tests;

public sealed class FileTests : IDisposable
{
    readonly Headless game = new();
    readonly string folder;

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
        Assert.True(Utils.WriteEncryptedFile(folder, "one", "a much longer text that was there before"));
        Assert.True(Utils.WriteEncryptedFile(folder, "one", text, secret));
        Assert.Equal(text, Utils.ReadEncryptedFile(folder + "one"));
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
        Assert.False(File.Exists(game.World.Data.PathOf("stolen")));

        Assert.False(FileUtil.MoveFile(folder + "taken", folder + "old"));
        Assert.False(FileUtil.MoveFile(folder + "old", folder + "missing"));
        Assert.Equal("kept", File.ReadAllText(folder + "old"));
        Assert.Equal([folder + "old"], Directory.GetFiles(folder));
    }

    [Fact]
    public void Folders_are_copied_and_moved_with_all_that_is_in_them()
    {
        Utils.WriteTextFile(folder, "a", "1");
        Utils.WriteTextFile(folder + "Daily/", "b", "2");
        var (copy, moved) = (game.World.Data.PathOf("copy"), game.World.Data.PathOf("moved"));
        Assert.True(FileUtil.CopyDirectory(copy, folder, skip: path => path.EndsWith("/a")));
        Assert.Equal(["b"], Directory.GetFiles(copy, "*", SearchOption.AllDirectories).Select(Path.GetFileName));
        Assert.True(FileUtil.MoveDirectory(moved, folder));
        Assert.Equal(("2", false), (File.ReadAllText(moved + "/Daily/b"), Directory.Exists(folder)));
    }

    [Theory]
    [InlineData("DISK FULL. Path", true)]
    [InlineData("No space left on device", true)]
    [InlineData("Access denied", false)]
    public void A_full_disk_is_known_by_its_message(string message, bool full)
    {
        var told = false;
        FileUtil.CheckDiskFull(new IOException(message), () => told = true);
        FileUtil.CheckDiskFull(new IOException(message));
        Assert.Equal(full, told);
    }
}
