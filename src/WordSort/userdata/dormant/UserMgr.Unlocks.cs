using Engine;

namespace WordSort;

/// <summary>What the lobby knows of the player's decorations, and what activities show of them.</summary>
public sealed partial class UserMgr
{
    /// <summary>Decorations that can be won while an activity runs, in milliseconds of the server's clock.</summary>
    public sealed record FacadeShowItem(long startTime, long endTime, IReadOnlyList<long> headFrame, IReadOnlyList<long> nameFacade, IReadOnlyList<long> badge);

    readonly Dictionary<int, FacadeShowItem> FacadeShowList = [];

    public void SetFacadeShowItem(int activityId, FacadeShowItem item) => FacadeShowList[activityId] = item;
    public void RemoveFacadeShowItem(int activityId) => FacadeShowList.Remove(activityId);

    /// <summary>What the player has, then what he could win now.</summary>
    public List<HeadFrameCfg> HeadFramesToShow() => frames.WithShown(Showing(item => item.headFrame));
    public List<NameFacadeCfg> NameFacadesToShow() => facades.WithShown(Showing(item => item.nameFacade));
    public List<BadgeCfg> BadgesToShow() => badges.WithShown(Showing(item => item.badge));

    HashSet<long> Showing(Func<FacadeShowItem, IReadOnlyList<long>> of)
    {
        var now = TimeHelper.GetServerTimeMs();
        return [.. FacadeShowList.Values.Where(item => item.startTime < now && now < item.endTime).SelectMany(of)];
    }

    /// <summary>Tells the lobby of badges that the player has won here.</summary>
    public void UploadAddBadge(IEnumerable<UserBadgeInfo> badges)
    {
        var request = new ClaimUserBadgeRequest { userId = UserId };
        request.badgeInfo.AddRange(badges);
        LobbyApi.ClaimUserBadge(request).Catch(failure => Debuger.LogError($"{Tag}OnUploadAddBadge Error! Exception:{failure.Message}"));
    }

    public void ReqHeadFrameUnlock() => LobbyApi.GetUserAvatarFrameList()
        .Then(reply => frames.Refill(reply.result.Select(row => new FrameUnLockCache(row.avatarFrameType, row.avatarFrame, row.expireTime))))
        .Catch(failure => Debuger.LogError($"{Tag}HeadFrameUnlockReq Error! Exception:{failure.Message}"));

    public void ReqNameFrameUnlock() => LobbyApi.GetUserNameFacadeList()
        .Then(reply => facades.Refill(reply.result.Select(row => new FrameUnLockCache(row.nameFacadeType, row.nameFacade, row.expireTime))))
        .Catch(failure => Debuger.LogError($"{Tag}ReqNameFrameUnlock Error! Exception:{failure.Message}"));

    public void ReqBadgeUnlock() => LobbyApi.GetUserBadgeList()
        .Then(reply => badges.Refill(reply.result.Select(row => new FrameUnLockCache(row.badgeType, row.badge, row.expireTime))))
        .Catch(failure => Debuger.LogError($"{Tag}ReqBadgeUnlock Error! Exception:{failure.Message}"));

    // --- What is worn, and until when; 0 = for ever

    public long nowHeadFrameExpireTime => frames.WornUntil;
    public long nowNickFrameExpireTime => facades.WornUntil;
    public long nowBadgeExpireTime => badges.WornUntil;

    public long ServerHeadFrame => frames.Kept.Id;
    public int ServerHeadFrameType => frames.Kept.Type;
    public long ServerNameFacade => facades.Kept.Id;
    public int ServerNameFacadeType => facades.Kept.Type;
    public long ServerBadge => badges.Kept.Id;
    public int ServerBadgeType => badges.Kept.Type;
    public void ResetHeadFrameInfo() => frames.Reset();
    public void ResetNickFacadeInfo() => facades.Reset();
    public void ResetBadgeInfo() => badges.Reset();
    public bool GetBadgeLockState(long id, out long expiry) => badges.IsUnlocked(badges.Find(id), out expiry);

    public bool HasLabel(string code) => UserLabelInfo.Value.Exists(label => label.labelCode == code);
    public Sprite? BadgeSprite(BadgeCfg badge) => HeadAtlasSprite(badge.iconPath) ?? HeadAtlasSprite("Badge_Default");
}

public abstract partial class Decorations<T>
{
    internal List<T> WithShown(IReadOnlySet<long> shown) => [.. SortList, .. Table.Where(row => shown.Contains(row.Id) && !SortList.Contains(row))];

    /// <summary>The lobby's list takes the place of this device's.</summary>
    internal void Refill(IEnumerable<FrameUnLockCache> unlocked)
    {
        Records.Clear();
        foreach (var record in unlocked) Records[record.frameId] = record;
        SaveRecords();
        CheckExpiry();
    }
}

public static partial class HeadHelper
{
    public static void GetDefaultHeadFrame(out int type, out long id) => (type, id) = (0, DefaultHeadBgId);
}
