/*
 * Takes a written comment to go with a number of stars. Display has to run first, as it stores the
 * stars that both ways out, submitting and closing, pass to AppRatingMgr before the window is
 * destroyed.
 */
using Engine;

namespace WordSort;

/// <summary>Who gives the game few stars can say why. The rating counts however the window closes.</summary>
public sealed class AppCommentUI : PopupUIBase
{
    const int MaxInputLength = 300;

    int starNum;

    public Button btnSubmit = null!;
    public InputScrollView inputDesc = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        // Submitting is possible only while there is text: the button follows each change, and
        // Display switches it off at the start.
        inputDesc.Init(validate: ValidateInput, changed: text => btnSubmit.Interactable = text != "");
        this.Listen(btnSubmit, OnSubmit);
    }

    /// <param name="arg">the stars</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        starNum = arg.GetInt();
        inputDesc.ResetInput();
        btnSubmit.Interactable = false;
    }

    /// <summary>
    /// Refuses a space at the very start and whatever would take the display width above 300.
    /// </summary>
    static bool ValidateInput(string text, int position, string letter)
    {
        var isBlankFirst = position == 0 && letter == " ";
        if (!isBlankFirst && EngineHelper.CountDisplayWidth(text + letter) <= MaxInputLength) return true;
        UIManager.Instance.ShowToastForKey(isBlankFirst ? "comment_blank" : "comment_long");
        return false;
    }

    void OnSubmit()
    {
        var text = inputDesc.inputDesc.Content;
        // Counts characters, not display width; a text that is too long leaves the window open for
        // editing.
        if (text.Length > MaxInputLength)
        {
            UIManager.Instance.ShowToastForKey("comment_long");
            return;
        }
        AppRatingMgr.Instance.SubmitRating(starNum, text);
        DestroySelf();
        UIManager.Instance.ShowToastForKey("comment_toast");
    }

    public override void OnCloseBtnDown()
    {
        AppRatingMgr.Instance.SubmitRating(starNum, "");
        DestroySelf();
    }
}
