/*
 * Adds to LoadingUI the screens for kinds other than 1 and 4. ShowOther loads them on first need,
 * leaves only them switched on among the children of its owner, and hands the number on to Show.
 * Show turns on one of three parts and fills the duel anew each time, but the tip just once. When
 * LoadingUI is destroyed, an event tells whoever listens.
 */
using Engine;
using wordmsg.rank;

namespace WordSort;

public sealed partial class LoadingUI
{
    LoadingScreens? others;

    partial void ShowOther(int kind)
    {
        // These two are the gaps in LoadingKind; nothing is loaded or switched for them.
        if (kind is 1 or 4) return;
        // Later calls reuse this instance, and with it the tip it has already chosen.
        others ??= ResourcesManager.Instance.LoadAndInstUI("Prefabs/Level/UI/LoadingScreens", Owner)!.Get<LoadingScreens>()!;
        foreach (var screen in Owner.Children) screen.ActiveSelf = screen == others.Owner;
        others.Show((LoadingKind)kind);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        EventDefine.OnLoadingUIDestroy.Invoke();
    }
}

/// <summary>Numbers of <see cref="LoadingUI"/> for what isn't a way to the lobby.</summary>
public enum LoadingKind { Tip, SpecialTip = 2, Duel, Plain = 5 }

/// <summary>What else <see cref="LoadingUI"/> can show: some advice, whom the player meets, or nothing but that it takes a while.</summary>
public sealed class LoadingScreens : Component
{
    static readonly (string Picture, string Key)[] tips =
    [
        ("parts/icon-star", "Typd_1013"), ("parts/icon-hint", "Typd_1011"), ("parts/icon-connect", "Typd_1012"),
        ("parts/icon-shuffle", "Typd_1015"), ("parts-desktop/icon-one-away", "Typd_double_skill"), ("parts/icon-streak", "Typd_firework"),
    ];

    /// <summary>
    /// Shared by both kinds of tip: whichever is shown first stays for the life of this instance.
    /// </summary>
    bool isAdvised;

    public SceneObject tip = null!, duel = null!, plain = null!;
    public Image picture = null!;
    public TextLocalize advice = null!;
    public Animator animatorPK = null!;
    public UserHead headSelf = null!, headEnemy = null!;
    public EmojiText txtSelfName = null!, txtEnemyName = null!;

    public void Show(LoadingKind kind)
    {
        (duel.ActiveSelf, plain.ActiveSelf) = (kind == LoadingKind.Duel, kind == LoadingKind.Plain);
        // Whatever is neither duel nor plain counts as a tip: 0, 2, and also an unlisted number
        // such as 7.
        tip.ActiveSelf = !duel.ActiveSelf && !plain.ActiveSelf;
        if (duel.ActiveSelf) Meet(UserHead.GetPkHeadData());
        else if (tip.ActiveSelf && !isAdvised) Advise(kind == LoadingKind.SpecialTip);
    }

    /// <summary>Once: who waits again finds what he has begun to read.</summary>
    void Advise(bool special)
    {
        isAdvised = true;
        var (sprite, key) = special ? ("parts-lobby/goods-surprise-box", "") : World.Current.Dice.Pick(tips);
        picture.Sprite = World.Current.Assets.Sprite(sprite);
        // A special tip is a picture alone, so its key isn't used.
        advice.Owner.ActiveSelf = !special;
        if (!special) advice.SetTextKey(key);
        // Without a home page the loop runs over an empty list.
        foreach (var effects in HomeUI.Instance?.Owner.GetInChildren<HomeEffects>() ?? []) effects.Clear();
    }

    void Meet(PlayerInfo opponent)
    {
        headSelf.RefreshSelf();
        txtSelfName.Content = UserMgr.Instance.GetNickname();
        headEnemy.RefreshPKHead(opponent);
        txtEnemyName.Content = opponent.userNickname;
        animatorPK.Play("pk2");
        // The sounds come after 0.0835 s and 0.3335 s.
        new Sequence().TieTo(Owner).AppendInterval(0.0835f).AppendCallback(() => SoundManager.Instance.PlayTempSound(SoundDefine.level_specia1_loading1))
            .AppendInterval(0.25f).AppendCallback(() => SoundManager.Instance.PlayTempSound(SoundDefine.level_specia1_loading2));
        UIManager.Instance.DestroyUIForms(UIDataDefine.LevelPlayUI);
    }
}
