/*
 * Checks that BaseUploadMgr keeps written records in a batch on disk until Send succeeds, even
 * over a restart. The Uploads subclass stands at the sending end: it either refuses by throwing or
 * notes the size and token of the batch it was given.
 */
using wordmsg.game;

namespace WordSort.Tests;

public sealed class RecordBatchTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    sealed class Uploads : BaseUploadMgr<LevelResourceReq>
    {
        public readonly List<(int Count, string Token)> Sent = [];
        public bool Refuses;

        protected override string Key => "Levels";
        protected override string InterfaceName => "levels";

        protected override Task Send(IReadOnlyList<LevelResourceReq> records, string token)
        {
            // The batch must hold the levels 1 to n in the order written, which fits the loop in
            // the test below.
            Assert.Equal(Enumerable.Range(1, records.Count), records.Select(record => record.startLevel));
            // Thrown before the batch is noted, so Sent lists accepted batches alone.
            if (Refuses) throw new LobbyFailure("no");
            Sent.Add((records.Count, token));
            return Task.CompletedTask;
        }
    }

    [Fact]
    public void Records_wait_in_batches_until_the_lobby_takes_them()
    {
        kept.SignInAtLobby();
        var uploads = new Uploads { Refuses = true };
        for (var i = 1; i <= 10; i++) uploads.Write(new() { startLevel = i });
        Assert.True(uploads.HasFiles);
        new CacheUploadToken("LevelsUploadToken").Value = "mine";
        kept.Await(uploads.SyncData(isReqData: false));
        Assert.True(uploads.HasFiles);
        // A refusal empties the stored token while the records stay, so a new token is needed
        // before the next attempt.
        Assert.Equal("", new CacheUploadToken("LevelsUploadToken").Value);

        kept.Restart(time: kept.Game.Time.GetUtcNow().AddSeconds(1));
        kept.SignInAtLobby();
        new CacheUploadToken("LevelsUploadToken").Value = "new";
        uploads = new Uploads();
        kept.Await(uploads.SyncData(isReqData: false));
        Assert.Equal([(10, "new")], uploads.Sent);
        Assert.False(uploads.HasFiles);
    }
}
