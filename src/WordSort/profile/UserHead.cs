using Engine;
using wordmsg;

namespace WordSort;

/// <summary>A player's portrait in its frame, as every screen shows it. A frame that moves takes the place of its picture.</summary>
public partial class UserHead : UserHeadBase
{
    public const int BUILTIN_HEAD_COUNT = 15;

    /// <summary>Each frame that has moved here, by its number.</summary>
    readonly Dictionary<long, EffectsRectClip> effectsDic = [];
    EffectsRectClip? nowEffects;
    long nowHeadFrameId = -1;

    public Image headIcon = null!, headFrame = null!;
    public SceneObject headFrameEffectsNode = null!;
    public CommonBadge badge = null!;

    // --- The portrait

    public void RefreshHead(string id, AvatarType type) => LoadHead(headIcon, id, type);

    /// <summary>Off: only the frame is left.</summary>
    public void ShowHead(bool on) => headIcon.Enabled = on;

    // --- The one who plays here

    public void RefreshSelf()
    {
        RefreshSelfHead();
        RefreshSelfHeadBg();
    }

    public void RefreshSelfHead() => ShowSelfHead(headIcon);

    public void RefreshSelfHeadBg()
    {
        UserMgr.Instance.GetLocalHeadFrame(out var id, out _);
        RefreshHeadBg(id);
    }

    public void RefreshSelfBadge()
    {
        UserMgr.Instance.GetLocalBadge(out var id, out _);
        RefreshBadge(id);
    }

    // --- The badge

    /// <param name="id">0 = none</param>
    public void RefreshBadge(long id) => badge.ShowBadge(id);

    public void RefreshBadge(BadgeCfg? worn) => badge.ShowBadge(worn);

    // --- The frame

    /// <param name="id">one that the table doesn't know is the plain one</param>
    public void RefreshHeadBg(long id) => RefreshHeadBg(HeadBgCfgLoader.Instance.GetConfig().Find(frame => frame.headFrameId == id));

    public void RefreshHeadBg(HeadFrameCfg? frame)
    {
        var id = frame?.headFrameId ?? 0;
        if (id == nowHeadFrameId) return;
        nowHeadFrameId = id;
        nowEffects?.OnHide();
        nowEffects = Effect(frame);
        nowEffects?.OnShow();
        headFrame.Owner.ActiveSelf = nowEffects == null;
        if (nowEffects == null) UserMgr.Instance.ShowHeadFrame(headFrame, (int)(frame?.type ?? 0), id);
    }

    /// <summary>Null for a frame that doesn't move.</summary>
    EffectsRectClip? Effect(HeadFrameCfg? frame)
    {
        if (string.IsNullOrEmpty(frame?.effectsPath)) return null;
        if (effectsDic.TryGetValue(frame.headFrameId, out var known)) return known;
        if (ResourcesManager.Instance.LoadAndInstUI(frame.effectsPath, headFrameEffectsNode)?.Get<EffectsRectClip>() is not { } made) return null;
        return effectsDic[frame.headFrameId] = made;
    }
}
