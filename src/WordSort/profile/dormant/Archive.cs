using Engine;

namespace WordSort;

/// <summary>How far the player has come with one achievement.</summary>
public sealed class ArchiveData
{
    public int id, level;

    /// <summary>Below 0 it is still locked.</summary>
    public int score = -1;

    /// <summary>The levels whose reward he has taken.</summary>
    public List<int> getRewards = [];

    public bool CanClaim => !getRewards.Contains(level);

    public bool IsSameAs(ArchiveData? other) =>
        other != null && (id, level, score) == (other.id, other.level, other.score) && getRewards.SequenceEqual(other.getRewards);
}

public sealed class ArchiveCacheInfo
{
    public Dictionary<int, ArchiveData> datas = [];
}

public sealed class ArchiveCacheReader : CacheWithKey<ArchiveCacheInfo>
{
    protected override string RawKey => PPDefine.ArchiveInfo;

    public ArchiveData? Get(int id) => Value.datas.GetValueOrDefault(id);

    public void Set(ArchiveData record)
    {
        if (record.IsSameAs(Get(record.id))) return;
        Value.datas[record.id] = record;
        Save();
    }
}

/// <summary>The player's achievements and what there is to achieve. It begins with what is kept, and invents nothing.</summary>
public sealed class ArchiveVM : Singleton<ArchiveVM>
{
    public ArchiveCacheReader cacheReader { get; } = new();
    public ArchiveConfigCacheReader configCacheReader { get; } = new();

    /// <summary>What there is to achieve.</summary>
    public ArchiveConfigService archiveConfigService => field ??= new(configCacheReader);
}

/// <summary>One achievement: its medal, and the way to its next level.</summary>
public sealed class ArchiveChildItem : Component
{
    const string Atlas = "Medal";

    /// <summary>The sign is the medal of the player's level.</summary>
    public Image icon = null!, fill = null!, medal = null!;
    public UIText title = null!, progress = null!;
    public Button button = null!;

    public void Show(ArchiveConfig? config, ArchiveData? record)
    {
        if (config == null || record == null)
        {
            Debuger.LogError($"ArchiveChildItem  ：config:{config} data:{record}");
            return;
        }
        var (isOpen, needed) = (record.score >= 0, config.GetLevelValue(Math.Max(1, record.level)));
        icon.Sprite = Find(isOpen ? config.icon : "Lock" + config.icon);
        medal.Sprite = Find($"ArchiveLv{record.level}");
        medal.Owner.ActiveSelf = medal.Sprite != null;
        title.Content = LangMgr.Instance.GetUIText(config.name);
        progress.Content = $"{Math.Max(0, record.score)}/{needed}";
        fill.FillAmount = Math.Clamp(record.score / (float)needed, 0, 1);
        button.Interactable = isOpen && record.CanClaim;
    }

    static Sprite? Find(string name) => ResourcesManager.Instance.LoadAltasSprite(Atlas, name);
}
