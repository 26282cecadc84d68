/*
 * Turns the player's answer, heard through the SigninApple event, into a login at LoginMgr. Login
 * awaits Dialog for an identity, tracks 1 if it got one and 2 if not, and passes id and token on.
 * An unset or failing Dialog, a null identity and an empty token end in BindFailUI instead.
 */
using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Sign-in with an Apple account.</summary>
public sealed class AppleSignIn : Singleton<AppleSignIn>
{
    /// <inheritdoc cref="FaceBookUtils.Dialog"/>
    public Func<Task<OutsideIdentity?>>? Dialog { get; set; }

    protected override void OnInitialize() => EventDefine.SigninApple.AddListener(SignIn);

    /// <summary>The player has answered whether he wants to.</summary>
    void SignIn(bool confirmed)
    {
        TrackLogon(LogonEventType.LogonPopWndBtnClick, LogonType.Apple, confirmed ? 1 : 2);
        // Runs for a "no" as well, and before the dialog can open.
        ModuleCenter.GetAdsModule()?.SkipNextResumeAd();
        if (confirmed) Login().Forget("signing in with Apple");
    }

    public async Task Login(Action? successAction = null)
    {
        OutsideIdentity? identity = null;
        try
        {
            if (Dialog != null) identity = await Dialog();
        }
        catch (Exception failure) { Debuger.LogError("Apple Error:" + failure.Message); }
        TrackLogon(LogonEventType.LogonResult, LogonType.Apple, identity != null ? 1 : 2);
        if (identity is { Token.Length: > 0 }) await LoginMgr.Instance.LoginByApple(identity.Id, identity.Token, successAction);
        else UIManager.Instance.ShowUIForms(UIDataDefine.BindFailUI, false);
    }
}
