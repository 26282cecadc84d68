/*
 * Gives frames, looks of names and badges a like set of calls, and hands each on to the UserMgr
 * field for that kind: frames, facades or badges. What is worn, unlocked or new is asked of those
 * objects; the only state held here is the unlock-all flag. InitAfterLogin reloads the same three
 * objects, and the uploads read Worn from them when they build a request.
 */
using System.Runtime.CompilerServices;

namespace WordSort;

/// <summary>The three kinds of decoration under their own names.</summary>
public sealed partial class UserMgr
{
    /// <summary>For people at work on the game: all may be worn.</summary>
    public bool GMUNLOCKSTATE { get; private set; }

    public void SetGmUnlockAll(bool on)
    {
        // Asking for true still leaves the flag false unless GameDefine.LogEnabled is set; the
        // three lists are rebuilt either way.
        GMUNLOCKSTATE = on && GameDefine.LogEnabled;
        BuildHeadFrameSortList();
        BuildNameFacadeSortList();
        BuildBadgeSortList();
    }

    // --- Frames

    public void GetLocalHeadFrame(out long id, out int type) => (id, type) = frames.Worn;
    /// <summary>
    /// Type comes before id here, but Worn and the getter give id first: (0, 1) means type 0, id 1.
    /// </summary>
    public void SetLocalHeadFrame(int type, long id, bool upload) => frames.Wear(type, id, upload);
    public bool GetHeadFrameLockState(HeadFrameCfg? cfg, out long expiry) => frames.IsUnlocked(cfg, out expiry);
    public void UnlockHeadFrame(long id, long expiry) => frames.Unlock(id, expiry);
    public void CheckHeadFrameExpiry() => frames.CheckExpiry();
    public bool HasHeadFrameRedDot() => frames.HasNew;
    public bool HasHeadFrameRedDot(long id) => frames.IsNew(id);
    public void ClearHeadFrameRedDots() => frames.ClearNew();
    public List<HeadFrameCfg> HeadFrameSortList => frames.SortList;
    public void BuildHeadFrameSortList() => frames.BuildSortList();

    // --- Looks of names

    public void GetLocalNameFacade(out long id, out int type) => (id, type) = facades.Worn;
    public void SetLocalNameFacade(int type, long id, bool upload) => facades.Wear(type, id, upload);
    /// <summary>
    /// Noted only logs a null row; the null still goes on to IsUnlocked, which also sets expiry.
    /// </summary>
    public bool GetNameFacadeLockState(NameFacadeCfg? cfg, out long expiry) => facades.IsUnlocked(Noted(cfg), out expiry);
    public void UnlockNameFacade(long id, long expiry) => facades.Unlock(id, expiry);
    public void CheckNameFacadeExpiry() => facades.CheckExpiry();
    public bool HasNameFacadeRedDot() => facades.HasNew;
    public bool HasNameFacadeRedDot(long id) => facades.IsNew(id);
    public void ClearNameFacadeRedDots() => facades.ClearNew();
    public List<NameFacadeCfg> NameFacadeSortList => facades.SortList;
    public void BuildNameFacadeSortList() => facades.BuildSortList();

    // --- Badges

    public void GetLocalBadge(out long id, out int type) => (id, type) = badges.Worn;

    /// <param name="id">0 takes it off</param>
    public void SetLocalBadge(int type, long id, bool upload)
    {
        // With id 0 the type still matters, as TakeOff receives it together with upload.
        if (id == 0) badges.TakeOff(type, upload);
        else badges.Wear(type, id, upload);
    }

    public bool GetBadgeLockState(BadgeCfg? cfg, out long expiry) => badges.IsUnlocked(Noted(cfg), out expiry);
    public void UnlockBadge(long id, long expiry) => badges.Unlock(id, expiry);
    public void CheckBadgeExpiry() => badges.CheckExpiry();
    public bool HasBadgeRedDot() => badges.HasNew;
    public bool HasBadgeRedDot(long id) => badges.IsNew(id);
    public void ClearBadgeRedDots() => badges.ClearNew();
    public void ClearBadgeRedDot(long id) => badges.ClearNew(id);
    public List<BadgeCfg> BadgeSortList => badges.SortList;
    public void BuildBadgeSortList() => badges.BuildSortList();

    /// <summary>A row that the table lacks is told to the log.</summary>
    static T? Noted<T>(T? cfg, [CallerMemberName] string asked = "") where T : class
    {
        // The compiler fills in the calling member, so a null from GetBadgeLockState logs
        // "User--->GetBadgeLockState cfg is Null".
        if (cfg == null) Debuger.LogError($"{Tag}{asked} cfg is Null");
        return cfg;
    }
}
