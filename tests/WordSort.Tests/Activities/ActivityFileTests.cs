/*
 * Tests how ActivityFiles keeps records on disk and sends them one after another. Send stands for
 * the lobby: it notes a request and returns a task that stays open until Answer completes it, so a
 * test decides what happens while a request is under way. SyncOfflineRecords yields true when the
 * records could be dealt with, and false when a failure or a missing login stopped it.
 */
namespace WordSort.Tests;

public sealed class ActivityFileTests : IDisposable
{
    readonly KeptGame kept = new();
    /// <summary>
    /// In order of sending; Answer completes the last one.
    /// </summary>
    readonly List<(long Coins, TaskCompletionSource Answer)> sent = [];
    ActivityFiles<PiggyBankOfflineData> files;

    public ActivityFileTests()
    {
        // Taken as a path, this identity would lead out of its folder, so the tests also show that
        // such a name can be kept and found again.
        KeptGame.SignIn("../one");
        files = New();
    }

    public void Dispose() => kept.Dispose();

    /// <summary>
    /// A failure with code 5014 is final: the record is dropped and the next one goes out. Other
    /// failures keep the record and end the run.
    /// </summary>
    ActivityFiles<PiggyBankOfflineData> New() => new(ActivityCfgType.ActivityPiggyBank, Send) { RefusedForGood = new HashSet<int> { 5014 } };

    Task? Send(PiggyBankOfflineData record)
    {
        // No task means that there is nothing to send; such a record is cleared away without a
        // request.
        if (record.syncData!.collectNum == 0) return null;
        sent.Add((record.syncData.collectNum, new()));
        return sent[^1].Answer.Task;
    }

    bool Write(int coins, int? number = null) => files.WriteOfflineData(new() { syncData = new() { collectNum = coins } }, number);

    /// <summary>Answers the last request and lets the next one go out.</summary>
    void Answer(long coins, LobbyFailure? failure = null)
    {
        Assert.Equal(coins, sent[^1].Coins);
        if (failure == null) sent[^1].Answer.SetResult();
        else sent[^1].Answer.SetException(failure);
        kept.Game.Step(2);
    }

    [Fact]
    public void What_is_written_during_a_request_is_sent_after_it_whatever_the_clock_says()
    {
        // Both stamps read as "now", because the clock was set back.
        kept.Game.Time.Advance(TimeSpan.FromDays(30));
        Write(1);
        // The first record was written 30 days ahead of the clock that the restarted game now
        // reads.
        kept.Restart(time: kept.Game.Time.GetUtcNow().AddDays(-30));
        KeptGame.SignIn("../one");
        files = New();
        var sync = files.SyncOfflineRecords();
        kept.Game.Step();
        // Who asks meanwhile hears the same answer, and nothing goes out twice.
        Assert.Same(sync, files.SyncOfflineRecords());
        // Written while the request for 1 is open, so the answer to 1 must not remove this record;
        // the same sync has to send it next.
        Write(2);
        Answer(1);
        Answer(2);
        Assert.True(kept.Await(sync));
        Assert.False(files.HasOfflineFiles);
        Assert.Equal(2, sent.Count);
    }

    [Fact]
    public void Numbered_records_go_in_their_order_and_wait_behind_one_that_failed()
    {
        // Written as 10, 9, 2 and expected as 2, 9, 10. Sorting by text would put 10 before 2.
        foreach (var number in (int[])[10, 9, 2]) Write(100 + number, number);
        Write(0, 1);
        // A file that cannot be read must neither stop the others nor remain at the end.
        File.WriteAllText(files.PathOf(0), "damaged");
        var sync = files.SyncOfflineRecords();
        Answer(102);
        // A plain failure ends the run, so 110 stays unsent behind 109 and keeps its turn.
        Answer(109, new("The line is down"));
        Assert.False(kept.Await(sync));

        sync = files.SyncOfflineRecords();
        Answer(109, new(new LobbyError(5014, "over")));
        Answer(110);
        Assert.True(kept.Await(sync));
        Assert.False(files.HasOfflineFiles);
    }

    [Fact]
    public void Nobody_sends_what_another_identity_has_written()
    {
        Write(1);
        KeptGame.SignIn("two");
        // True, because the second identity has no records of its own; the first one's must stay
        // untouched.
        Assert.True(kept.Await(files.SyncOfflineRecords()));
        KeptGame.SignIn("../one");
        Assert.Equal(1, files.ReadOfflineData().syncData!.collectNum);
        LoginMgr.Instance.isLogined = false;
        // Without a login the sync reports false, although a record is waiting, and sends nothing.
        Assert.False(kept.Await(files.SyncOfflineRecords()));
        Assert.Empty(sent);
    }
}
