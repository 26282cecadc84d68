/*
 * Fills a loading window with either a random tip or the two players of a duel. The number handed
 * to Display decides: it switches on one of the two parts, then Advise fills the tip or Meet fills
 * the heads and names and starts two timed sounds.
 */
using Engine;
using wordmsg.rank;

namespace WordSort;

/// <summary>Covers the screen like <see cref="LoadingUI"/>, and meanwhile gives some advice or shows whom the player meets.</summary>
public sealed class LoadingDuelUI : TransitionsBase
{
    public enum Kind { Tip, Duel = 3 }

    /// <summary>The game knows no name for it.</summary>
    public static readonly UIData Window = new((eUIName)(-3), "Prefabs/Level/UI/LoadingDuelUI");

    static readonly (string Picture, string Key)[] tips =
    [
        ("parts/icon-star", "Typd_1013"), ("parts/icon-hint", "Typd_1011"), ("parts/icon-connect", "Typd_1012"),
        ("parts/icon-shuffle", "Typd_1015"), ("parts-desktop/icon-one-away", "Typd_double_skill"), ("parts/icon-streak", "Typd_firework"),
    ];

    public SceneObject tip = null!, duel = null!;
    public Image picture = null!;
    public TextLocalize advice = null!;
    public UserHead headSelf = null!, headEnemy = null!;
    public EmojiText txtSelfName = null!, txtEnemyName = null!;

    /// <param name="arg">the <see cref="Kind"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // Only 3 means a duel; 0 and any other number, such as 1, give a tip.
        var isDuel = arg.GetInt() == (int)Kind.Duel;
        (tip.ActiveSelf, duel.ActiveSelf) = (!isDuel, isDuel);
        if (isDuel) Meet(UserHead.GetPkHeadData());
        else Advise(World.Current.Dice.Pick(tips));
    }

    /// <summary>
    /// The parameter hides the field of the same name: here it is the drawn pair, not the part of
    /// the window.
    /// </summary>
    void Advise((string Picture, string Key) tip)
    {
        picture.Sprite = World.Current.Assets.Sprite(tip.Picture);
        advice.SetTextKey(tip.Key);
    }

    void Meet(PlayerInfo opponent)
    {
        headSelf.RefreshSelf();
        txtSelfName.Content = UserMgr.Instance.GetNickname();
        headEnemy.RefreshPKHead(opponent);
        txtEnemyName.Content = opponent.userNickname;
        // The intervals add up: the first sound comes after 0.08 s, the second after 0.33 s.
        new Sequence().TieTo(Owner).AppendInterval(0.08f).AppendCallback(() => SoundManager.Instance.PlayTempSound(SoundDefine.level_specia1_loading1))
            .AppendInterval(0.25f).AppendCallback(() => SoundManager.Instance.PlayTempSound(SoundDefine.level_specia1_loading2));
    }
}
