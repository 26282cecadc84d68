/*
 * Tests accounts and profiles by sending the requests of a game to a lobby started for each test.
 * Game stands for one computer and keeps the account of its latest sign-in, while TestLobby owns
 * the clock and the store file. Tests move the clock, restart the lobby or delete its store
 * between requests, then compare what the next sign-in brings with what was known before. The
 * helpers reduce a reply to an error code, with 0 for success, or to its result.
 */
using Messages;
using wordmsg;
using wordmsg.activity;
using wordmsg.game;
using wordmsg.profile;
using wordmsg.user;

namespace Lobby.Tests;

public sealed class AccountTests
{
    /// <summary>
    /// The best streak is fixed at 3, which the profile test expects to see again as
    /// winStreakTopCount.
    /// </summary>
    static GameLevelArchive Levels(int version, int level = 1, int losses = 0, int lossesInARow = 0) =>
        new() { version = version, data = new() { level = level, failure_count = losses, straight_fail_count = lossesInARow, max_streak = 3 } };

    static async Task<int> Upload(Game game, GameLevelArchive archive) =>
        (await game.Ask<UploadGameLevelReq, UploadGameLevelResp>("api/WordGameService/UploadGameLevel", new() { archive = archive })).error?.code ?? 0;

    [Fact]
    public async Task A_device_finds_its_account_again_with_what_was_kept()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var first = game.Account;
        Assert.Equal((0, "", "DE"), (first.lastLoginTime, first.nickName, first.area));
        Assert.Equal(0, await Upload(game, Levels(7, level: 5)));
        // An archive older than the kept version 7 is refused, and so is a newer one without data.
        // Neither may replace what is kept, which the sign-in after the restart confirms.
        Assert.Equal((int)HttpCode.ArchiveIdError, await Upload(game, Levels(6)));
        Assert.Equal((int)HttpCode.ParamsError, await Upload(game, new() { version = 9 }));

        // Taken before the clock moves, because a sign-in reports the time of the one before it,
        // not its own.
        var signedInAt = test.Lobby.Now;
        test.Clock.Now += TimeSpan.FromHours(1);
        await test.Restart();
        await game.SignIn();
        Assert.Equal((first.userId, signedInAt, 7, 5), (game.Account.userId, game.Account.lastLoginTime, game.Account.gameLevel!.version, game.Account.gameLevel.data!.level));
        Assert.NotEqual(first.token, game.Account.token);

