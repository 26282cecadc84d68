using wordmsg.user;

namespace WordSort;

/// <summary>Levels, props and all else that the player owns and the lobby keeps too.</summary>
public sealed class UserAssetsModule : IBaseModule
{
    // In the order in which they load: the first props depend on the level.
    readonly IBaseUserAsset[] _assets;

    public UserAssetsModule() => _assets = [LevelAsset, PropAsset, DailyLevelAsset];

    public UserLevelAsset LevelAsset { get; } = new();
    public UserPropAsset PropAsset { get; } = new();
    public UserDailyLevelAsset DailyLevelAsset { get; } = new();

    /// <summary>False when the device could not read one of them.</summary>
    public bool ReloadSuccess { get; private set; } = true;

    public bool NeedUpload => _assets.Any(asset => asset.HasChanged);

    public void Initialize() => UploadPollingMgr.Instance.RegisterUploader(eUploadType.UserAsset, () => NeedUpload, UploadAll);

    public void ReloadCache()
    {
        ReloadSuccess = true;
        foreach (var asset in _assets) ReloadSuccess &= asset.Reload();
    }

    public void UploadAll()
    {
        foreach (var asset in _assets) asset.Upload();
    }

    /// <summary>The lobby's copies come with each sign-in.</summary>
    /// <param name="isLost">
    /// The game had forgotten its player and begun anew. However much has been saved since, the lobby's copies are his, unless he has come
    /// further by now.
    /// </param>
    public void MergeFromLogin(LoginInfo account, bool isLost = false)
    {
        var isLobbyRight = isLost && account.gameLevel?.data?.level >= LevelAsset.Level;
        LevelAsset.MergeFromServer(account.gameLevel, isLobbyRight);
        PropAsset.MergeFromServer(account.props, isLobbyRight);
        DailyLevelAsset.MergeFromServer(account.dailyLevel, isLobbyRight);
    }
}
