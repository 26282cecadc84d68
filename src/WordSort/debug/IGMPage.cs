namespace WordSort;

/// <summary>A tab of the tools.</summary>
public interface IGMPage
{
    /// <summary>The tab's label.</summary>
    string PageName { get; }

    /// <summary>The rows, made anew at each opening.</summary>
    IEnumerable<GMUIStyle> BuildStyles();
}
