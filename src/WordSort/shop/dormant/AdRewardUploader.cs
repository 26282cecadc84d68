using System.Collections.Frozen;
using ProtoBuf;

namespace WordSort;

/// <summary>An advert that was played, or what it has paid.</summary>
[ProtoContract]
public sealed class AdRewardOfflineData : BaseOfflineData
{
    [ProtoMember(1)] public SyncRewardRequest? adRewards;
    [ProtoMember(2)] public PlayAdRequest? playAd;
}

public sealed class AdRewardUploader : BaseOfflineUploader<AdRewardOfflineData>
{
    /// <summary>The lobby's code for a reward that it knows.</summary>
    const int KnownAlready = 180014;

    protected override string Key => nameof(AdRewardOfflineData);
    protected override IReadOnlySet<int> IgnoredErrorCodes { get; } = FrozenSet.Create(KnownAlready);

    protected override IEnumerable<(string, Task)> UploadData(AdRewardOfflineData record)
    {
        if (record.playAd is { } played) yield return (nameof(LobbyApi.AddPlayAd), LobbyApi.AddPlayAd(played).ToTask());
        if (record.adRewards is { } reward) yield return (nameof(LobbyApi.SyncAdReward), LobbyApi.SyncAdReward(reward).ToTask());
    }
}
