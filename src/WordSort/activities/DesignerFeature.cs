namespace WordSort;

/// <summary>The contest whose survivors share a pool of gold.</summary>
sealed class DesignerFeature : Feature
{
    public override IEnumerable<PopUpData> CreatePopUps() => [new DesignerPopUpData()];
}
