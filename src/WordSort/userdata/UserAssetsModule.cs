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
    public void MergeFromLogin(LoginInfo account)
    {
        LevelAsset.MergeFromServer(account.gameLevel);
        PropAsset.MergeFromServer(account.props);
        DailyLevelAsset.MergeFromServer(account.dailyLevel);
    }
}
