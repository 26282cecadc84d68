namespace WordSort;

/// <summary>A page with nothing on it.</summary>
public sealed class PlaceholderUI : LobbyTabBaseUI;
