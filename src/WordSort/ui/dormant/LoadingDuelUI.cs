using Engine;
using wordmsg.rank;

namespace WordSort;

/// <summary>Covers the screen like <see cref="LoadingUI"/>, and meanwhile tells of a tool or shows whom the player meets.</summary>
public sealed class LoadingDuelUI : TransitionsBase
{
    public enum Kind { Tip, Duel = 3 }

    /// <summary>The game knows no name for it.</summary>
    public static readonly UIData Window = new((eUIName)(-3), "Prefabs/Level/UI/LoadingDuelUI");

    static readonly (PropId Tool, string Name)[] tips = [(PropId.HINTPROP, "GroupName"), (PropId.CONNECTPROP, "Associations"), (PropId.PASSPROP, "Clear")];

    public SceneObject tip = null!, duel = null!;
    public Image tool = null!;
    public TextLocalize toolName = null!, toolText = null!;
    public UserHead headSelf = null!, headEnemy = null!;
    public EmojiText txtSelfName = null!, txtEnemyName = null!;

    /// <param name="arg">the <see cref="Kind"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        var isDuel = arg.GetInt() == (int)Kind.Duel;
        (tip.ActiveSelf, duel.ActiveSelf) = (!isDuel, isDuel);
        if (isDuel) Meet(UserHead.GetPkHeadData());
        else Explain(World.Current.Dice.Pick(tips));
    }

    void Explain((PropId Tool, string Name) chosen)
    {
        tool.Sprite = GoodsInfoHelper.GetGoodsIcon(chosen.Tool);
        toolName.SetTextKey("Item_Title_" + chosen.Name);
        toolText.SetTextKey("Item_Text_" + chosen.Name);
    }

    void Meet(PlayerInfo opponent)
    {
        headSelf.RefreshSelf();
        txtSelfName.Content = UserMgr.Instance.GetNickname();
        headEnemy.RefreshPKHead(opponent);
        txtEnemyName.Content = opponent.userNickname;
        new Sequence().TieTo(Owner).AppendInterval(0.08f).AppendCallback(() => SoundManager.Instance.PlayTempSound("Sound/level_specia1_loading1"))
            .AppendInterval(0.25f).AppendCallback(() => SoundManager.Instance.PlayTempSound("Sound/level_specia1_loading2"));
    }
}
