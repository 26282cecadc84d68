/*
 * Holds one report of the bank as a protobuf record.
 */
using ProtoBuf;
using wordmsg.activity;

namespace WordSort;

[ProtoContract]
public sealed class PiggyBankOfflineData : BaseOfflineData
{
    [ProtoMember(1)] public SyncGoldBankRewardReq? syncData;
}
