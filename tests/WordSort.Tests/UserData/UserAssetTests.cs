/*
 * Plays whole sessions against a simulated lobby to check which level, props and lives a player
 * ends up with. `KeptGame` signs players in, kills or restarts the game and records the uploads in
 * `Sent`, while `Levels` and `Props` reach the current player's assets through the hub. Merges are
 * tested directly first, then changes of player, upload rounds, clearing, kills in the middle of a
 * sign-in and play beyond the last built-in level.
 */
using Engine;
using Lobby;
using wordmsg.game;
using wordmsg.user;

namespace WordSort.Tests;

/// <summary>How the device's archives and the lobby's meet.</summary>
public sealed class UserAssetTests : IDisposable
{
    sealed class Poller : Component;

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static UserLevelAsset Levels => UserAssetHub.LevelAsset;
    static UserPropAsset Props => UserAssetHub.PropAsset;

    /// <summary>
    /// A null level gives an archive that has a version but no data, unlike level -1, which gives
    /// data with an impossible value.
    /// </summary>
    static GameLevelArchive Archive(long version, int? level) => new() { version = version, data = level is { } passed ? new GameLevel { level = passed } : null };

    /// <summary>
    /// The device stands at level 7. A lobby archive one version ahead brings level 50, and the
    /// version ends one above the lobby's, hence 2. An equal or older version loses, and so does
    /// one nine ahead whose level is missing or negative; the device's version then stays as it
    /// was.
    /// </summary>
    [Theory]
    [InlineData(1, 50, 50, 2)]
    [InlineData(0, 50, 7, 0)]
    [InlineData(-1, 50, 7, 0)]
    [InlineData(9, null, 7, 0)]
    [InlineData(9, -1, 7, 0)]
    public void The_higher_version_stays_unless_it_can_not_be(long ahead, int? ofLobby, int level, long raised)
    {
        Levels.SetLevel(7);
        // Cleared because `SetLevel` may have set it; the true expected below must come from the
        // merge, whichever side wins.
        Levels.HasChanged = false;
        var version = Levels.Archive.version;
        Levels.MergeFromServer(Archive(version + ahead, ofLobby));
        Assert.Equal((level, version + raised, true), (Levels.Level, Levels.Archive.version, Levels.HasChanged));
    }

    [Fact]
    public void Props_that_the_lobby_does_not_know_can_still_be_bought()
    {
        Props.MergeFromServer(new PropArchive { version = 100 });
        Assert.Equal(5, Props.GetPropCount(PropId.LIFE));
        // This has the same version as the archive without data before it, so that one must not
        // have used up version 100. Gold is missing from the list and has to read as 0 instead of
        // failing.
        Props.MergeFromServer(new PropArchive { version = 100, data = [new Prop { prop_id = (int)PropId.LIFE, count = 3 }] });
        Assert.Equal((3, 0), (Props.GetPropCount(PropId.LIFE), GoldMgr.Instance.Gold));
        Assert.StartsWith("PropServerData Error!! 1  [", Assert.Single(kept.Game.Errors));
        // A negative count is refused despite the higher version, so 3 lives remain. Gold can be
        // added although the lobby never listed it, and both values are read after a kill, so they
        // must have been stored.
        Props.MergeFromServer(new PropArchive { version = 200, data = [new Prop { prop_id = (int)PropId.LIFE, count = -3 }] });
        GoldMgr.Instance.AddGold(70);
        kept.Kill();
        Assert.Equal((3, 70), (Props.GetPropCount(PropId.LIFE), GoldMgr.Instance.Gold));
    }

