using System.Text.Json.Nodes;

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

    /// <summary>What happens in the game, as Facebook would hear of it. Null until the start.</summary>
    ServiceDiary? diary;

    public void Init() => diary ??= new("facebook");

    /// <param name="value">dollars</param>
    public void LogAppEvent(string name, IReadOnlyDictionary<string, string> parameters, float? value = null) => diary?.TellLater("LogAppEvent", () =>
    {
        var told = new JsonObject { ["name"] = name, ["parameters"] = ServiceDiary.ToJson(parameters) };
        if (value is { } dollars) told["value"] = dollars;
        return told;
    });

    public async Task Login(Action? successAction = null)
    {
        OutsideIdentity? identity = null;
        var isOnRankPage = MainNavBar.Instance?.NowNav == MainNav.Rank;
        try
        {
            if (Dialog != null) identity = await Dialog();
        }
        catch (Exception failure) { Debuger.LogError("FB Error:" + failure.Message); }
        var status = identity is { Token.Length: > 0 } ? 1 : 2;
        TrackEvent.TrackLogon(TrackEvent.LogonEventType.LogonResult, TrackEvent.LogonType.FaceBook, status);
        if (isOnRankPage) TrackEvent.TrackFacebookLoginResult(status);
        if (status == 1) await LoginMgr.Instance.LoginByFacebook(identity!.Id, identity.Token, successAction);
        else UIManager.Instance.ShowUIForms(UIDataDefine.BindFailUI, true);
    }

    public void Logout()
    {
        TrackEvent.TrackLogon(TrackEvent.LogonEventType.LogoutResult, TrackEvent.LogonType.FaceBook, status: 1);
        LoginMgr.Instance.SetFacebookLoginState(false);
    }
}
