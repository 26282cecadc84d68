using ProtoBuf;
using wordmsg.activity;

namespace WordSort;

/// <summary>Wins in a row that the lobby has not heard of yet.</summary>
[ProtoContract]
public sealed class UploadOfflineData : BaseOfflineData
{
    [ProtoMember(1)] public WinSteakSycReq? syncReward;
}
