namespace WordSort;

/// <summary>Packs that are offered to new and to unlucky players.</summary>
sealed class GiftPacksFeature : Feature
{
    public override IBaseModule CreateModule() => new GameGiftModule();
    public override IEnumerable<HomeButton> CreateHomeButtons() => [new NewUserGiftButton()];
}
