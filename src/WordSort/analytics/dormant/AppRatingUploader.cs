using System.Collections.Frozen;

namespace WordSort;

/// <summary>Brings what the player says of the game, and when he is to be asked again, to the lobby, even when it can't be reached now.</summary>
public sealed class AppRatingUploader : BaseOfflineUploader<AppRatingInfoOfflineData>
{
    /// <summary>The lobby's code for what it has already.</summary>
    const int KnownAlready = 180004;

    static readonly FrozenSet<int> ignored = FrozenSet.Create(KnownAlready);

    protected override string Key => PPDefine.AppRatingInfo;
    protected override IReadOnlySet<int> IgnoredErrorCodes => ignored;

    public void QueueSchedule(IEnumerable<UserAppRatingScheduleInfo>? schedule)
    {
        if (schedule == null) return;
        var request = new UserAppRatingUploadScheduleRequest();
        request.schedule.AddRange(schedule);
        WriteOfflineData(new() { uploadScheduleRequest = request });
    }

    public void QueueComment(UserAppRatingCommentRequest? comment)
    {
        if (comment != null) WriteOfflineData(new() { uploadCommentRequest = comment });
    }

    protected override IEnumerable<(string, Task)> UploadData(AppRatingInfoOfflineData record)
    {
        if (record.uploadScheduleRequest is { } schedule) yield return ("UploadSchedule", LobbyApi.UploadAppRatingSchedule(schedule).ToTask());
        if (record.uploadCommentRequest is { } comment) yield return ("UploadComment", LobbyApi.CommentAppRating(comment).ToTask());
    }
}
