namespace WordSort;

/// <summary>The bank that fills with every win.</summary>
sealed class PiggyBankFeature : Feature
{
    public override IEnumerable<PopUpData> CreatePopUps() => [new PiggyBankPopUpData()];
}
