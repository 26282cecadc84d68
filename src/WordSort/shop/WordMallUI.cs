namespace WordSort;

/// <summary>The shop's window.</summary>
public sealed class WordMallUI : BaseUI
{
    /// <summary>Shows what is sold now.</summary>
    public void Refresh() { }
}