    [Fact]
    public void Each_player_has_their_own()
    {
        KeptGame.SignIn("one");
        Levels.FinishLevel(true);
        GoldMgr.Instance.AddGold(1000);
        LifeMgr.Instance.ConsumeLife();
        var gold = GoldMgr.Instance.Gold;

        // The second one has played elsewhere.
        KeptGame.SignIn(new LoginInfo { deviceId = "two", gameLevel = Archive(30, 12), props = new() { version = 30, data = [new Prop { prop_id = (int)PropId.GOLD, count = 8 }] } });
        Assert.Equal((12, 8, 0L), (Levels.Level, GoldMgr.Instance.Gold, LifeMgr.Instance.lifeRecovery.Value));
        // Gives the second player one failure, which must not show up for the first and must still
        // be there when the second returns.
        Levels.FinishLevel(false);

        KeptGame.SignIn("one");
        Assert.Equal((1, gold, 4, 0), (Levels.Level, GoldMgr.Instance.Gold, LifeMgr.Instance.Lives, Levels.FailureCount));
        // The first player has 4 of 5 lives, so their recovery time must have come back too, while
        // the second player's was 0.
        Assert.True(LifeMgr.Instance.lifeRecovery.Value > 0);
        kept.Kill();
        KeptGame.SignIn("two");
        Assert.Equal((12, 8, 1), (Levels.Level, GoldMgr.Instance.Gold, Levels.FailureCount));
    }

    [Fact]
    public void Answers_for_the_one_who_played_before_change_nothing()
    {
        kept.SignInAtLobby();
        // He has bought the welcome gift on another computer, and wants no notices.
        kept.Await(LobbyApi.UpdateNewUserPackPurchaseState());
        LoginHelper.SetPushEnabled(false);
        string[] routes = ["api/WordStoreService/GetNewUserPackPurchaseState", "api/WordUserService/ChangeNotice"];
        // Delays the answers on both routes; `Met` tells when a request has run into the delay.
        var met = Array.ConvertAll(routes, route => kept.Lobby.Switches.Set(route, new(Trouble.Late)).Met);
        GameGiftHub.NewUserGift.Query();
        LoginHelper.SyncPushSettings();
        // Both requests must be on their way before the player changes, or no answer for the old
        // player would arrive late.
        kept.Game.RunUntil(() => Array.TrueForAll(met, each => each.IsCompleted));
        KeptGame.SignIn(new LoginInfo { deviceId = "another", userId = 7, push = true });
        kept.Lobby.Switches.TakeAllBack();
        kept.Game.RunUntil(static () => HttpRequestMgr.Instance.IsIdle);
        kept.Game.Step();
        // The old player owned the pack and had push turned off. The late answers must leave the
        // new one without the purchase and with push on.
        Assert.Equal((false, true), (new NewUserGiftCache().Value.isPurchase, LoginMgr.Instance.LoginInfo.Value.push));
    }

    [Fact]
    public void A_finished_level_goes_at_once_and_the_rest_with_the_next_round()
    {
        var poller = UploadPollingMgr.Instance;
        poller._monoOwner = SceneObject.Create("Poller").Add<Poller>();
        KeptGame.SignIn("one");
        poller.StartPolling();
        var interval = poller.GetUploadInterval() / 1000.0;
        kept.Game.Run(interval + 0.1);
        Assert.Equal(["UploadGameLevel", "UploadPropAssets", "UploadDailyLevel"], kept.Sent);
        // Nothing has changed since the first round, so the second adds no upload to the three.
        kept.Game.Run(interval);
        Assert.Equal(3, kept.Sent.Count());

        Levels.FinishLevel(true);
        // No game time passes between finishing the level and this check, so the upload does not
        // wait for a round. The gold added next does wait, which keeps the count at 4.
        Assert.Equal("UploadGameLevel", kept.Sent.Last());
        GoldMgr.Instance.AddGold(1);
        GoldMgr.Instance.AddGold(1);
        Assert.Equal(4, kept.Sent.Count());
        // What changes without the lobby waits for it.
        kept.Game.World.Device.Network.Kind = NetworkKind.None;
        Levels.FinishLevel(true);
        kept.Game.Run(2 * interval);
        Assert.Equal(4, kept.Sent.Count());
        kept.Game.World.Device.Network.Kind = NetworkKind.Local;
        kept.Game.Run(interval + 0.1);
        // Two additions of gold make one upload of props, and the daily level is left out because
        // it did not change. The filter drops other requests that may go out once the network is
        // back.
        Assert.Equal(["UploadGameLevel", "UploadPropAssets"], kept.Sent.Skip(4).Where(route => route.StartsWith("Upload")));
    }

