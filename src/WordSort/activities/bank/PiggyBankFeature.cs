namespace WordSort;

/// <summary>The bank that fills with every win.</summary>
sealed class PiggyBankFeature : Feature
{
    public override IActivity Activity => PiggyBankMgr.Instance;
    public override IEnumerable<PopUpData> CreatePopUps() => [new PiggyBankPopUpData()];
    public override IEnumerable<HomeButton> CreateHomeButtons() => [new PiggyBankButton()];
}
