namespace WordSort;

/// <summary>From where the player comes to the lobby's home page.</summary>
public enum EnterHomeType { None, Match, Login, Stacking, MiniGame, FishingGame }
