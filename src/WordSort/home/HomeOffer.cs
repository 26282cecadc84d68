namespace WordSort;

/// <summary>Something for sale on the home page. Its window opens behind a button, and now and then by itself.</summary>
public abstract class HomeOffer(SidesType side, RefreshType kind, string icon, UIData window, PopUpType popUp, PopUpId popUpId) : HomeButton(side, kind, icon)
{
    public override void OnClick()
    {
        (PopUpDataFactory.Get(popUp) as OfferPopUpData)?.NoteSeen();
        UIManager.Instance.ShowUIForms(window);
    }

    public PopUpData CreatePopUp() => new OfferPopUpData(popUp, popUpId, window, this);
}
