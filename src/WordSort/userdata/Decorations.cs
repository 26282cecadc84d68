namespace WordSort;

/// <summary>A row in the table of one kind of decoration.</summary>
public interface IDecoration
{
    long Id { get; }

    /// <summary>How it is come by; each kind has its own numbers.</summary>
    int Type { get; }

    /// <summary>The highest comes first.</summary>
    int Sort { get; }
}

/// <summary>How long a decoration may be worn: until a time of the server's clock, or for ever with 0.</summary>
public readonly record struct FrameUnLockCache(int frameType, long frameId, long expireTime);

/// <summary>Who may wear a decoration.</summary>
public enum DecorationLock { Everybody, Nobody, WithRecord }

/// <summary>
/// One kind of decoration: which one the player wears, which may be worn and until when, and which are new to him. What he wears is kept on
/// the device only until the lobby has it; from then on the lobby's answer counts, so that a change on another computer arrives.
/// </summary>
public abstract partial class Decorations<T> where T : class, IDecoration
{
    /// <summary>In place of a time.</summary>
    public const long Locked = -1;

    readonly Dictionary<long, long> fresh = [];

    /// <summary>Seen among the others although the player has none: they can be won now.</summary>
    readonly HashSet<long> shown = [];
    List<T>? sorted;

    /// <summary>When the worn one has to go; 0 = never.</summary>
    public long WornUntil { get; private set; }

    // --- What the kind says

    /// <summary>For the log.</summary>
    protected abstract string Name { get; }

    protected abstract (string Id, string Type) Keys { get; }
    protected abstract IReadOnlyList<T> Table { get; }
    protected abstract Dictionary<long, FrameUnLockCache> Records { get; }
    protected abstract void SaveRecords();
    protected abstract DecorationLock LockOf(T row);

    /// <summary>Whether the player sees it among those that there are.</summary>
    protected abstract bool IsListed(T row, bool unlocked);

    /// <summary>What the lobby says that he wears.</summary>
    public abstract (long Id, int Type) Kept { get; }

    /// <summary>What he wears when he has lost all else.</summary>
    protected abstract (long Id, int Type) Plain { get; }

    protected abstract void Upload();
    protected abstract void TellOthers(int type, long id);

    // --- What is worn

    public (long Id, int Type) Worn
    {
        get
        {
            var (id, type) = (Key(Keys.Id), Key(Keys.Type));
            return PlayerPrefsUtils.HasKey(id) ? (PlayerPrefsUtils.GetLong(id), PlayerPrefsUtils.GetInt(type)) : Kept;
        }
    }

    /// <returns>false for one that is locked</returns>
    public bool Wear(int type, long id, bool upload)
    {
        if (!IsUnlocked(Find(id), out var until))
        {
            Debuger.LogError($"{UserMgr.Tag}SetLocal{Name}Info id:{id},type:{type} fail");
            return false;
        }
        Put(type, id, until, upload);
        ClearNew(id);
        return true;
    }

    protected void Put(int type, long id, long until, bool upload)
    {
        PlayerPrefsUtils.SetLong(Key(Keys.Id), id);
        PlayerPrefsUtils.SetInt(Key(Keys.Type), type);
        PlayerPrefsUtils.Save();
        WornUntil = until;
        if (upload && LoginMgr.Instance.IsOnline()) Upload();
        TellOthers(type, id);
    }

    public bool IsLevel => Worn == Kept;

    /// <summary>The lobby has what is worn: there is nothing left to remember.</summary>
    public void ForgetIfLevel()
    {
        if (!IsLevel) return;
        PlayerPrefsUtils.DeleteKey(Key(Keys.Id));
        PlayerPrefsUtils.DeleteKey(Key(Keys.Type));
    }

    static string Key(string prefix) => prefix + LoginMgr.Instance.deviceId;

    // --- What may be worn

    public T? Find(long id) => Table.FirstOrDefault(row => row.Id == id);

    /// <param name="until">0 = for ever, -1 = not at all</param>
    public bool IsUnlocked(T? row, out long until)
    {
        until = row == null ? Locked : UserMgr.Instance.GMUNLOCKSTATE ? 0 : LockOf(row) switch
        {
            DecorationLock.Everybody => 0,
            DecorationLock.WithRecord when Records.TryGetValue(row.Id, out var record) => record.expireTime,
            _ => Locked,
        };
        return IsRunning(until);
    }

    static bool IsRunning(long until) => until == 0 || TimeHelper.GetServerTimeMs() < until;

    public void Unlock(long id, long until)
    {
        if (Find(id) is not { } row) return;
        Records[id] = new(row.Type, id, until);
        SaveRecords();
        if (id == Kept.Id)
        {
            if (row.Type == Kept.Type) CheckExpiry();
            return;
        }
        fresh[id] = until;
        EventDefine.UserInfoRedDotRefresh.Invoke();
    }

    /// <summary>Who wears something that he may wear no longer gets back what the lobby knows, or the plain one.</summary>
    public void CheckExpiry()
    {
        var (worn, kept) = (Worn, Kept);
        if (worn == Plain) WornUntil = 0;
        else if (IsUnlocked(Find(worn.Id), out var until)) WornUntil = until;
        else if (worn == kept || kept.Id == 0 || !Wear(kept.Type, kept.Id, upload: true)) Reset();
    }

    public virtual void Reset() => Wear(Plain.Type, Plain.Id, upload: true);

    /// <summary>Every second.</summary>
    internal void Tick()
    {
        if (WornUntil != 0 && TimeHelper.GetServerTimeMs() >= WornUntil) Reset();
        if (fresh.Count > 0) ForgetOld();
    }

    void ForgetOld()
    {
        var now = TimeHelper.GetServerTimeMs();
        var over = fresh.Where(mark => mark.Value != 0 && now >= mark.Value).Select(mark => mark.Key).ToList();
        foreach (var id in over) fresh.Remove(id);
        if (over.Count > 0) EventDefine.UserInfoRedDotRefresh.Invoke();
    }

    // --- What is new, and what there is

    public bool HasNew => fresh.Count > 0;
    public bool IsNew(long id) => fresh.TryGetValue(id, out var until) && IsRunning(until);

    public void ClearNew(long id)
    {
        if (fresh.Remove(id)) EventDefine.UserInfoRedDotRefresh.Invoke();
    }

    public void ClearNew()
    {
        if (!HasNew) return;
        fresh.Clear();
        EventDefine.UserInfoRedDotRefresh.Invoke();
    }

    /// <summary>Those for a time come first, then those for ever, then the locked ones.</summary>
    public List<T> SortList => sorted ??= BuildSortList();

    public List<T> BuildSortList() => sorted =
    [
        .. Table.Select(row => (Row: row, Free: IsUnlocked(row, out var until), Until: until)).Where(item => IsListed(item.Row, item.Free) || shown.Contains(item.Row.Id))
            .OrderBy(item => !item.Free ? 2 : item.Until == 0 ? 1 : 0).ThenByDescending(item => item.Row.Sort).Select(item => item.Row),
    ];

    /// <summary>Another player may be here.</summary>
    internal void Reload()
    {
        fresh.Clear();
        (sorted, WornUntil) = (null, 0);
    }
}
