namespace WordSort;

/// <summary>Something for sale on the home page. Its window opens behind a button, and by itself until the player has seen it in this run.</summary>
public abstract class HomeOffer(SidesType side, RefreshType kind, string icon, UIData window, PopUpType popUp, PopUpId popUpId) : HomeButton(side, kind, icon)
{
    public override void OnClick()
    {
        if (PopUpDataFactory.Get(popUp) is OfferPopUpData record) record.IsSeen = true;
        UIManager.Instance.ShowUIForms(window);
    }

    public PopUpData CreatePopUp() => new OfferPopUpData(popUp, popUpId, window, this);
}
