using System.Globalization;
using Engine;
using wordmsg;
using wordmsg.activity;

namespace WordSort;

/// <summary>The golden jug with the field round it, the player in front.</summary>
public sealed class DesignerRing : Component
{
    const float Pop = 0.07f;

    public List<SceneObject> listHead = [];
    public UIText txtGoldNum = null!;

    /// <param name="field">null: nobody has joined yet, and the game's own portraits stand for all</param>
    public void Fill(IReadOnlyList<DesignerUserRecord>? field)
    {
        txtGoldNum.Content = DesignerMgr.Instance.PoolText;
        var others = field == null ? null : DesignerField.OthersOf(field);
        foreach (var (index, place) in listHead.Index())
        {
            var head = place.GetInChildren<UserHead>()[0];
            if (index == 0) head.RefreshSelf();
            else if (others == null) head.RefreshHead((index % UserHead.BUILTIN_HEAD_COUNT).ToString(CultureInfo.InvariantCulture), AvatarType.BUILT_IN);
            else if (index <= others.Length) Show(head, others[index - 1]);
            else head.RefreshHead("", AvatarType.DEFAULT);
        }
    }

    public static void Show(UserHead head, DesignerUserRecord player)
    {
        head.RefreshHead(player.avatar, player.avatarType);
        head.RefreshHeadBg(player.avatarFrame);
    }

    /// <summary>The player pops in, then the others, round the ring.</summary>
    /// <param name="seconds">until the last one is there</param>
    public Tween Gather(float seconds)
    {
        foreach (var place in listHead) place.Box.Scale = new(0);
        var show = new Sequence();
        foreach (var (index, place) in listHead.Index())
            show.Insert(index == 0 ? 0 : Pop + (index - 1) * seconds / listHead.Count, place.Box.ScaleTo(1, Pop).Ease(Ease.OutBack));
        return show;
    }
}
