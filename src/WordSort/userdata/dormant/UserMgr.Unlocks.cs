using Engine;

namespace WordSort;

/// <summary>What the lobby knows of the player's decorations.</summary>
public sealed partial class UserMgr
{
    public void UnlockNameFacade(long id, long expiry) => facades.Unlock(id, expiry);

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

    public bool HasLabel(string code) => UserLabelInfo.Value.Exists(label => label.labelCode == code);
    public Sprite? BadgeSprite(BadgeCfg badge) => HeadAtlasSprite(badge.iconPath) ?? HeadAtlasSprite("Badge_Default");
}

public abstract partial class Decorations<T>
{
    /// <summary>The lobby's list takes the place of this device's.</summary>
    internal void Refill(IEnumerable<FrameUnLockCache> unlocked)
    {
        Records.Clear();
        foreach (var record in unlocked) Records[record.frameId] = record;
        SaveRecords();
        CheckExpiry();
    }
}
