namespace WordSort;

/// <summary>What the signed-in player owns and has reached.</summary>
public static class UserAssetHub
{
    static readonly PerWorld<UserLevelAsset> level = new(() => new UserLevelAsset());

    public static UserLevelAsset LevelAsset => level.Value;
}

/// <summary>The way through the levels.</summary>
public sealed class UserLevelAsset
{
    /// <summary>The last one passed.</summary>
    public int Level { get; private set; }

    public void SetLevel(int level) => Level = level;
}
