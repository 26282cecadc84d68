using wordmsg.game;

namespace WordSort;

/// <summary>A pack that each player may buy once.</summary>
public sealed record NewUserGiftConfig
{
    public bool onSwitch { get; set; }

    /// <summary>Offered once the player has passed this level.</summary>
    public int openLevel { get; set; }

    /// <summary>Its item in the shop.</summary>
    public int giftPackId { get; set; }
}

public sealed class NewUserGiftLoader() : GiftLoaderBase<NewUserGiftConfig>(GiftPackConfigType.NewUserGiftPackType, "NewUserGiftPack")
{
    public bool IsOpen() => GetConfig() is { onSwitch: true } table && UserAssetHub.LevelAsset.Level >= table.openLevel;
}