        // A lobby that has lost its store gives the same number, and the game goes on.
        await test.Restart(() => File.Delete(test.StorePath));
        await game.SignIn();
        Assert.Equal((first.userId, null), (game.Account.userId, game.Account.gameLevel));
    }

    [Fact]
    public async Task A_player_hears_notices_until_he_switches_them_off()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        // Older accounts began without, and nothing ever switched them on.
        test.Lobby.Alone(() =>
        {
            // Writes the old state straight into the store, past the request that records a
            // player's choice. The next sign-in must switch notices on, yet leave them off once
            // ChangeNotice has been used, so push being false is not enough to tell the two cases
            // apart.
            var player = test.Lobby.Get<Accounts>().Find(game.Account.userId)!;
            player.Info.push = false;
            test.Lobby.Store.Put(player.Id, player);
            return player;
        });
        await game.SignIn();
        Assert.True(game.Account.push);
        foreach (var wanted in new[] { false, true })
        {
            await game.Ask<wordmsg.user.ChangeNoticeReq, QueryResp>("api/WordUserService/ChangeNotice", new() { push = wanted });
            await game.SignIn();
            Assert.Equal(wanted, game.Account.push);
        }
    }

    [Fact]
    public async Task Who_does_not_prove_the_device_is_refused()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var (account, proof) = (game.Account, game.Proof);
        // Wrong seed, wrong time, neither, and the right seed without its time: both numbers have
        // to match. Each pair is tried on the device login and on both ways of returning, and a
        // refusal must not carry an account.
        foreach (var (time, seed) in new[] { (proof.regTime, proof.seed + 1), (proof.regTime + 1, proof.seed), (0, 0), (0, proof.seed) })
        {
            var refused = await game.Ask<DeviceLoginReq, LoginReply>("api/WordUserService/loginByDevice", new() { deviceId = account.deviceId, regTime = time, seed = seed });
            Assert.Equal((false, null), (refused.success, refused.result));
            foreach (var way in new[] { "login", "active" })
            {
                refused = await game.Return(new() { deviceId = account.deviceId, regTime = time, seed = seed }, way);
                Assert.Equal((false, null), (refused.success, refused.result));
            }
        }
    }

    [Fact]
    public async Task An_outside_account_leads_to_one_player_from_every_computer()
    {
        await using var test = await TestLobby.Start();
        // Makes "proof" the accepted proof for ada, so that "a guess" can fail below.
        test.Lobby.Get<Accounts>().Announce(ThirdType.FACEBOOK, "ada", "proof");
        using Game first = new(test, "the first"), second = new(test, "the second"), third = new(test, "the third");
        foreach (var game in new[] { first, second, third }) await game.SignIn();
        // Kept for the end, where a plain device sign-in must lead the second computer back to its
        // own player.
        var own = second.Account.userId;

        Assert.Equal((int)HttpCode.InvalidFacebookToken, (await first.SignInOutside("ada", "a guess")).error!.code);
        await first.SignInOutside("ada", "proof");
        Assert.Equal(1, first.Account.bindType);
        var account = first.Account;

        // Knowing the account is not enough to return to it. The second computer gets in only
        // after signing in as ada, and then plays the first one's account, device name included.
        // The third never does so and stays out.
        Assert.Equal(ErrorCode.AccountUnknown, (await second.Return(account)).error!.code);
        await second.SignInOutside("ada", "proof");
        Assert.Equal((account.userId, "the first"), (second.Account.userId, second.Account.deviceId));
        Assert.True((await second.Return(account)).success);
        Assert.Equal(ErrorCode.AccountUnknown, (await third.Return(account)).error!.code);

        // The first one learns of it, and can come back.
        var replaced = await Assert.ThrowsAsync<HttpRequestException>(() => Upload(first, Levels(1)));
        Assert.Equal($"{ResultCode.SignedInElsewhere}", replaced.Message);
        Assert.True((await first.Return(account)).success);
        Assert.Equal(0, await Upload(first, Levels(1)));

        test.Lobby.Get<Accounts>().Announce(ThirdType.FACEBOOK, "ben", "proof");
        // The account is already bound to ada, so even a valid proof for ben may not bind it
        // again.
        Assert.Equal(ErrorCode.BoundAlready, (await first.SignInOutside("ben", "proof")).error!.code);
        await second.SignIn();
        Assert.Equal(own, second.Account.userId);

        // A lobby that has lost its store sends nobody away, whose game would forget everything.
        await test.Restart(() => File.Delete(test.StorePath));
        // The link to ada went with the store, yet the return has to succeed under the old number.
        // The first pass meets an empty store, the second an account that has just been set up
        // again.
        for (var time = 0; time < 2; time++) Assert.True((await second.Return(account)).success);
        Assert.Equal((account.userId, test.Lobby.Now), (second.Account.userId, second.Account.lastLoginTime));
    }

    [Fact]
    public async Task A_deleted_account_can_be_woken_for_thirty_days_and_is_then_gone()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var account = game.Account;
        await Upload(game, Levels(3));
        await Rename(game, "Ada Lovelace");
        await game.Ask<DesignerStartReq, CommonResp>("api/WordDesignerService/DesignerStart", new());
        var since = (await Delete()).result;
        Assert.Equal(test.Lobby.Now, since);
        test.Clock.Now += TimeSpan.FromDays(29.9);
        // Asking again after 29.9 days gives the first date back, so a repeated request does not
        // prolong the wait.
        Assert.Equal(since, (await Delete()).result);

        var waiting = (await game.SignIn()).result!;
        // A plain sign-in during the wait does not wake the account: it gets no token, only the
        // time of the final deletion, 30 days of 86,400,000 ms after the request. Waking takes a
        // return by way of "active".
        Assert.Equal((1, "", since + 30 * 86_400_000L), (waiting.userStatus, waiting.token, waiting.delTime));
        var woken = (await game.Return(account, "active")).result!;
        Assert.Equal((0, 0, 3, "Ada Lovelace"), (woken.userStatus, woken.delTime, woken.gameLevel!.version, woken.nickName));

        await Delete();
        // Counted from the second request, since waking ended the first wait. At exactly 30 days
        // the account is already gone.
        test.Clock.Now += TimeSpan.FromDays(30);
        await Assert.ThrowsAsync<HttpRequestException>(() => Upload(game, Levels(9)));
        foreach (var way in new[] { "login", "active" }) Assert.Equal(ErrorCode.AccountUnknown, (await game.Return(account, way)).error!.code);
        await game.SignIn();
        var successor = game.Account;
        Assert.NotEqual(account.userId, successor.userId);
        Assert.Equal(("", null), (successor.nickName, successor.gameLevel));
        // The other records kept under the old number have to go with the account.
        Assert.Null(test.Lobby.Store.Find<Belongings>(account.userId));
        Assert.Null(test.Lobby.Store.Find<Climb>(account.userId));

        // The game has begun anew by now, with another time; and the lobby may lose its store.
        using var anew = new Game(test) { Since = 1795000000000 };
        // The store still knows the device's successor, so a different starting time must not lead
        // to yet another player.
        await anew.SignIn();
        Assert.Equal(successor.userId, anew.Account.userId);
        await test.Restart(() => File.Delete(test.StorePath));
        // With the store gone, the game hands in the successor's own regTime and must be given the
        // same number as before.
        using var later = new Game(test) { Since = successor.regTime };
        await later.SignIn();
        Assert.Equal(successor.userId, later.Account.userId);

        Task<wordmsg.user.DelAccResult> Delete() => game.Ask<wordmsg.user.DelAccRequest, wordmsg.user.DelAccResult>("api/WordUserService/del", new());
    }

    [Fact]
    public async Task New_terms_are_asked_about_until_they_are_accepted()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        Assert.False(game.Account.privacy);
        test.Lobby.Get<Accounts>().ChangeTerms();
        await test.Restart();
        // The restart shows that the changed terms are remembered. Accepting kind 2 leaves the
        // question open; kind 1 settles it.
        foreach (var (kind, asked) in new[] { (2, true), (1, false) })
        {
            await game.Ask<AcceptPrivacyRequest, VoidResponse>("api/UserService/acceptPrivacy", new() { privacyType = kind });
            Assert.Equal(asked, (await game.SignIn()).result!.privacy);
        }
    }

    // --- Profiles

    static async Task<int> Rename(Game game, string name) =>
        (await game.Ask<UpdateLangReq, QueryResp>("api/WordUserService/UpdateNickName", new() { nickName = name })).error?.code ?? 0;

    static async Task<UserProfileDisplayInfo?> Look(Game game, long id) =>
        (await game.Ask<UserProfileQueryRequest, UserProfileQueryResponse>("api/WordUserService/ProfileQuery", new() { targetUserId = id })).result;

    /// <summary>
    /// Length is counted in characters as a reader sees them, with 30 as the limit. The five family
    /// emoji are 55 UTF-16 units and 35 code points, yet they pass, while 31 digits do not. Null
    /// characters count as blank although they are not white space. After a refusal the name stays
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("Ada", true)]
    [InlineData("سلام عليكم", true)]
    [InlineData("👩‍👩‍👧‍👦👩‍👩‍👧‍👦👩‍👩‍👧‍👦👩‍👩‍👧‍👦👩‍👩‍👧‍👦", true)]
    [InlineData("123456789012345678901234567890", true)]
    [InlineData("1234567890123456789012345678901", false)]
    [InlineData("", false)]
    [InlineData(" \t ", false)]
    [InlineData("\0\0\0", false)]
    public async Task A_name_is_neither_blank_nor_too_long(string name, bool taken)
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        Assert.Equal(taken ? 0 : ErrorCode.NameRefused, await Rename(game, name));
        Assert.Equal(taken ? name : "", (await Look(game, game.Account.userId))!.nickname);
    }

    [Fact]
    public async Task Levels_won_at_the_first_try_are_counted_from_what_is_uploaded()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var version = 0;
        // Each row agrees with level - losses + lossesInARow. At level 11 with 3 losses, 1 of them
        // in a row, that is 11 - 3 + 1 = 9: the loss on the level still being played does not
        // count yet. It does once the level is won, so 12 - 3 is 9 again.
        foreach (var (level, losses, inARow, count) in new[]
        {
            (10, 2, 0, 8),
            (11, 2, 0, 9),
            // Lost, and then won at the second try.
            (11, 3, 1, 9),
            (12, 3, 0, 9),
            // Two losses on one level count as two: rather too few than too many.
            (14, 5, 0, 9),
            (15, 5, 0, 10),
        })
        {
            // The version has to rise with each upload, as the lobby refuses an older archive.
            await Upload(game, Levels(++version, level, losses, inARow));
            var seen = (await Look(game, game.Account.userId))!;
            Assert.Equal((level, count, 3), (seen.currentLevel, seen.firstTryWinCount, seen.winStreakTopCount));
        }
    }

    [Fact]
    public async Task Computer_players_have_profiles_too()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        foreach (var player in test.Lobby.Players.At(test.Lobby.Now).Take(50))
        {
            var seen = (await Look(game, player.Id))!;
            // The profile shows one less than LevelAt, and the two counts below may not exceed
            // that number.
            Assert.Equal((player.Name, player.Portrait, player.LevelAt(test.Lobby.Now) - 1), (seen.nickname, seen.avatar, seen.currentLevel));
            Assert.InRange(seen.firstTryWinCount, 0, seen.currentLevel);
            Assert.InRange(seen.winStreakTopCount, 0, seen.currentLevel);
        }
        // The number 5 belongs to neither a person nor a computer player, so there is no profile.
        Assert.Null(await Look(game, 5));
    }
}
