namespace WordSort;

/// <summary>Who has signed in with an outside account, and the proof of it.</summary>
public sealed record OutsideIdentity(string Id, string Token);

/// <summary>Sign-in with a Facebook account.</summary>
public sealed class FaceBookUtils : Singleton<FaceBookUtils>
{
    /// <summary>
    /// Lets the player sign in at Facebook; answers with null when he breaks it off. A build without such a dialog has none, and the game
    /// says so. Tests and pictures bring a scripted one.
    /// </summary>
    public Func<Task<OutsideIdentity?>>? Dialog { get; set; }

    public void Init()
    {
        if (Dialog == null) Unavailable.Note("Facebook");
    }

    public async Task Login(Action? successAction = null)
    {
        OutsideIdentity? identity = null;
        try
        {
            if (Dialog != null) identity = await Dialog();
        }
        catch (Exception failure) { Debuger.LogError("FB Error:" + failure.Message); }
        TrackEvent.TrackLogon(TrackEvent.LogonType.LogonResult, LoginType.FACEBOOK, isSuccess: identity != null);
        if (identity is { Token.Length: > 0 }) await LoginMgr.Instance.LoginByFacebook(identity.Id, identity.Token, successAction);
        else UIManager.Instance.ShowUIForms(UIDataDefine.BindFailUI, true);
    }

    public void Logout()
    {
        TrackEvent.TrackLogon(TrackEvent.LogonType.LogoutResult, LoginType.FACEBOOK, isSuccess: true);
        LoginMgr.Instance.SetFacebookLoginState(false);
    }
}
