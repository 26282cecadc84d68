/*
 * Ties the player's assets into the game: it supplies their module, initialises the level, life
 * and gold managers in that order with the caller's force flag, and counts gifted lives for a red
 * dot.
 */
namespace WordSort;

/// <summary>What the player owns and has reached.</summary>
sealed class UserDataFeature : Feature
{
    public override IBaseModule CreateModule() => new UserAssetsModule();

    public override void LoadData(bool force)
    {
        LevelMgr.Instance.Initialize(force);
        LifeMgr.Instance.Initialize(force);
        GoldMgr.Instance.Initialize(force);
    }

    public override IEnumerable<(RedDotType, RedDotBase)> CreateRedDots() => [(RedDotType.Life_Gift, new RedDot_LifeGift())];
}

/// <summary>Lives that others gave.</summary>
public sealed class RedDot_LifeGift : RedDotBase
{
    public override int GetRedDotCount() => LifeMgr.Instance.giftLife.Value.detail.Count;
}
