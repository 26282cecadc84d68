/*
 * Checks that preferences survive closing, sudden ends, damage and refusing disks. Most tests
 * write with one Preferences, dispose it and open the same path again, since only a new instance
 * shows what is really in the file. Several go further and edit the bytes in between, by cutting
 * them off or turning single bits. Flush hands the changes to the file, and Force asks that they
 * be on the disk.
 */
namespace Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    /// <summary>
    /// Hides the Path class of the system within these tests.
    /// </summary>
    string Path => folder["preferences"];

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Values_keep_their_kind_and_outlive_the_game()
    {
        // There is no Flush in this block: disposing must save what was set.
        using (var preferences = new Preferences(Path))
        {
            preferences.Set("name", "زهرة 😀");
            preferences.Set("lives", -5);
            preferences.Set("gone", 1);
            Assert.Equal(-5, preferences.GetInt("lives"));
            preferences.Delete("gone");
        }
        using var again = new Preferences(Path);
        Assert.Equal("زهرة 😀", again.GetText("name"));
        Assert.Equal(-5, again.GetInt("lives"));
        // A value of the other kind counts as missing and gives the fallback; it is not converted.
        Assert.Equal("none", again.GetText("lives", "none"));
        Assert.Equal(7, again.GetInt("name", 7));
        Assert.False(again.Has("gone"));
        Assert.Equal("", again.GetText("gone"));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path));
    }

    [Fact]
    public void Wherever_a_save_breaks_off_the_last_whole_one_counts()
    {
        // What a flush leaves on disk is a prefix of the file, so every moment at which the game can die is a length.
        var saved = new List<(long Length, string State)> { (0, "||") };
        using (var preferences = new Preferences(Path))
        {
            for (var level = 1; level <= 4; level++)
            {
                preferences.Set("level", level);
                preferences.Set("board", new string('x', level * 3));
                // The third save removes level and board and sets fresh, giving "||yes". So cuts
                // also fall around a deletion, which must count wholly or not at all.
                if (level == 3) preferences.DeleteAll();
                if (level == 3) preferences.Set("fresh", "yes");
                preferences.Flush();
                saved.Add((new FileInfo(Path).Length, State(preferences)));
            }
        }
        var whole = File.ReadAllBytes(Path);
        // Disposing adds nothing when all has been flushed.
        Assert.Equal(saved[^1].Length, whole.Length);
        for (var length = 0; length <= whole.Length; length++)
        {
            File.WriteAllBytes(Path, whole[..length]);
            // With saves at lengths 40 and 70, for example, a cut at 69 must give the state at 40,
            // and a cut at 70 the newer one.
            var expected = saved.Last(save => save.Length <= length).State;
            using (var preferences = new Preferences(Path))
            {
                Assert.Equal(expected, State(preferences));
                // Writes behind the broken end. The new value must be readable after the next
                // opening, so the remains of the torn save may not stand in its way.
                preferences.Set("after", length);
            }
            using var again = new Preferences(Path);
            Assert.Equal(expected, State(again));
            Assert.Equal(length, again.GetInt("after", -1));
        }

        static string State(Preferences p) => $"{(p.Has("level") ? p.GetInt("level") : "")}|{p.GetText("board")}|{p.GetText("fresh")}";
    }

    [Fact]
    public void The_file_shrinks_to_what_it_holds()
    {
        using (var preferences = new Preferences(Path))
        {
            preferences.Set("kept", 1);
            // Some 400,000 characters are written in all, of which the last 1000 still count.
            for (var save = 0; save < 400; save++)
            {
                preferences.Set("board", new string((char)('a' + save % 26), 1000));
                preferences.Flush();
            }
        }
        // Opening and closing is enough to bring the file down to the living values and a little
        // around them.
        using (new Preferences(Path))
            Assert.InRange(new FileInfo(Path).Length, 1000, 1100);
        using var again = new Preferences(Path);
        // The last save is number 399, and 399 % 26 = 9 gives the letter j.
        Assert.Equal(new string('j', 1000), again.GetText("board"));
        Assert.Equal(1, again.GetInt("kept"));
    }

    [Fact]
    public void Without_room_for_a_second_copy_it_goes_on_with_the_first()
    {
        // The name of a file beside this one is too long for the system, which fails as a full disk does.
        var path = folder[new string('p', 230)];
        using (var preferences = new Preferences(path))
        {
            // As many saves as in the test above, where the file does get tidied; here that can't
            // succeed, and no value may be lost by it.
            for (var save = 0; save < 400; save++)
            {
                preferences.Set("board", $"{save}{new string('x', 1000)}");
                preferences.Flush();
            }
        }
        using (var preferences = new Preferences(path))
        {
            Assert.StartsWith("399x", preferences.GetText("board"));
            preferences.Set("after", 1);
            Assert.True(preferences.Flush());
        }
        using var again = new Preferences(path);
        Assert.Equal(1, again.GetInt("after"));
    }

    /// <summary>The system tells only once that it has lost something.</summary>
    [Fact]
    public void What_the_disk_refused_is_on_it_only_after_it_was_written_again()
    {
        using var preferences = new Preferences(Path);
        preferences.Set("lives", 5);
        preferences.Flush();
        preferences.DeleteAll();
        preferences.Set("gold", 7);
        // Written anew, so that the file has to be opened again.
        preferences.Flush();
        // The file is held by another opening, so it can't be opened for forcing.
        using (File.Open(Path, FileMode.Open, FileAccess.Read, FileShare.None)) Assert.False(preferences.Force());
        // The file is free again, yet the answer stays false: what was refused before may be lost,
        // and only the Flush below writes it again.
        Assert.False(preferences.Force());
        Assert.True(preferences.Flush());
        Assert.True(preferences.Force());
        // Forced reaches the end of the file, so nothing is left that the disk hasn't confirmed.
        Assert.Equal(new FileInfo(Path).Length, preferences.Forced);
    }

    [Fact]
    public void A_foreign_file_is_kept_aside()
    {
        File.WriteAllText(Path, "something else entirely");
        using var preferences = new Preferences(Path);
        preferences.Set("a", 1);
        Assert.True(preferences.Flush());
        // The content moves to a file beside it before the first save could overwrite it.
        Assert.Equal("something else entirely", File.ReadAllText(Path + ".damaged"));
    }

    [Fact]
    public void A_wrong_bit_costs_no_more_than_one_value()
    {
        // The keys are equally long, and so are their values, which lets the place of each be
        // reckoned below.
        var keys = Enumerable.Range(0, 10).Select(key => $"key {key}").ToArray();
        using (var preferences = new Preferences(Path))
        {
            // In one record, as earlier games tidied all that they had.
            foreach (var key in keys) preferences.Set(key, $"value of {key}");
        }
        using (new Preferences(Path)) { }
        var whole = File.ReadAllBytes(Path);
        // Behind 8 bytes of mark the file is split into ten equal parts, and this is where the
        // last begins. With 308 bytes a part has 30, and the last starts at 278.
        var lastRecord = whole.Length - (whole.Length - 8) / keys.Length;
        for (var place = 0; place < whole.Length; place += 3)
        {
            var damaged = whole.ToArray();
            // Turns one bit, a different one from place to place: bit 3 at place 3, bit 1 at place
            // 9.
            damaged[place] ^= (byte)(1 << place % 8);
            // Cleared in each round, so that the check below speaks of this damage only.
            File.Delete(Path + ".damaged");
            File.WriteAllBytes(Path, damaged);
            string[] left;
            // Only values that came back exactly count, so a changed text is as bad as a lost one.
            using (var preferences = new Preferences(Path)) left = [.. keys.Where(key => preferences.GetText(key) == $"value of {key}")];
            // The mark holds no value, and behind the last one nothing could be lost.
            Assert.Equal(place < 8 ? 10 : 9, left.Length);
            Assert.Equal(place < lastRecord, File.Exists(Path + ".damaged"));
            // A second opening must find the same keys, so the first one left a file in good
            // order.
            using (var again = new Preferences(Path)) Assert.All(left, key => Assert.True(again.Has(key)));
            Assert.True(new FileInfo(Path).Length <= whole.Length);
        }
    }

    [Fact]
    public void Of_a_player_who_has_left_nothing_can_come_back()
    {
        using (var preferences = new Preferences(Path))
        {
            preferences.Set("name", "Ada");
            // Brings the name into the file first; without this the test would prove nothing.
            preferences.Flush();
            preferences.DeleteAll();
            preferences.Set("lives", 5);
        }
        // Looks at the raw file, since a deletion that was merely added behind the old record
        // would still leave the name readable there.
        Assert.DoesNotContain("Ada", File.ReadAllText(Path));
        using var again = new Preferences(Path);
        Assert.Equal((5, false), (again.GetInt("lives"), again.Has("name")));
    }
}
