/*
 * Exercises BaseOfflineUploader through a small subclass whose sends stay open until the test
 * answers them. Records go to files, SyncData reads them back and starts the sends that UploadData
 * yields, and AnswerAll or a single answer then decides whether a file is deleted or kept. Ended
 * steps the game so that the waiting sync can take those answers in. Because a restart also
 * replaces the uploader, whatever is sent afterwards must have come from disk.
 */
namespace WordSort.Tests;

public sealed class OfflineUploaderTests : IDisposable
{
    sealed class Uploader : BaseOfflineUploader<AppRatingInfoOfflineData>
    {
        public readonly List<(string Content, TaskCompletionSource Answer)> Sent = [];
        public int Finished;

        protected override string Key => "Test";
        /// <summary>
        /// A refusal with one of these codes is final: the file is deleted as if the record had
        /// been taken. Other failures, such as 500 or a timeout, keep it for the next sync.
        /// </summary>
        protected override IReadOnlySet<int> IgnoredErrorCodes => new HashSet<int> { 180004 };
        protected override void OnAllUploaded() => Finished++;

        protected override IEnumerable<(string, Task)> UploadData(AppRatingInfoOfflineData record)
        {
            // Gives one task per request present: a record with both makes two sends, and an empty
            // record makes none and counts as finished.
            if (record.uploadScheduleRequest != null) yield return ("UploadSchedule", Send("schedule"));
            if (record.uploadCommentRequest is { } comment) yield return ("UploadComment", Send(comment.content));
        }

        Task Send(string content)
        {
            Sent.Add((content, new()));
            return Sent[^1].Answer.Task;
        }

        public string[] Contents => [.. Sent.Select(each => each.Content)];

        public void AnswerAll(Exception? failure = null)
        {
            // The list is copied and emptied before the first answer, because answering may run
            // waiting code that starts new sends and so changes the list during the loop.
            var open = Sent.ToArray();
            Sent.Clear();
            foreach (var (_, answer) in open)
            {
                if (failure == null) answer.SetResult();
                else answer.SetException(failure);
            }
        }

        public bool Write(string content) => WriteOfflineData(new() { uploadCommentRequest = new() { content = content } });
        /// <summary>
        /// The folder may not exist before the first write, hence the check. Sorting gives the
        /// tests a stable index into the files.
        /// </summary>
        public string[] Files => Directory.Exists(FolderPath) ? [.. Directory.GetFiles(FolderPath).Order()] : [];
    }

    readonly KeptGame kept = new();
    Uploader uploader = new();

    public OfflineUploaderTests() => SignIn();

    public void Dispose() => kept.Dispose();

    /// <summary>
    /// The default id holds a path step, so a file name built from it unchanged would land outside
    /// the folder that Files lists.
    /// </summary>
    static void SignIn(string id = "../one")
    {
        KeptGame.SignIn(id);
        LoginMgr.Instance.isLogined = true;
    }

    void Restart(Action? whileClosed = null)
    {
        kept.Restart(whileClosed);
        uploader = new();
        LoginMgr.Instance.isLogined = true;
    }

    /// <summary>Lets the answers reach those who wait for them.</summary>
    bool Ended(Task<bool> sync)
    {
        // A sync that is still waiting, has failed or returned false gives false here, without
        // blocking on Result.
        kept.Game.Step(2);
        return sync.IsCompletedSuccessfully && sync.Result;
    }

    [Fact]
    public void Records_wait_for_the_lobby_over_restarts_and_go_in_their_order()
    {
        LoginMgr.Instance.isLogined = false;
        // With the one written after the restart there are twelve records, which takes the
        // numbering past nine, where sorting as text would put 10 before 2.
        for (var i = 0; i < 11; i++) Assert.True(uploader.Write($"comment {i}"));
        Assert.False(Ended(uploader.SyncData(true)));
        Assert.Empty(uploader.Sent);
        Restart();
        Assert.True(uploader.Write("comment 11"));
        var sync = uploader.SyncData(true);
        Assert.Equal(Enumerable.Range(0, 12).Select(i => $"comment {i}"), uploader.Contents);

        // Meanwhile nothing is sent twice.
        Assert.True(Ended(uploader.SyncData(true)));
        Assert.Equal(12, uploader.Sent.Count);
        // A timeout is no ignored code, so all twelve files stay and OnAllUploaded is not called,
        // yet the sync itself still ends with true.
        uploader.AnswerAll(new TimeoutException("no answer"));
        Assert.True(Ended(sync));
        Assert.Equal((12, 0), (uploader.Files.Length, uploader.Finished));

        sync = uploader.SyncData(true);
        Assert.Equal(12, uploader.Sent.Count);
        uploader.AnswerAll();
        Assert.True(Ended(sync));
        Assert.Equal((0, 1), (uploader.Files.Length, uploader.Finished));
    }

