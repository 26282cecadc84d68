using System.Numerics;
using Engine;

namespace WordSort;

public sealed partial class GetPropData
{
    /// <summary>Guides may go on while the window is open.</summary>
    public bool guideWhiteList;

    /// <summary>For items that fly by themselves.</summary>
    public GetPropUIFromType getPropUIFromType;

    public string title = "";
    public ActivityTypeBg activityTypeBg;

    /// <summary>Each is -1 for none.</summary>
    public long activityId { get; set => field = value <= 0 ? -1 : value; } = -1;
    public int activityPeriod { get; set => field = value <= 0 ? -1 : value; } = -1;
}

public sealed partial class GetPropUI
{
    partial void OnDataChanged() => guideWhiteList = data.guideWhiteList;
}

// For who shows a reward in a way of his own.
public sealed partial class GetPropRewardItem
{
    const float BadgeScale = 1.2f;

    public long GetId() => (long)prop.PropId;

    /// <summary>The box in which it lies; null for a plate.</summary>
    public Box? GetBoxTransform() => Owner.Find("Gift")?.Box;

    public Tween SetLocalPosAni(Vector2 place, float seconds, Action? done = null) => Box.MoveAnchored(place, seconds).OnComplete(done);
    public Tween SetScaleAni(float scale, float seconds, Action? done = null) => Box.ScaleTo(scale, seconds).OnComplete(done);
    public Tween SetPosAni(Vector3 point, float seconds, Action? done = null) => Box.MoveWorld(point, seconds).OnComplete(done);
    public Tween FlyToCenter(Action? done = null) => SetPosAni(Vector3.Zero, 1, done);

    /// <summary>A badge in place of the good.</summary>
    public void ShowBadge(long id)
    {
        if (BadgeCfgLoader.Instance.GetCfg(id) is not { } known || UserMgr.Instance.LoadBadgeModel(known)?.Instantiate(Owner) is not { } badge) return;
        badge.Box.Scale = new(BadgeScale);
        (icon.Owner.ActiveSelf, txtNum.Content) = (false, "");
    }
}
