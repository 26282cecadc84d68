/*
 * Connects the tool buttons to the game and keeps their counts and locks up to date. Hint and
 * connect share one path that needs a selected word, while pass drops the selection, lets the game
 * pick a group and plays it before submitting. Tutorial steps move on only from within these
 * presses.
 */
using System.Collections;
using Engine;

namespace WordSort;

/// <summary>The tools below the board.</summary>
public sealed class PropBar : Component
{
    Sequence? tipsSequence;

    /// <summary>It would spend another tool, or offer to buy more.</summary>
    SecondClick secondClick;
    PropId justUsed;

    public WordMatchUI screen = null!;
    public PropButton hint = null!, connect = null!, pass = null!;
    public Button shuffleButton = null!;

    /// <summary>Ask for a word to be selected first.</summary>
    public SceneObject propHintTips = null!, propConnectTips = null!;

    static WordPlayerDataMgr Player => WordPlayerDataMgr.Instance;
    static GuideMgr Guide => GuideMgr.Instance;
    WordMatchGame Game => screen.game;

    protected override void Created()
    {
        base.Created();
        hint.button.Clicked += OnHintClick;
        connect.button.Clicked += OnConnectClick;
        pass.button.Clicked += OnPassClick;
        shuffleButton.Clicked += OnShuffleClick;
    }

    protected override void Activated()
    {
        base.Activated();
        // The events below report only later changes, so the present counts are read here first.
        Refresh();
        this.Listen(EventManager.Instance.OnWordItemChange, Refresh);
        this.Listen(EventManager.Instance.OnPropCountChanged, OnPropCountChanged);
    }

    void OnPropCountChanged(PropId prop, int count)
    {
        if (prop is PropId.HINTPROP or PropId.CONNECTPROP or PropId.PASSPROP) Refresh();
    }

    public void Refresh()
    {
        hint.Show(Player.GetHintCount(), Player.IsHintUnlocked());
        connect.Show(Player.GetConnectCount(), Player.IsConnectUnlocked());
        pass.Show(Player.GetPassCount(), Player.IsPassUnlocked());
    }

    // --- Presses

    void OnHintClick()
    {
        // At step 1 of its tutorial the press is ignored; a hint that is really used runs step 3.
        if (Guide.IsAtStep(LocalGuideType.LEVEL_3, 1) || !Player.IsHintUnlocked()) return;
        if (UseOnSelection(PropId.HINTPROP, Player.GetHintCount(), propHintTips, Game.UseHint)) Guide.ExecuteAtStep(LocalGuideType.LEVEL_3, 3);
    }

    void OnConnectClick()
    {
        if (Guide.IsAtStep(LocalGuideType.LEVEL_5, 1) || !Player.IsConnectUnlocked()) return;
        if (UseOnSelection(PropId.CONNECTPROP, Player.GetConnectCount(), propConnectTips, Game.UseConnect)) Guide.ExecuteAtStep(LocalGuideType.LEVEL_5, 3);
    }

    /// <summary>
    /// Returns true only when the tool was used; opening the shop, showing the tip or dropping a
    /// repeat gives false, so the tutorial stays where it is.
    /// </summary>
    bool UseOnSelection(PropId prop, int count, SceneObject tip, Action use)
    {
        // Checked before the count: with one tool left, the first press uses it and a quick second
        // one would otherwise open the shop. A different tool is not held back.
        if (prop == justUsed && secondClick.IsIt) return false;
        if (count <= 0) UIManager.Instance.ShowUIForms(UIDataDefine.BuyPropUI, SValue.FromEnum(prop));
        else if (Game.MatchData.seletedWords.Count == 0) ShowPropTip(tip);
        else
        {
            use();
            justUsed = prop;
            secondClick.Expect();
            return true;
        }
        return false;
    }

    void OnPassClick()
    {
        if (!Player.IsPassUnlocked()) return;
        if (Player.GetPassCount() <= 0)
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.BuyPropUI, SValue.FromEnum(PropId.PASSPROP));
            return;
        }
        screen.verifyNode.Hide();
        if (Game.MatchData.seletedWords.Count > 0) Game.ClearSelection();
        Guide.ExecuteAtStep(LocalGuideType.LEVEL_8, 1);
        // Without slots from the game there is nothing to play, and tutorial step 2 does not run.
        if (Game.UsePass() is not { } slots) return;
        Guide.ExecuteAtStep(LocalGuideType.LEVEL_8, 2);
        screen.Run(PlayPass(slots));
    }

    /// <summary>Shows the words of the group one by one before it is submitted.</summary>
    IEnumerator PlayPass(List<SlotView> slots)
    {
        const float beat = 0.5f;
        // Held until after Submit. Four words take 0.5 + 4 × 0.5 = 2.5 seconds.
        screen.Block(true);
        yield return Wait.Seconds(beat);
        foreach (var (index, slot) in slots.Index())
        {
            screen.board[slot.pos]?.SetState();
            // The index starts at 0, so the count shown runs from 1. Submitting stays off because
            // the group is submitted below.
            screen.submit.Show(index + 1, canSubmit: false);
            SoundManager.Instance.PlayBtnSound(SoundDefine.word_button_click);
            SoundManager.Instance.Vibrator(0.7f, DButton.ClickHaptic);
            yield return Wait.Seconds(beat);
        }
        Game.Submit();
        screen.Block(false);
    }

    void OnShuffleClick()
    {
        if (!screen.board.isstor) Game.Shuffle();
    }

    void ShowPropTip(SceneObject tip)
    {
        // Completing the old sequence hides its tip, which may be the other tool's. It must come
        // before the tip is switched on, or a repeat on the same tip would hide it again.
        tipsSequence?.Complete();
        tip.ActiveSelf = true;
        tip.Box.Scale = new(0);
        tipsSequence = new Sequence()
            .Append(tip.Box.ScaleTo(1, 0.3f).Ease(Ease.OutBack))
            .AppendInterval(1.7f)
            .Append(tip.Box.ScaleTo(0, 0.3f))
            .OnComplete(() => tip.ActiveSelf = false)
            .TieTo(Owner);
    }
}
