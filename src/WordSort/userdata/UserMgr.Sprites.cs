using Engine;

namespace WordSort;

/// <summary>The pictures of portraits, frames and badges.</summary>
public sealed partial class UserMgr
{
    const string HeadAtlas = "Head", HeadName = "Head_", HeadFramePath = "HeadFrame_", HeadFrameDefaultName = "HeadFrame_Default";

    public Sprite? HeadAtlasSprite(string? name) => ResourcesManager.Instance.LoadAltasSprite(HeadAtlas, name ?? "");
    public Sprite? DefaultHeadSprite => HeadAtlasSprite("Head_Default");
    public Sprite? DefaultHeadFrameSprite => HeadAtlasSprite(HeadFrameDefaultName);
    public Sprite? GetBuiltInHeadSprite(string id) => HeadAtlasSprite(HeadName + id);

    // --- From outside

    public HeadTexMgr HeadTexMgr { get; } = new();

    /// <inheritdoc cref="HeadTexMgr.GetCachedSprite"/>
    public Sprite? GetUrlHeadSprite(string url) => HeadTexMgr.GetCachedSprite(url);

    /// <inheritdoc cref="HeadTexMgr.DownloadHead"/>
    public void DownloadHeadSprite(string url, Action<Sprite?> callback) => HeadTexMgr.DownloadHead(url, callback);

    // --- Frames and badges

    public Sprite? HeadFrameSprite(long id) => frames.Find(id) is { } row ? HeadAtlasSprite(row.path) : DefaultHeadFrameSprite;

    /// <summary>A frame that the table doesn't know may have a picture all the same.</summary>
    public void ShowHeadFrame(Image? target, int type, long id)
    {
        var sprite = frames.Find(id) != null ? HeadFrameSprite(id) : null;
        sprite ??= HeadAtlasSprite($"{HeadFramePath}{type}_{id}");
        if (id >= 1000 && type == 1) sprite ??= HeadAtlasSprite($"{HeadFramePath}{type}_{id / 1000}");
        if (target.Alive()) target.Sprite = sprite ?? DefaultHeadFrameSprite;
    }

    /// <summary>The large badge.</summary>
    public Template? LoadBadgeModel(BadgeCfg badge) => World.Current.Assets.Template(badge.modelPath);

    /// <summary>The small one.</summary>
    public Template? LoadBadgeDisplay(BadgeCfg badge) => World.Current.Assets.Template(badge.templatePath);
}