    [Fact]
    public void Who_is_cleared_leaves_nothing_to_the_next_player_of_the_same_device()
    {
        Levels.FinishLevel(true);
        DailyChallengeMgr.Instance.AddStars(7);
        LifeMgr.Instance.ConsumeLife();
        LifeMgr.Instance.UseAdLifeChance();
        GameDefine.ClearLocalData();
        // An answer that comes late.
        LifeMgr.Instance.watchAdGetLife.Save();
        // The save above comes after the clearing and still holds the old player's used chance.
        // Reloading must nevertheless find a fresh state: level 0, 5 lives, 3 lives left from ads
        // and no stars.
        LoginMgr.Instance.ReloadAll();
        Assert.Equal((0, 5, 0L, 3, 0), (Levels.Level, LifeMgr.Instance.Lives, LifeMgr.Instance.lifeRecovery.Value,
            LifeMgr.Instance.AdLivesLeft, DailyChallengeMgr.Instance.cache.Value.currentStarCount));
    }

    [Fact]
    public void A_kill_during_a_sign_in_leaves_the_old_player_or_all_that_the_new_one_has()
    {
        Levels.FinishLevel(true);
        var own = LoginMgr.Instance.deviceId;
        var start = kept.Written;
        KeptGame.SignIn(new LoginInfo { deviceId = "two", gameLevel = Archive(30, 12) });
        var found = new HashSet<(string, int)>();
        // Replays the kill at points going back from the end of the sign-in to its start. The set
        // keeps distinct outcomes, so a mixture such as the new id with the old level 1 would
        // appear as a third entry.
        for (var written = kept.Written; written >= start; written -= 100)
        {
            kept.Kill(written);
            found.Add((LoginMgr.Instance.deviceId, Levels.Level));
        }
        Assert.Equal([("two", 12), (own, 1)], found);
    }

    [Fact]
    public void What_was_reached_before_the_first_sign_in_goes_to_the_lobby()
    {
        Levels.FinishLevel(true);
        kept.Restart();
        KeptGame.SignIn(LoginMgr.Instance.deviceId);
        // Progress made before anyone signed in must survive the restart and the sign-in, and
        // still count as changed, or nothing would be sent here.
        ModuleCenter.GetUserAssetsModule()!.UploadAll();
        Assert.Equal(["UploadGameLevel", "UploadPropAssets", "UploadDailyLevel"], kept.Sent);
    }

    [Fact]
    public void After_the_last_level_each_replay_comes_once()
    {
        Levels.SetLevel(GameDefine.InsideLevelCount - 1);
        Assert.Equal(GameDefine.InsideLevelCount, Levels.NextLevel());
        Assert.False(Levels.ShowMaxLevelPopup());
        Levels.FinishLevel(true);
        Levels.FinishLevel(true);
        // The second win has no further level to reach: the level stays at the built-in count
        // while the streak still grows.
        Assert.Equal((GameDefine.InsideLevelCount, 2), (Levels.Level, Levels.WinStreakCount));
        // The 1001 replays, once sorted, must be exactly 1000 to 2000, so none is missing or
        // repeated. Asking twice before finishing must give the same level, as only a finished
        // level moves on to another.
        Assert.Equal(Enumerable.Range(1000, 1001), Enumerable.Range(0, 1001).Select(_ =>
        {
            var next = Levels.NextLevel();
            Assert.Equal(next, Levels.NextLevel());
            Levels.FinishLevel(true);
            return next;
        }).Order());
        Assert.Equal((true, false), (Levels.ShowMaxLevelPopup(), Levels.ShowMaxLevelPopup()));
    }
}
