using wordmsg.game;

namespace WordSort;

/// <summary>A pack for who fails again and again.</summary>
public sealed record SetbackGiftConfig
{
    /// <summary>Failures after which it is offered.</summary>
    public int failPopCondition { get; set; }

    public int buyCount { get; set; }
    public int addLife { get; set; }

    /// <summary>Its item in the shop.</summary>
    public int giftPackId { get; set; }
}

public sealed class SetbackGiftLoader() : GiftLoaderBase<SetbackGiftConfig>(GiftPackConfigType.FrustrationGiftPackType, "FrustrationGiftPack");
