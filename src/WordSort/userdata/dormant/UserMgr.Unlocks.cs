/*
 * Feeds the collections of frames, facades and badges from two sides: the replies of the lobby
 * replace what is unlocked, and the running activities decide what is shown besides. The first way
 * goes through a Req method to Refill, the second through BuildActivityFacadeLists to Show. The
 * requests return at once and their replies come later, so until then the records of this device
 * stand. The short properties further down only pass on what a collection knows of the worn and
 * the kept decoration.
 */
using Engine;

namespace WordSort;

/// <summary>What the lobby knows of the player's decorations, and what activities show of them.</summary>
public sealed partial class UserMgr
{
    /// <summary>Decorations that can be won while an activity runs, in milliseconds of the server's clock.</summary>
    public sealed record FacadeShowItem(long startTime, long endTime, IReadOnlyList<long> headFrame, IReadOnlyList<long> nameFacade, IReadOnlyList<long> badge);

    /// <summary>
    /// Keyed by activity, so that one activity has one item at most. The collections get the ids
    /// and not this dictionary, so a change here shows only after BuildActivityFacadeLists.
    /// </summary>
    readonly Dictionary<int, FacadeShowItem> FacadeShowList = [];

    public void SetFacadeShowItem(int activityId, FacadeShowItem item)
    {
        // A second item for the same activity takes the place of the first; the two are not
        // merged.
        FacadeShowList[activityId] = item;
        BuildActivityFacadeLists();
    }

    public void RemoveFacadeShowItem(int activityId)
    {
        FacadeShowList.Remove(activityId);
        BuildActivityFacadeLists();
    }

    /// <summary>Badges go when their activity ends; frames and looks of names stay to be seen.</summary>
    public void BuildActivityFacadeLists()
    {
        // Both ends are exclusive. With a start of 1000 and an end of 2000, nothing shows at 1000,
        // all three kinds at 1500, and only frames and facades at 2000. The clock is read once for
        // both tests, and the lists stay as they are until the next call, even when an end passes
        // meanwhile.
        var now = TimeHelper.GetServerTimeMs();
        // Made a list because it is gone through three times below.
        var begun = FacadeShowList.Values.Where(item => item.startTime < now).ToList();
        frames.Show(begun.SelectMany(item => item.headFrame));
        facades.Show(begun.SelectMany(item => item.nameFacade));
        badges.Show(begun.Where(item => now < item.endTime).SelectMany(item => item.badge));
    }

    /// <param name="send">the lobby doesn't know that the player has won it</param>
    public void UnlockBadge(long id, long expiry, bool send)
    {
        // Comes before the upload and doesn't wait for it, so the badge counts on this device even
        // if the lobby can't be reached.
        badges.Unlock(id, expiry);
        // The request needs the type of the badge, which only its row has. An id without a row is
        // therefore not uploaded.
        if (send && badges.Find(id) is { } row) UploadAddBadge([new() { badgeType = (int)row.type, badge = id, expireTime = expiry }]);
    }

    public string GetBadgeName(long id) => badges.Find(id) is { } row ? LangMgr.Instance.GetUIText(row.nameKey) : "";

    /// <summary>
    /// Id and type are read at each call, so an image that was filled earlier keeps its frame until
    /// this is called for it again.
    /// </summary>
    public void ShowSelfHeadFrame(Image? target)
    {
        GetLocalHeadFrame(out var id, out var type);
        ShowHeadFrame(target, type, id);
    }

    /// <summary>Reads the templates of all badges, one a frame.</summary>
    public void PreloadBadges()
    {
        CoroutineMgr.Instance.Invoke(Steps());

        System.Collections.IEnumerator Steps()
        {
            foreach (var badge in BadgeCfgLoader.Instance.GetConfig())
            {
                LoadBadgeDisplay(badge);
                yield return null;
            }
        }
    }

    /// <summary>Tells the lobby of badges that the player has won here.</summary>
    public void UploadAddBadge(IEnumerable<UserBadgeInfo> badges)
    {
        // In this method the name badges means the parameter, which hides the collection of that
        // name.
        var request = new ClaimUserBadgeRequest { userId = UserId };
        request.badgeInfo.AddRange(badges);
        // A failure is logged and not tried again, and the caller learns nothing of it.
        LobbyApi.ClaimUserBadge(request).Catch(failure => Debuger.LogError($"{Tag}OnUploadAddBadge Error! Exception:{failure.Message}"));
    }

    /// <summary>
    /// Refill runs only on a reply. When the request fails, the records that this device had stay
    /// untouched. The two requests below work the same way for their own collections.
    /// </summary>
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
    /// <summary>
    /// Returns true when the badge is unlocked, though the name suggests the opposite.
    /// </summary>
    public bool GetBadgeLockState(long id, out long expiry) => badges.IsUnlocked(badges.Find(id), out expiry);

    public bool HasLabel(string code) => UserLabelInfo.Value.Exists(label => label.labelCode == code);
    /// <summary>
    /// A badge whose icon the atlas lacks gets the common picture; the result is null only if that
    /// is missing too.
    /// </summary>
    public Sprite? BadgeSprite(BadgeCfg badge) => HeadAtlasSprite(badge.iconPath) ?? HeadAtlasSprite("Badge_Default");
}

public abstract partial class Decorations<T>
{
    internal void Show(IEnumerable<long> ids)
    {
        // The set is emptied and filled again, so ids of activities that dropped out disappear,
        // and an id that two activities offer counts once. The sorted list is built last, when the
        // new ids are in place.
        shown.Clear();
        shown.UnionWith(ids);
        BuildSortList();
    }

    /// <summary>The lobby's list takes the place of this device's.</summary>
    internal void Refill(IEnumerable<FrameUnLockCache> unlocked)
    {
        // The sequence is first read after this line, so it must not be drawn from Records itself,
        // or it would come out empty.
        Records.Clear();
        // If an id comes twice, the later record wins.
        foreach (var record in unlocked) Records[record.frameId] = record;
        SaveRecords();
        CheckExpiry();
    }
}

public static partial class HeadHelper
{
    public static void GetDefaultHeadFrame(out int type, out long id) => (type, id) = (0, DefaultHeadBgId);
}
