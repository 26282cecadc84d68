namespace WordSort;

/// <summary>The question for a rating among the home page's popups, where it never comes.</summary>
public sealed class AppRatingPopUpData() : PopUpData(PopUpType.AppRating, PopUpId.AppRating, UIDataDefine.AppRatingUI)
{
    public override bool CanPopUp() => false;

    public override void ShowPopUp(Action done)
    {
        base.ShowPopUp(done);
        PopUpMgr.Instance.StopPopUp();
    }
}
