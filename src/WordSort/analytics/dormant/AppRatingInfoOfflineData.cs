/*
 * Carries a rating's schedule and comment requests in protobuf, which identifies each by its
 * number.
 */
using ProtoBuf;

namespace WordSort;

[ProtoContract]
public sealed class AppRatingInfoOfflineData : BaseOfflineData
{
    [ProtoMember(1)] public UserAppRatingUploadScheduleRequest? uploadScheduleRequest;
    [ProtoMember(2)] public UserAppRatingCommentRequest? uploadCommentRequest;
}
