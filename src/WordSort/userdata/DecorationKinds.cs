/*
 * Supplies what Decorations needs to know about portrait frames, name looks and badges: the table,
 * the preference keys, the unlock records, the rule for wearing and the event to raise. The base
 * class does the work and calls in here: Wear asks LockOf and Records, then Put stores the choice,
 * calls Upload if asked and online, and ends with TellOthers. Badges alone replace Reset, because
 * their plain state is wearing nothing.
 */
using wordmsg.user;

namespace WordSort;

/// <summary>The frames around portraits.</summary>
sealed class HeadFrames : Decorations<HeadFrameCfg>
{
    readonly CacheHeadFrameUnLockInfo cache = new();

    /// <summary>
    /// Looked up at each use, not held in a field, so that Kept follows a changed login.
    /// </summary>
    static LoginInfo Player => LoginMgr.Instance.LoginInfo.Value;

    protected override string Name => "HeadFrame";
    protected override (string Id, string Type) Keys => (PPDefine.int_headFrame, PPDefine.int_headFrametype);
    protected override IReadOnlyList<HeadFrameCfg> Table => HeadBgCfgLoader.Instance.GetConfig();
    /// <summary>
    /// The live dictionary of the cache: Unlock writes into it, and only SaveRecords makes that
    /// last.
    /// </summary>
    protected override Dictionary<long, FrameUnLockCache> Records => cache.Value.cacheDic;
    protected override void SaveRecords() => cache.Save();

    /// <summary>
    /// Default gives an end time of 0, for ever; Activity takes it from the record, and without one
    /// gets -1, as other types do.
    /// </summary>
    protected override DecorationLock LockOf(HeadFrameCfg row) => row.type switch
    {
        eHeadFrameType.Default => DecorationLock.Everybody,
        eHeadFrameType.Activity => DecorationLock.WithRecord,
        _ => DecorationLock.Nobody,
    };

    protected override bool IsListed(HeadFrameCfg row, bool unlocked) => unlocked;

    public override (long Id, int Type) Kept => (Player.avatarFrame, Player.avatarFrameType);
    protected override (long Id, int Type) Plain => (HeadHelper.DefaultHeadBgId, 0);
    protected override void Upload() => UserMgr.Instance.UploadHeadFrame();
    /// <summary>
    /// Type comes first here, but Id comes first in Kept and Plain.
    /// </summary>
    protected override void TellOthers(int type, long id) => EventManager.Instance.localHeadFrameChanged.Invoke(type, id);

    /// <summary>
    /// The dictionary sits inside an object, while the other two kinds store it bare, so the saved
    /// texts differ in shape.
    /// </summary>
    sealed class LocalHeadFrameUnLockInfo
    {
        public Dictionary<long, FrameUnLockCache> cacheDic = [];
    }

    sealed class CacheHeadFrameUnLockInfo : CacheWithKey<LocalHeadFrameUnLockInfo>
    {
        protected override string RawKey => PPDefine.CacheHeadFrameUnLockInfo;
    }
}

/// <summary>The looks of names.</summary>
sealed class NameFacades : Decorations<NameFacadeCfg>
{
    readonly CacheUnLockInfo cache = new(PPDefine.CacheNameFrameUnLockInfo);

    static LoginInfo Player => LoginMgr.Instance.LoginInfo.Value;

    protected override string Name => "NameFacade";
    protected override (string Id, string Type) Keys => (PPDefine.int_nameFacade, PPDefine.int_nameFacadetype);
    protected override IReadOnlyList<NameFacadeCfg> Table => NameFacadeCfgLoader.Instance.GetConfig();
    protected override Dictionary<long, FrameUnLockCache> Records => cache.Value;
    protected override void SaveRecords() => cache.Save();

    protected override DecorationLock LockOf(NameFacadeCfg row) => row.type switch
    {
        eNameFacadeType.Default => DecorationLock.Everybody,
        eNameFacadeType.Activity => DecorationLock.WithRecord,
        _ => DecorationLock.Nobody,
    };

    protected override bool IsListed(NameFacadeCfg row, bool unlocked) => unlocked;

    public override (long Id, int Type) Kept => (Player.nameFacade, Player.nameFacadeType);
    /// <summary>
    /// Reset puts this on through Wear, so the table needs an unlocked row with id 1; otherwise
    /// Wear returns false and nothing changes.
    /// </summary>
    protected override (long Id, int Type) Plain => (1, 0);
    protected override void Upload() => UserMgr.Instance.UploadNameFacade();
    protected override void TellOthers(int type, long id) => EventManager.Instance.localNameFacadeChanged.Invoke(type, id);
}

/// <summary>The badges beside portraits. Unlike the others, one need not be worn.</summary>
sealed class Badges : Decorations<BadgeCfg>
{
    readonly CacheUnLockInfo cache = new(PPDefine.CacheBadgeUnLockInfo);

    static LoginInfo Player => LoginMgr.Instance.LoginInfo.Value;

    protected override string Name => "Badge";
    protected override (string Id, string Type) Keys => (PPDefine.int_badge, PPDefine.int_badgetype);
    protected override IReadOnlyList<BadgeCfg> Table => BadgeCfgLoader.Instance.GetConfig();
    protected override Dictionary<long, FrameUnLockCache> Records => cache.Value;
    protected override void SaveRecords() => cache.Save();
    /// <summary>
    /// Even a Default badge needs a record.
    /// </summary>
    protected override DecorationLock LockOf(BadgeCfg row) => row.type is eBadgeType.Default or eBadgeType.CardActivity ? DecorationLock.WithRecord : DecorationLock.Nobody;
    /// <summary>
    /// A locked CardActivity badge is listed too; BuildSortList puts it behind the unlocked ones.
    /// </summary>
    protected override bool IsListed(BadgeCfg row, bool unlocked) => unlocked || row.type == eBadgeType.CardActivity;

    public override (long Id, int Type) Kept => (Player.badge, Player.badgeType);
    protected override (long Id, int Type) Plain => (0, 0);
    protected override void Upload() => UserMgr.Instance.UploadBadge();
    protected override void TellOthers(int type, long id) => EventManager.Instance.localBadgeChanged.Invoke(type, id);

    /// <summary>
    /// Goes past Wear, which would look for a table row with id 0.
    /// </summary>
    public override void Reset() => TakeOff(0, upload: true);

    public void TakeOff(int type, bool upload)
    {
        // The third argument, 0, clears WornUntil, so Tick doesn't call Reset again each second.
        // With no badge on, nothing is stored, sent or told.
        if (Worn.Id != 0) Put(type, 0, 0, upload);
    }
}

/// <summary>Until when the player may wear what was unlocked, by its number.</summary>
sealed class CacheUnLockInfo(string key) : CacheWithKey<Dictionary<long, FrameUnLockCache>>
{
    /// <summary>
    /// Must differ for each kind: the base adds only the device identity, so a shared key would mix
    /// their records.
    /// </summary>
    protected override string RawKey => key;
}
