namespace WordSort;

/// <summary>A window over the dim mask.</summary>
public abstract class PopupUIBase : BaseUI;
