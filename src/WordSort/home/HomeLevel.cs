/*
 * Shows the next level's button and the start-hint toggle, and turns presses on them into a game
 * or a choice. HomeUI calls UpdateLevel and UpdateBtnSelectProps when the page is refreshed, and
 * Activated runs both once by itself. The chosen hint is kept in the player data, not here, so the
 * toggle writes it there and redraws from it. Play first runs its checks, then settles what the
 * home page still holds back, and only then enters the level.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The one way from the lobby into the next level, with the start hint beside it.</summary>
public sealed class HomeLevel : Component
{
    const float WipeSeconds = 2.2f;
    const string LandingSound = SoundDefine.levelPropCollect;

    static readonly Color normalRim = Color.Parse("#742c00"), hardRim = Color.Parse("#a22600"), light = Color.Parse("#ffeb04");

    Sequence? levelSequence;

    public DButton btnLevel = null!;
    public Animator levelAnim = null!;
    public Image imgLevel = null!;
    public UIText level = null!;
    public LightWipeAnim wipe = null!;

    /// <summary>Says that the level is hard.</summary>
    public SceneObject diffNode = null!;

    /// <summary>What flies about when a prop lands here.</summary>
    public SceneObject collectEffect = null!;

    // The start hint: how many there are, a tick while it is chosen, or a plus when there is none.
    public DButton btnSelectProps = null!;
    public SceneObject selectedPropBg1 = null!, selectedPropBg2 = null!, addProps = null!, selectedProp = null!, propCount = null!;
    public Text txt_propNum = null!;

    static UserLevelAsset Levels => UserAssetHub.LevelAsset;
    static WordPlayerDataMgr Player => WordPlayerDataMgr.Instance;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(btnLevel, Play);
        this.Listen(btnSelectProps, OnClickSelectPropsBtn);
        // The label is put together in code from a translated text and the level number, so a
        // change of language has to build it again.
        this.Listen(EventManager.Instance.languageChanged, _ => UpdateLevel());
        UpdateLevel();
        UpdateBtnSelectProps();
    }

    // --- What it shows

    public void UpdateLevel()
    {
        ConfigHub.GetLevelInfoLoader().PreLoadLevel();
        ConfigHub.GetDailyLevelInfoLoader().PreLoadLevel();
        level.Content = Levels.IsMaxLevel ? LangMgr.Instance.GetUIText("Home_Btn_Play")
            : LangMgr.Instance.GetUIText("Home_Btn_Level", Levels.NextLevel());
        level.SetWipeColor(light);
        wipe.InitWipe(WipeSeconds);
        // Difficulty 0 is normal, 1 and above is hard; badge, rim colour and button sprite all
        // follow this one flag.
        var hard = ConfigHub.GetLevelInfoLoader().GetCurrentDifficulty() >= 1;
        diffNode.ActiveSelf = hard;
        level.OutlineColor = level.ShadowColor = hard ? hardRim : normalRim;
        imgLevel.Sprite = ResourcesManager.Instance.LoadAltasSprite("WordCommon", hard ? "Mainhardlevel_btn" : "Mainlevel_btn");
    }

    public void UpdateBtnSelectProps()
    {
        btnSelectProps.Owner.ActiveSelf = Levels.Level >= WordGameDefine.MatchStartHintUnlockLevel;
        var count = Player.GetStartHintCount();
        // A choice can't outlast the last hint. Clearing it before it is read below keeps the tick
        // and the plus from showing together: with 0 hints only the plus shows, with 3 either the
        // number or the tick.
        if (count <= 0 && Player.IsUseMatchStartHint) Player.SetUseMatchStartHint(false);
        var chosen = Player.IsUseMatchStartHint;
        (propCount.ActiveSelf, selectedProp.ActiveSelf, addProps.ActiveSelf) = (!chosen && count > 0, chosen, count <= 0);
        (selectedPropBg1.ActiveSelf, selectedPropBg2.ActiveSelf) = (!chosen, chosen);
        txt_propNum.Content = count >= 100 ? "99+" : $"{count}";
    }

    /// <summary>A prop has flown here.</summary>
    public void PlayBtnAnim()
    {
        SoundManager.Instance.PlayTempSound(LandingSound);
        // Off and on again, so that the effect restarts when a prop lands while the last one still
        // shows.
        collectEffect.ActiveSelf = false;
        collectEffect.ActiveSelf = true;
        // Ends a hop that is still running before the scale is reset, so that two sequences don't
        // pull at the same scale when props land quickly.
        levelSequence?.Complete();
        btnLevel.Box.Scale = Vector3.One;
        levelSequence = new Sequence().TieTo(this).Append(btnLevel.Box.ScaleTo(new Vector3(1.04f, 0.96f, 1), 0.02f)).Append(btnLevel.Box.ScaleTo(1, 0.02f));
    }

    public void PlayLevelAnim(string name) => levelAnim.Play(name);

    public Vector3 GetLevelPos() => btnLevel.Box.WorldPosition;

    // --- What it does

    /// <summary>Whatever stands in the way of a level is told; nothing else does, also not the show of the last win.</summary>
    public void Play()
    {
        // The checks come before anything is changed: a refused press leaves held shares, gold on
        // its way and the guide as they were.
        if (Levels.ShowMaxLevelPopup()) return;
        if (LoginMgr.Instance.IsDeletionPending())
        {
            LoginHelper.ShowDeletionPendingDialog();
            return;
        }
        // A blocked screen swallows the press without a message.
        if (MainUI.Instance is { blockOperate: true }) return;
        if (Player.GetLifeCount() <= 0)
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
            return;
        }
        // Shares still held go to their activities now, as their show is cut short by leaving.
        HomeMgr.Instance.ImmediateClearAni();
        HomeMgr.Instance.ResetReduceInfo();
        UIManager.Instance.CloseToast();
        GuideMgr.Instance.FinishGuide(LocalGuideType.WeakHomeLevelBtn);
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, Levels.NextLevel()));
    }

    void OnClickSelectPropsBtn()
    {
        // The press that answers the guide isn't used up by it: it goes on to toggle the hint or
        // open the shop.
        if (GuideMgr.Instance.IsGuiding(LocalGuideType.LEVEL_10))
        {
            GuideMgr.Instance.Execute(LocalGuideType.LEVEL_10);
            GuideMgr.Instance.StartGuide(LocalGuideType.WeakHomeLevelBtn);
        }
        if (Player.GetStartHintCount() > 0)
        {
            // Only the choice changes here; no hint is spent.
            Player.SetUseMatchStartHint(!Player.IsUseMatchStartHint);
            UpdateBtnSelectProps();
        }
        else WordMallUI.Open(TrackEvent.MallEntranceType.PropBuy);
    }
}
