/*
 * Supplies the level rankings with their rows, for the world and for one area. Ask fetches a page,
 * Describe tells whose row it is and at which place, and BuildSelfRow makes the player's own row
 * from local data. The two sealed classes differ in type, cache key and log tag, and the area one
 * also sets Subject, which Ask sends as the area.
 */
using wordmsg.rank;

namespace WordSort;

/// <summary>Players by the levels they have passed.</summary>
public abstract class PlayerRank : RankingDataV2Base<PlayerInfo>
{
    public override RankingTab GetRankingTab() => RankingTab.Players;

    protected override async Task<Answer> Ask(int page)
    {
        // The lobby must know how far the player is before it tells where he stands.
        await UserAssetHub.LevelAsset.SendChanges();
        var reply = await RankV2API.ReqPlayerRankingPage(new() { area = Subject, page = new() { page = page, count = RankingV2Mgr.PageMaxCount } }).ToTask();
        // A failed reply gives no rows, and one without pageInfo a total of 0.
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

    /// <summary>
    /// Read anew at each call, so the own row's level can be ahead of the one in a loaded page.
    /// </summary>
    protected override int SelfScore => UserAssetHub.LevelAsset.Level;
}

public sealed class PlayerWorldRank : PlayerRank
{
    public override RankingType GetRankingType() => RankingType.World;
    protected override string CacheKey => PPDefine.PlayerWorldRankInfo;
    protected override string LogTag => "PlayerWorldRank--->";
}

/// <summary>Small enough to meet one's neighbours.</summary>
public sealed class PlayerAreaRank : PlayerRank
{
    public override RankingType GetRankingType() => RankingType.Area;
    protected override string CacheKey => PPDefine.PlayerAreaRankData;
    protected override string LogTag => "PlayerAreaRank--->";
    protected override string Subject => LoginMgr.Instance.LoginInfo.Value.area;
}
