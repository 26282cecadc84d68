namespace WordSort;

/// <summary>Explains the race in four pictures.</summary>
public sealed partial class RankWinSteakHelpUI : PopupUIBase;
