using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Sign-in with an Apple account.</summary>
public sealed class AppleSignIn : Singleton<AppleSignIn>
{
    /// <inheritdoc cref="FaceBookUtils.Dialog"/>
    public Func<Task<OutsideIdentity?>>? Dialog { get; set; }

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
