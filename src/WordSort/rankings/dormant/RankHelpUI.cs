namespace WordSort;

/// <summary>Explains the ranking of levels.</summary>
public sealed class RankHelpUI : PopupUIBase
{
    protected override void DisPlayTween() => OnDisPlayFinish();
}
