namespace WordSort;

/// <summary>Explains the race in four pictures.</summary>
public sealed class RankWinSteakHelpUI : PopupUIBase;
