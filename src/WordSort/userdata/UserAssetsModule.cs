using wordmsg.user;

namespace WordSort;

/// <summary>Levels, props and all else that the player owns and the lobby keeps too.</summary>
public sealed class UserAssetsModule : IBaseModule
{
    /// <summary>The lobby's copies come with each sign-in.</summary>
    public void MergeFromLogin(LoginInfo account) { }
}
