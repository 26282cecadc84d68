/*
 * Tests what the lobby's store keeps through restarts, damage, kills, failed writes and a second
 * lobby. Most tests sign in, stop the host, change the file while nobody holds it, start again and
 * compare the account with the one before. The others write Note records directly, inside
 * Lobby.Alone, which makes one request of all that its callback stores. Whoever stops the host
 * must open it again before the test ends, since TestLobby disposes it then.
 */
using System.Text;
using wordmsg.game;

namespace Lobby.Tests;

public sealed class StoreTests
{
    [Fact]
    public async Task An_account_outlives_the_lobby_and_a_token_too()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var first = game.Account;
        Assert.Equal(("DE", "a device", 0), (first.area, first.deviceId, first.lastLoginTime));
        var signedIn = test.Lobby.Now;

        await test.Restart();
        // No sign-in comes before this: Ask throws unless the lobby takes the token that it gave
        // out before the restart.
        await game.Ask<VoidRequest, ActivityGroupResponse>("api/ActivityGroupService/query", new());
        test.Clock.Now += TimeSpan.FromHours(1);
        await game.SignIn();
        // The last login is the one before this: the first sign-in's time, though the clock is an
        // hour further now. The token is a new one.
        Assert.Equal((first.userId, signedIn, first.createTime), (game.Account.userId, game.Account.lastLoginTime, game.Account.createTime));
        Assert.NotEqual(first.token, game.Account.token);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5000)]
    [InlineData(9000)]
    [InlineData(20000)]
    public async Task A_damaged_store_is_set_aside_and_the_player_stays_who_he_is(int from)
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var id = game.Account.userId;
        await test.Restart(() =>
        {
            var file = File.ReadAllBytes(test.StorePath);
            // Overwrites up to 20,000 bytes from the offset on, and less where the file ends
            // sooner. The file must reach at least to the largest offset, or AsSpan throws.
            file.AsSpan(from, Math.Min(20000, file.Length - from)).Fill(0x55);
            File.WriteAllBytes(test.StorePath, file);
        });
        Assert.True(File.Exists(test.StorePath + ".damaged"));
        // Single also proves that nothing else was logged, neither at the first start nor at the
        // second.
        Assert.Contains("damaged", Assert.Single(test.Logged));
        await game.SignIn();
        // The id returns although the store was set aside, while a last login of 0 shows that the
        // rest of the account began anew.
        Assert.Equal((id, 0), (game.Account.userId, game.Account.lastLoginTime));
    }

    [Fact]
    public async Task A_wrong_letter_costs_nobody_his_account()
    {
        await using var test = await TestLobby.Start();
        using Game game = new(test, "the first"), other = new(test, "the second");
        foreach (var player in new[] { game, other }) await player.SignIn();
        var (id, others) = (game.Account.userId, other.Account);
        await Upload(game, 5);

        // Both kinds of record that name the player, and then those that an older lobby has written.
        foreach (var (right, wrong, isNoticed) in new[] { ("the first", "thu first", true), ($"\"userId\":{id}", $"\"userId\":{id + 1}", true), ("sum", "tum", false) })
        {
            await test.Restart(() =>
            {
                // Latin1 turns each byte into one character and back, so the binary parts of the
                // file survive the replacement in text.
                var file = Encoding.Latin1.GetString(File.ReadAllBytes(test.StorePath));
                // Without this, a replacement that finds nothing would pass as a harmless one.
                Assert.Contains(right, file);
                File.WriteAllBytes(test.StorePath, Encoding.Latin1.GetBytes(file.Replace(right, wrong)));
                // Clears what the round before set aside, so that the check below speaks of this
                // round only.
                File.Delete(test.StorePath + ".damaged");
            });
            Assert.Equal(isNoticed, File.Exists(test.StorePath + ".damaged"));
            // With what else was kept of him.
            await game.SignIn();
            // Level 5 was uploaded once, before the loop, so it has to come through all three
            // rounds.
            Assert.Equal((id, 5), (game.Account.userId, game.Account.gameLevel!.data!.level));
            await other.SignIn();
            Assert.Equal((others.userId, others.createTime), (other.Account.userId, other.Account.createTime));
        }
    }

    [Fact]
    public async Task Whichever_bit_is_wrong_the_player_signs_in_as_who_he_is()
    {
        const int Page = 8192, Header = 64;
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var id = game.Account.userId;
        // The host has to stop first, so that the copy is of a file that nobody is writing.
        await test.Host.DisposeAsync();
        var whole = File.ReadAllBytes(test.StorePath);
        // A store may open in spite of them, and take no change.
        foreach (var place in Enumerable.Range(0, whole.Length).Where(place => place % Page % (place % Page < Header ? 4 : 509) == 0))
        {
            // Starts from the whole file each time, so exactly one bit is wrong. The bit changes
            // with the place: 509 % 8 = 5, so byte 509 is changed by 0x20.
            var damaged = whole.ToArray();
            damaged[place] ^= (byte)(1 << place % 8);
            File.WriteAllBytes(test.StorePath, damaged);
            // The log was written beside the file of the round before and doesn't belong to this
            // copy.
            File.Delete(StoreFile.LogOf(test.StorePath));
            await test.Open();
            Assert.True((await game.SignIn()).success, $"byte {place}");
            Assert.Equal(id, game.Account.userId);
            await test.Host.DisposeAsync();
        }
        // A failure in what is left of them would end the process.
        GC.Collect();
        // An exception in a finalizer ends the process, so the finalizers run here, where it can
        // be seen. The minute keeps one that hangs from blocking the test for ever.
        await Task.Run(GC.WaitForPendingFinalizers).WaitAsync(TimeSpan.FromMinutes(1));
        await test.Open();
    }

    static Task Upload(Game game, int level) => game.Ask<UploadGameLevelReq, UploadGameLevelResp>("api/WordGameService/UploadGameLevel",
        new() { archive = new() { version = 1, data = new() { level = level } } });

    sealed record Note(string Text);

    [Fact]
    public async Task A_kill_leaves_all_of_a_request_or_nothing()
    {
        await using var test = await TestLobby.Start();
        var kills = 0;
        Write("done");
        // The exception comes after the first Put, which must be undone: the next check still
        // finds "done" under both keys.
        Assert.Throws<Refusal>(() => Write("refused", () => throw new Refusal(1, "")));
        // What the disk holds in the middle of a request and after it.
        Write("killed", () => Assert.Equal(["done", "done"], Killed()));
        Assert.Equal(["killed", "killed"], Killed());

        // Stores the same text under two keys in one request, so a request that was kept by half
        // would show as two different texts.
        void Write(string text, Action? between = null) => test.Lobby.Alone(() =>
        {
            test.Lobby.Store.Put(1, new Note(text));
            between?.Invoke();
            test.Lobby.Store.Put("other", new Note(text));
            return true;
        });

        // Plays a kill: copies the database files as they are at this moment, while the lobby
        // runs, and opens the copy as a new store. Each call has a numbered folder of its own.
        string[] Killed()
        {
            var folder = Directory.CreateDirectory(Path.Combine(Path.GetDirectoryName(test.StorePath)!, $"killed {++kills}")).FullName;
            foreach (var file in Directory.GetFiles(Path.GetDirectoryName(test.StorePath)!, "*.db"))
            {
                // The lobby still has the file open for writing, so this reader has to allow that
                // with FileShare.ReadWrite.
                using var from = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
                using var to = File.Create(Path.Combine(folder, Path.GetFileName(file)));
                from.CopyTo(to);
            }
            // Any message from the store fails the test: a copy from the middle of a request must
            // open without complaint.
            using var store = new Store(Path.Combine(folder, "lobby.db"), message => Assert.Fail(message));
            return [.. store.All<Note>().Select(note => note.Record.Text)];
        }
    }

    [Fact]
    public async Task What_the_disk_does_not_take_is_undone_and_the_next_change_is_kept()
    {
        await using var test = await TestLobby.Start();
        Write("before");
        // More than the file takes at once: it fails as on a full disk.
        Assert.ThrowsAny<Exception>(() => Write(new string('x', 20_000_000)));
        // The failed text is gone from the running lobby too, not only from the disk.
        Assert.Equal("before", Read());
        Write("after");
        await test.Restart();
        Assert.Equal("after", Read());

        void Write(string text) => test.Lobby.Alone(() =>
        {
            test.Lobby.Store.Put(1, new Note(text));
            return true;
        });

        string? Read() => test.Lobby.Alone(() => test.Lobby.Store.Find<Note>(1))?.Text;
    }

    [Fact]
    public async Task Two_lobbies_never_share_a_store()
    {
        await using var test = await TestLobby.Start();
        // The listener is open before the start fails, so a client could connect to it and wait;
        // the request below must fail instead.
        var listener = LobbyHost.Listen();
        var address = LobbyHost.AddressOf(listener);
        await Assert.ThrowsAsync<IOException>(() => LobbyHost.Start(listener, new LobbySettings(Path.GetDirectoryName(test.StorePath)!)));
        // Nobody waits for an answer that can't come.
        using var http = new HttpClient();
        await Assert.ThrowsAsync<HttpRequestException>(() => http.GetAsync(address));
        // A store in use by another lobby must not be taken for a damaged one and set aside.
        Assert.False(File.Exists(test.StorePath + ".damaged"));
    }
}
