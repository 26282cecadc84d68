/*
 * Follows records from the game through files in PathDefine.ServerTrack to the lobby. Record makes
 * a numbered record by hand, while Earn goes through a real gain of gold. Files shows what is
 * waiting on disk and Arrived what the lobby has received. Deliver only waits until no file is
 * left, so there must already be one when it is called, or it stops waiting at once. Tests
 * therefore wait for the expected number of files before they restart or sign in.
 */
using Kestrow;
using Lobby;
using Messages;
using wordmsg;
using wordmsg.user;

namespace WordSort.Tests;

/// <summary>Records of gold and tools, on their way to the real lobby.</summary>
public sealed class TrackRecordTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    /// <summary>None that is being written.</summary>
    static string[] Files => !Directory.Exists(PathDefine.ServerTrack) ? []
        : [.. Directory.GetFiles(PathDefine.ServerTrack, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".unfinished"))];

    IReadOnlyList<Buried> Arrived => kept.Lobby.Get<Tracking>().Records;

    static void Record(int number, string source = "test") =>
        ServiceCenter.GetGameTrackService()!.Record(source, "400038", "asset_change", EventType.Composite, new() { ["number"] = new() { intValue = number } });

    static void Earn(int gold) => UserAssetHub.GainGold(gold, eTrackType.PASS_Level_ADD);

    /// <summary>Lets the game go on until the lobby has everything.</summary>
    void Deliver() => kept.Game.RunUntil(() => Files.Length == 0);

    [Theory]
    [InlineData(Trouble.CutBefore)]
    [InlineData(Trouble.Never)]
    public void A_kill_on_the_way_loses_and_doubles_nothing(Trouble trouble)
    {
        var start = GoldMgr.Instance.Gold;
        kept.SignInAtLobby();
        foreach (var gold in new[] { 10, 20, 30 }) Earn(gold);
        var way = kept.Lobby.Switches.Set(LobbyPaths.Tracking, new Switch(trouble));
        kept.Game.RunUntil(() => way.Met.IsCompleted);
        kept.Kill();
        kept.Lobby.Switches.TakeBack(LobbyPaths.Tracking);
        // All three records wait in one file, which has outlived the kill because the lobby never
        // confirmed it.
        Assert.Single(Files);
        kept.SignInAtLobby();
        Deliver();

        // Every record must begin where the one before ended: start, +10, +30, +60. A lost,
        // doubled or swapped record would break this chain.
        Assert.Equal([(10L, start, start + 10L), (20, start + 10, start + 30), (30, start + 30, start + 60)],
            Arrived.Select(record => (Of(record, "num"), Of(record, "before_num"), Of(record, "after_num"))));
        static long Of(Buried record, string name) => record.ext_info[name].intValue;
    }

    [Fact]
    public void Wherever_a_kill_cuts_it_gold_and_its_record_are_both_there_or_neither()
    {
        // The amount written before the gain is the lower end of the cuts tried below.
        var (gold, written) = (GoldMgr.Instance.Gold, kept.Written);
        Earn(10);
        List<(int, int)> found = [];
        // Starts with everything written and goes back in steps of 50 until nothing of the gain is
        // left, so the kill also falls in the middle of what was written.
        for (var left = kept.Written; left >= written; left -= 50)
        {
            // The file is written after the piece.
            kept.Game.RunUntil(() => true);
            // Files of an earlier round would be counted too. Without them the record can only
            // come back from what the kill has left.
            if (Directory.Exists(PathDefine.ServerTrack)) Directory.Delete(PathDefine.ServerTrack, true);
            kept.Kill(left);
            var earned = GoldMgr.Instance.Gold - gold;
            // With the gold there, its record has to turn up as a file. Without it, the few steps
            // give a wrong file the chance to appear.
            if (earned > 0) kept.Game.RunUntil(() => Files.Length > 0, longest: 5);
            else kept.Game.Step(5);
            found.Add((earned, Files.Length));
        }
        // Distinct keeps the order of first appearance: both are there at the full length, neither
        // further back. A pair such as (10, 0) or (0, 1) would be gold without its record or the
        // reverse.
        Assert.Equal([(10, 1), (0, 0)], found.Distinct());
    }

    [Fact]
    public void What_waits_for_weeks_comes_in_its_order_and_in_batches()
    {
        for (var number = 0; number < 100; number++) Record(number);
        kept.Game.RunUntil(() => Files.Length == 1);
        // Somebody has looked around there.
        File.WriteAllText(Path.Combine(Path.GetDirectoryName(Files[0])!, "GameTrack_copy"), "?");
        kept.Restart();
        for (var number = 100; number < 250; number++) Record(number);
        // One file of 100 records, the stray copy, and two files for the 150 new ones.
        kept.Game.RunUntil(() => Files.Length == 4);
        // Deliver waits for an empty folder, so the stray file has to be taken out by hand.
        File.Delete(Files.Single(file => file.EndsWith("copy")));

        kept.SignInAtLobby();
        Deliver();
        Assert.Equal(Enumerable.Range(0, 250), Arrived.Select(record => (int)record.ext_info["number"].intValue));
        // Records sent together share an upload_time, so counting by it gives the size of each
        // batch: 100, 100 and 50.
        Assert.Equal([100, 100, 50], Arrived.CountBy(record => record.upload_time).Select(batch => batch.Value));
    }

    [Fact]
    public void Two_players_in_turn_lose_nothing_and_their_records_name_them()
    {
        var login = LoginMgr.Instance;
        // Kept so that the first player can come back after the second with the same device, time
        // and seed.
        var (own, since, seed) = (login.deviceId, login.regTime, login.seed);
        Record(1);
        PlayAs(new() { deviceId = "two", userId = 7 });
        Record(2);
        PlayAs(new() { deviceId = own, regTime = since, seed = seed, userId = 8 });
        Record(3);
        // Three files for three records: each change of player begins a new one.
        kept.Game.RunUntil(() => Files.Length == 3);
        kept.Restart();
        Record(4);

        kept.SignInAtLobby();
        Deliver();
        // Each record bears the device that was playing when it was made, not the one that is
        // signed in at the delivery. The fourth shows that the restart kept the first player.
        Assert.Equal([(1L, own), (2, "two"), (3, own), (4, own)], Arrived.Select(record => (record.ext_info["number"].intValue, record.uuid)));

        static void PlayAs(LoginInfo account)
        {
            KeptGame.SignIn(account);
            // Keeps the game signed out, so that the records gather on disk until the sign-in at
            // the lobby.
            LoginMgr.Instance.isLogined = false;
        }
    }

    [Fact]
    public void Every_kind_of_value_comes_as_it_was_also_after_a_restart()
    {
        // Empty, false and zero are here because a writer could take them for "not set", and
        // long.MinValue because it would not survive a way through a double.
        AnyValue[] values =
        [
            new() { stringValue = "" }, new() { stringValue = "مرحبا \"A\"" }, new() { boolValue = false }, new() { boolValue = true },
            new() { intValue = 0 }, new() { intValue = long.MinValue }, new() { doubleValue = 0 }, new() { doubleValue = 4 }, new() { doubleValue = 0.1 },
        ];
        var told = values.Index().ToDictionary(each => $"{each.Index}", each => MessageJson.Write(each.Item));
        // The values are compared by their written form, so no two may look alike. The whole
        // number 0 and the double 0 must differ there, or a change of kind would go unseen.
        Assert.Equal(told.Count, told.Values.Distinct().Count());
        ServiceCenter.GetGameTrackService()!.Record("test", "400039", "gold_change", EventType.Composite, values.Index().ToDictionary(each => $"{each.Index}", each => each.Item));
        kept.Game.RunUntil(() => Files.Length == 1);
        kept.Restart();
        kept.SignInAtLobby();
        Deliver();

        var arrived = Assert.Single(Arrived).ext_info;
        // Only the keys of this test are compared, since the record may carry further ones.
        Assert.Equal(told, arrived.Where(each => told.ContainsKey(each.Key)).ToDictionary(each => each.Key, each => MessageJson.Write(each.Value)));
    }

    [Fact]
    public void Who_never_finds_a_lobby_keeps_the_newest_files_and_a_quiet_log()
    {
        Record(1);
        kept.Game.RunUntil(() => Files.Length == 1);
        var first = Files[0];
        // Replaces the last character of the name by 2 to 50, which makes 50 files with the first
        // one. This needs a first file whose number has a single digit.
        for (var file = 2; file <= 50; file++) File.Copy(first, first[..^1] + file);
        kept.Restart();
        Record(2);
        ServiceCenter.GetGameTrackService()!.Record("test", "1", "unknown", EventType.Click, null);
        // A minute without a lobby must add nothing to the log; the one error expected below names
        // the event "1".
        kept.Game.Run(60);
        // The oldest goes before the new one is written.
        kept.Game.RunUntil(() => !File.Exists(first) && Files.Length == 50);
        Assert.EndsWith("上报埋点数据: 1</color>", Assert.Single(kept.Game.Errors));
    }
}
