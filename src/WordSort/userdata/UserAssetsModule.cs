namespace WordSort;

/// <summary>Levels, props and all else that the player owns and the lobby keeps too.</summary>
public sealed class UserAssetsModule : IBaseModule;
