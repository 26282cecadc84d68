/*
 * Lets the player stop a pending deletion or leave it running. `Display` receives the kind of
 * login, which `Reactivate` hands to `LoginMgr` when the player accepts and the network is there.
 * Cancelling drops the pending login info and destroys the window.
 */
using Engine;

namespace WordSort;

/// <summary>Offers to keep an account whose deletion is pending.</summary>
public sealed class ActivateUI : PopupUIBase
{
    LoginType loginType;

    public Button btnActivation = null!, btnCancel = null!;
    public UIText txtDays = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnActivation, OnActivate);
        this.Listen(btnCancel, OnCloseBtnDown);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        loginType = arg.GetEnum<LoginType>();
        // Given as whole days and the hours left over: 50 hours become 2 and 2, and a deadline
        // already past gives 0 and 0.
        txtDays.Content = LoginHelper.DeletionTimeLeft();
    }

    void OnActivate()
    {
        if (World.Current.Device.Network.Available) Reactivate().Forget("waking the account");
        else UIManager.Instance.ShowNoNetworkToast();
    }

    async Task Reactivate()
    {
        // One press is enough.
        btnActivation.Interactable = false;
        try { await LoginMgr.Instance.ReactivateAccount(loginType); }
        catch (LobbyFailure failure)
        {
            UIManager.Instance.ShowNoNetworkToast();
            Debuger.LogError("LoginActive Fail:" + failure.Message);
        }
        finally
        {
            // The window may be gone when the wait ends, so the button is touched only while it is
            // alive.
            if (btnActivation.Alive()) btnActivation.Interactable = true;
        }
    }

    /// <summary>The game goes on without the lobby.</summary>
    public override void OnCloseBtnDown()
    {
        LoginMgr.Instance.ActiveLoginInfo = null;
        DestroySelf();
    }
}
