/*
 * Tries the file layer against a real disk: SafeFile for replacing single files, DataFolder for
 * the folder that one game holds at a time, and Disk for forcing data out. Failures are provoked
 * with real obstacles, such as a folder where a file should go, a handle that isn't open or a
 * device that is always full. Some of these exist only on certain systems, so a few tests end
 * early elsewhere.
 */
using Microsoft.Win32.SafeHandles;

namespace Engine.Tests;

public sealed class FileTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_file_is_replaced_whole_or_not_at_all()
    {
        var path = folder["cache/levels/7"];
        SafeFile.Write(path, "old");
        SafeFile.Write(path, "new");
        Assert.Equal("new", File.ReadAllText(path));

        // A folder with something in it can't be replaced by a file, so the write fails at its
        // end.
        Directory.CreateDirectory(folder["taken/inside"]);
        Assert.ThrowsAny<SystemException>(() => SafeFile.Write(folder["taken"], "no file can be here"));
        // The failed write must not leave its temporary file behind. Files in subfolders don't
        // count here.
        Assert.Empty(Directory.GetFiles(folder.Path));

        if (OperatingSystem.IsWindows()) return;
        // Only the owner may read the file or enter the folder that Write made for it.
        Assert.Equal("UserWrite, UserRead", File.GetUnixFileMode(path).ToString());
        Assert.Equal("UserExecute, UserWrite, UserRead", File.GetUnixFileMode(folder["cache"]).ToString());
    }

    [Fact]
    public void Two_games_never_share_their_data()
    {
        var root = folder["data"];
        // The first folder is still open when the second is tried; its Dispose then makes way for
        // the one below.
        using (new DataFolder(root)) Assert.Throws<IOException>(() => new DataFolder(root));
        File.WriteAllText(Path.Combine(root, "a.unfinished"), "left by a killed game");
        using var data = new DataFolder(root);
        // Written in reverse, so that the order of the list below must come from sorting.
        SafeFile.Write(data.PathOf("levels/2.json"), "2");
        SafeFile.Write(data.PathOf("levels/1.json"), "1");
        Assert.Equal([data.PathOf("levels/1.json"), data.PathOf("levels/2.json")], data.Files("levels", "*.json"));
        // The unfinished file is gone, so opening cleared it away. The levels are missing because
        // only the folder itself is listed.
        Assert.Equal(["in-use", "preferences"], data.Files().Select(Path.GetFileName));
        Assert.Empty(data.Files("missing"));
        Assert.NotNull(data.LastWriteUtc("levels/1.json"));
        Assert.Null(data.LastWriteUtc("levels/3.json"));
    }

    [Fact]
    public void Preferences_that_cant_be_opened_show_together_with_the_folder()
    {
        // A folder under the name of the preferences makes opening them fail after the data folder
        // has been entered.
        var inTheWay = Directory.CreateDirectory(folder["data/preferences"]);
        Assert.Throws<UnauthorizedAccessException>(() => new DataFolder(folder["data"]));
        inTheWay.Delete();
        // Works only if the failed attempt gave up its hold on the folder.
        using var data = new DataFolder(folder["data"]);
        data.Preferences.Set("lives", 5);
        Assert.True(data.Preferences.Flush());
    }

    /// <summary>The window says so, where a player sees it.</summary>
    [Fact]
    public void A_home_without_room_for_data_shows_when_they_are_opened()
    {
        const string home = "XDG_DATA_HOME";
        if (!OperatingSystem.IsLinux()) return;
        // A file stands where the path needs a folder, so nothing can be created below it.
        File.WriteAllText(folder["file"], "");
        // The variable belongs to the whole process, so it is put back even when an assertion
        // fails.
        var before = Environment.GetEnvironmentVariable(home);
        Environment.SetEnvironmentVariable(home, folder["file/share"]);
        try
        {
            var root = DataFolder.DefaultRoot("Game");
            Assert.Equal(folder["file/share/Game"], root);
            Assert.Throws<IOException>(() => new DataFolder(root));
        }
        finally { Environment.SetEnvironmentVariable(home, before); }
    }

    [Fact]
    public void Threads_that_come_first_together_open_the_data_once()
    {
        using var world = new World(new WorldSettings { OpenData = () => new DataFolder(folder["data"]) });
        var failures = 0;
        // Lets the four threads go at the same moment, so that they meet at the first use of Data.
        using var start = new Barrier(4);
        var threads = Enumerable.Range(0, 4).Select(_ => new Thread(() =>
        {
            start.SignalAndWait();
            // Opening the folder a second time would throw this exception. It is counted here,
            // because one that leaves a thread ends the whole test process.
            try { Assert.NotNull(world.Data); }
            catch (IOException) { Interlocked.Increment(ref failures); }
        })).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        Assert.Equal(0, failures);
    }

    [Theory]
    [InlineData("../other")]
    [InlineData("levels/../../other")]
    [InlineData("/etc/passwd")]
    public void No_name_leads_out_of_the_data_folder(string name)
    {
        using var data = new DataFolder(folder["data"]);
        Assert.Throws<ArgumentException>(() => data.PathOf(name));
    }

    [Fact]
    public void A_disk_that_refuses_is_noticed()
    {
        using var file = File.Create(folder["file"]);
        Disk.Force(file.SafeFileHandle);
        // A number that no open file has. The handle doesn't own it, so disposing closes nothing.
        using var missing = new SafeFileHandle(int.MaxValue, ownsHandle: false);
        Assert.Throws<IOException>(() => Disk.Force(missing));
    }

    [Fact]
    public void A_full_disk_is_told_from_other_failures()
    {
        // This is an IOException as well, so the type alone can't decide.
        Assert.False(SafeFile.IsDiskFull(new FileNotFoundException()));
        if (!OperatingSystem.IsLinux()) return;
        var failure = Assert.Throws<IOException>(() =>
        {
            // Each write to this device fails for want of space. Without a buffer that happens at
            // WriteByte, not only when the stream closes.
            using var full = new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0);
            full.WriteByte(1);
        });
        Assert.True(SafeFile.IsDiskFull(failure));
        // The cause is also found inside another exception.
        Assert.True(SafeFile.IsDiskFull(new InvalidOperationException("saving", failure)));
    }
}
