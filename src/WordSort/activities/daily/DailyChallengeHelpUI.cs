namespace WordSort;

/// <summary>The daily challenge in four pictures.</summary>
public sealed partial class DailyChallengeHelpUI : PopupUIBase
{
    /// <summary>A sample of a found word.</summary>
    public UIText word = null!;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        word.Content = new MonthPicture("202604").Word;
    }

    public override void OnCloseBtnDown() => DestroySelf();
}
