using System.Numerics;

namespace WordSort;

/// <summary>What the home page remembers.</summary>
public sealed class HomeMgr : Singleton<HomeMgr>
{
    // Gold that the player owns and that is still on its way: the page's counter shows the balance without it.
    int reduceGold, deltaGold;

    /// <summary>Holds back an amount from the counters.</summary>
    public void AddReduceInfo(int gold, long star, bool life) => reduceGold += gold;

    /// <summary>Lets a part of it arrive.</summary>
    public void AddDeltaInfo(int gold, int star) => deltaGold = Math.Min(deltaGold + gold, reduceGold);

    public void ResetReduceInfo() => (reduceGold, deltaGold) = (0, 0);

    /// <summary>Where a prop belongs on the home page, in the world; zero while it isn't shown.</summary>
    public Vector3 GetHomePropPos(long propId) => default;

    /// <summary>How the counters answer to what reaches them; null while the home page isn't shown.</summary>
    public CurrencyDuangEffect? GetGoldEffect() => null;
    public CurrencyDuangEffect? GetLifeEffect() => null;
}
