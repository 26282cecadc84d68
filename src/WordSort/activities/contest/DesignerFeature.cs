namespace WordSort;

/// <summary>The contest whose survivors share a pool of gold.</summary>
sealed class DesignerFeature : Feature
{
    public override IActivity Activity => DesignerMgr.Instance;
    public override IEnumerable<PopUpData> CreatePopUps() => [new DesignerPopUpData()];
    public override IEnumerable<HomeButton> CreateHomeButtons() => [new DesignerButton()];
}
