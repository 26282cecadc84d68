namespace WordSort;

/// <summary>The way to the pack for new players.</summary>
public sealed class NewUserGiftButton() : HomeButton(SidesType.Right, RefreshType.NewUserGift, "parts/icon-gift")
{
    /// <summary>Not before there is something to show.</summary>
    public override bool IsOpen => false;

    public override void OnClick() => UIManager.Instance.ShowUIForms(UIDataDefine.NewUserGiftUI);
}
