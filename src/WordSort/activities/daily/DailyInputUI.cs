/*
 * Takes the player's guess at the word of the month, beside the month's picture as uncovered so
 * far. Opening the window or a daily challenge refresh clears the field, and typing returns it to
 * its neutral look. Submitting turns away an empty guess or one without tries left, and otherwise
 * checks it against the player's daily data. A right guess closes the window and hands the reward
 * to the daily page, while a wrong one costs a try and leaves the window open.
 */
using Engine;

namespace WordSort;

/// <summary>The player says what the picture of the month shows.</summary>
public sealed class DailyInputUI : PopupUIBase
{
    static readonly Color ink = Color.Parse("#204857"), wine = Color.Parse("#b42a3c");

    public InputFieldPro monthWords_input = null!;
    public Image field = null!;

    /// <summary>Under the field: how pieces come, or that the guess was wrong.</summary>
    public SceneObject hint = null!, wrong = null!;
    public DButton btn_submit = null!;
    public UIText txt_leftTimes = null!;
    public DailyJigsaw jigsaw = null!;

    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btn_submit, OnSubmit);
        // A new month has another picture and another word.
        this.Listen(EventManager.Instance.WordDailyChallengeRefresh, Begin);
        this.Listen(monthWords_input, _ => ShowState(isWrong: false), OnSubmit);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (!m_isPreload) Begin();
    }

    protected override void OnDisPlayFinish()
    {
        base.OnDisPlayFinish();
        if (!m_isPreload) monthWords_input.Focus();
    }

    void Begin()
    {
        // Nothing is held back here, so a piece the daily page still keeps covered as unseen
        // already shows as uncovered.
        jigsaw.Show([]);
        monthWords_input.Content = "";
        ShowState(isWrong: false);
    }

    /// <summary>It looks as if it could be pressed only when that helps; pressed all the same it says what is missing.</summary>
    void ShowState(bool isWrong)
    {
        var left = Days.LeftMonthWordUnlocks;
        (wrong.ActiveSelf, hint.ActiveSelf) = (isWrong, !isWrong);
        field.Sprite = World.Current.Assets.Sprite(isWrong ? "parts-activities/word-field-wrong" : "parts-activities/word-field");
        monthWords_input.Label!.Color = isWrong ? wine : ink;
        var ready = left > 0 && monthWords_input.Content.Trim() != "";
        btn_submit.Get<Image>()!.Sprite = World.Current.Assets.Sprite(ready ? "parts/button-green-l" : "parts/button-grey-l");
        // The total never falls below what is left: with a maximum of 3, 2 left reads 2/3 and 5
        // left reads 5/5; without a config it equals what is left.
        txt_leftTimes.Content = $"{left}/{Math.Max(left, ConfigHub.GetDailyChallengeConfigLoader().GetConfig()?.maxUnlockMonthWordTimes ?? 0)}";
        foreach (var text in btn_submit.Owner.GetInChildren<UIText>()) text.OutlineColor = text.ShadowColor = Color.Parse(ready ? "#184f1a" : "#7a6652");
    }

    void OnSubmit()
    {
        // The next guess can be typed at once.
        monthWords_input.Focus();
        var guess = monthWords_input.Content.Trim();
        // Neither case costs a try, and an empty guess is reported first even when no tries are
        // left.
        if (guess == "" || Days.LeftMonthWordUnlocks <= 0)
        {
            UIManager.Instance.ShowToastForKey(guess == "" ? "daily_word_fail2" : "daily_word_fail3");
            return;
        }
        var right = Days.IsMonthWord(guess);
        if (right)
        {
            var reward = Days.UnlockMonthWord();
            DestroySelf();
            DailyChallengeUI.Instance?.UpdateMonthWord(reward);
        }
        else
        {
            SoundManager.Instance.PlayTempSound(SoundDefine.word_errorTip);
            // Spent before ShowState, which reads the remaining tries for its counter and button.
            Days.UseMonthWordUnlock();
            ShowState(isWrong: true);
            // With the wrong guess selected, typing replaces it, and that change brings back the
            // neutral look.
            monthWords_input.SelectAll();
        }
        LobbyTrack.TrackChallengeSubmit(right, guess, Days.LeftMonthWordUnlocks);
    }
}
