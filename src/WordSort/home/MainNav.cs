namespace WordSort;

/// <summary>A page of the lobby.</summary>
public enum MainNav { DailyChallenge, Home, Rank }
