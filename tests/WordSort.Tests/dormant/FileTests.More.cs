/*
 * Runs FileUtil against real files and folders below the test's folder. Its move and copy calls
 * take the target first and the source second, and tell by their result whether they worked. A
 * full disk is recognised from the exception's message alone.
 */
namespace WordSort.Tests;

public sealed partial class FileTests
{
    [Fact]
    public void A_file_that_cant_be_moved_stays()
    {
        Utils.WriteTextFile(folder, "old", "kept");
        // A folder with something in it stands at the target, so the first move fails. The second
        // fails for want of a source and must leave the text at its target alone.
        Directory.CreateDirectory(folder + "taken/inner");
        Assert.False(FileUtil.MoveFile(folder + "taken", folder + "old"));
        Assert.False(FileUtil.MoveFile(folder + "old", folder + "missing"));
        Assert.Equal("kept", File.ReadAllText(folder + "old"));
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
        // Without a callback the check has to return quietly, whatever the message says.
        FileUtil.CheckDiskFull(new IOException(message));
        Assert.Equal(full, told);
    }
}
