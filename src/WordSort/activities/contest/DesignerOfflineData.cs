/*
 * Wraps one contest report for the offline files; with period 0 it isn't sent.
 */
using ProtoBuf;
using wordmsg.activity;

namespace WordSort;

[ProtoContract]
public sealed class DesignerOfflineData : BaseOfflineData
{
    [ProtoMember(1)] public SyncDesignerRewardReq? syncData;
}
