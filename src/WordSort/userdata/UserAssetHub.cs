namespace WordSort;

/// <summary>What the present player owns and has reached. It is there once the game's modules are.</summary>
public static class UserAssetHub
{
    public static UserLevelAsset LevelAsset => Module.LevelAsset;
    public static UserDailyLevelAsset DailyLevelAsset => Module.DailyLevelAsset;
    public static UserPropAsset PropAsset => Module.PropAsset;

    static UserAssetsModule Module => ModuleCenter.GetUserAssetsModule() ?? throw new InvalidOperationException("The game's modules have not started");
}
