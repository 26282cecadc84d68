namespace WordSort;

/// <summary>An empty popup to try things in.</summary>
public sealed class TestPopUI : PopupUIBase;
