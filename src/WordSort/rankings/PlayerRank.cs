using wordmsg.rank;

namespace WordSort;

/// <summary>Players by the levels they have passed.</summary>
public abstract class PlayerRank : RankingDataV2Base<PlayerInfo>
{
    /// <summary>Empty for the world.</summary>
    protected abstract string Area { get; }

    public override RankingTab GetRankingTab() => RankingTab.Players;

    protected override async Task<Answer> Ask(int page)
    {
        // The lobby must know how far the player is before it tells where he stands.
        UserAssetHub.LevelAsset.Upload();
        await Task.WhenAny(UserAssetHub.LevelAsset.Sending);
        var reply = await RankV2API.ReqPlayerRankingPage(new() { area = Area, page = new() { page = page, count = RankingV2Mgr.PageMaxCount } }).ToTask();
        return new(reply.success ? reply.result : [], reply.UserRankId, reply.pageInfo?.total ?? 0);
    }

    protected override (long User, int Place) Describe(PlayerInfo row) => (row.userId, row.rankId);

    public override PlayerInfo BuildSelfRow()
    {
        UserMgr.Instance.GetLocalHead(out var avatar, out var type);
        return new()
        {
            rankId = SelfRank(), userId = UserMgr.Instance.UserId, userNickname = UserMgr.Instance.GetNickname(),
            passLevel = SelfScore, avatar = avatar, avatarType = type,
        };
    }

    protected override int SelfScore => UserAssetHub.LevelAsset.Level;
}

public sealed class PlayerWorldRank : PlayerRank
{
    sealed class CachePlayerWorldRankInfo : CacheWithKey<Pages>
    {
        protected override string RawKey => "PlayerWorldRankInfo";
    }

    readonly CachePlayerWorldRankInfo info = new();

    public override RankingType GetRankingType() => RankingType.World;
    protected override string LogTag => "PlayerWorldRank--->";
    protected override string Area => "";
    protected override Pages Kept => info.Value;
    protected override void Keep() => info.Save();
}

/// <summary>Small enough to meet one's neighbours.</summary>
public sealed class PlayerAreaRank : PlayerRank
{
    sealed class CachePlayerAreaRankInfo : CacheWithKey<Pages>
    {
        protected override string RawKey => "PlayerAreaRankData";
    }

    readonly CachePlayerAreaRankInfo info = new();

    public override RankingType GetRankingType() => RankingType.Area;
    protected override string LogTag => "PlayerAreaRank--->";
    protected override string Area => LoginMgr.Instance.LoginInfo.Value.area;
    protected override Pages Kept => info.Value;
    protected override void Keep() => info.Save();
}
