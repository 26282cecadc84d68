namespace WordSort;

/// <summary>The daily challenge in four pictures.</summary>
public sealed class DailyChallengeHelpUI : PopupUIBase
{
    public override void OnCloseBtnDown() => DestroySelf();
}