    [Fact]
    public void A_record_has_one_result_after_all_its_sends()
    {
        uploader.WriteOfflineData(new() { uploadScheduleRequest = new(), uploadCommentRequest = new() { content = "comment" } });
        uploader.WriteOfflineData(new());
        var sync = uploader.SyncData(false);
        Assert.Equal(["schedule", "comment"], uploader.Contents);
        uploader.Sent[0].Answer.SetResult();
        // The schedule got through but the comment met a 500, and one failed send is enough to
        // keep the whole record.
        uploader.Sent[1].Answer.SetException(new LobbyFailure(new LobbyError(500, "busy")));
        Assert.True(Ended(sync));
        // The one without a request is done with.
        Assert.EndsWith(".0", Assert.Single(uploader.Files));

        uploader.Sent.Clear();
        sync = uploader.SyncData(false);
        // 180004 is among the ignored codes, so this time the failure removes the file.
        uploader.AnswerAll(new LobbyFailure(new LobbyError(180004, "too late")));
        Assert.True(Ended(sync));
        Assert.Empty(uploader.Files);
    }

    [Fact]
    public void Damaged_files_go_and_never_hold_up_the_others()
    {
        foreach (var content in (string[])["cut", "grown", "foreign", "whole"]) uploader.Write(content);
        var files = uploader.Files;
        // Three kinds of damage: one byte missing, one byte too many, and JSON that names a
        // foreign type. Each costs its file and one logged error, while the fourth record is still
        // sent.
        File.WriteAllBytes(files[0], File.ReadAllBytes(files[0])[..^1]);
        File.WriteAllBytes(files[1], [.. File.ReadAllBytes(files[1]), 0]);
        File.WriteAllText(files[2], "{\"$type\":\"System.Diagnostics.Process\"}");
        var sync = uploader.SyncData(false);
        Assert.Equal(["whole"], uploader.Contents);
        uploader.AnswerAll();
        Assert.True(Ended(sync));
        Assert.Empty(uploader.Files);
        Assert.Equal(3, kept.Game.Errors.Count(error => error.Contains("ReadOfflineData")));
    }

    [Fact]
    public void Each_identity_sends_its_own_records_and_no_file_leaves_the_folder()
    {
        uploader.Write("of one");
        SignIn("two");
        // HasFiles looks at the records of the signed-in identity, whereas Files lists the whole
        // folder, which is why it counts two below.
        Assert.False(uploader.HasFiles);
        uploader.Write("of two");
        Assert.Equal(2, uploader.Files.Length);
        _ = uploader.SyncData(false);
        Assert.Equal(["of two"], uploader.Contents);
    }

    [Fact]
    public void A_record_written_before_a_kill_is_not_replaced_and_a_future_stamp_is_now()
    {
        kept.Game.Time.Advance(TimeSpan.FromDays(30));
        uploader.Write("first");
        // Killed before the number of the next file was kept; then the clock was set right.
        Restart(() => File.Delete(kept.PreferencesFile));
        SignIn();
        // The next file number went with the preferences, so this write has to notice that the
        // first file exists; two files show that nothing was overwritten.
        uploader.Write("second");
        Assert.Equal(2, uploader.Files.Length);
        // The record was stamped thirty days ahead of the present clock, and reading brings such a
        // stamp back to now.
        Assert.Equal(TimeHelper.GetServerTimeMs(), uploader.ReadOfflineData(uploader.Files[0]).timestamp);
    }
}
