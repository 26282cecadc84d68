namespace WordSort.Tests;

/// <summary>What is there once a day: gifts, the free coins of the shop, and lives for adverts. Each test uses one of each.</summary>
public sealed class DayTests : IDisposable
{
    const long Day = 86_400_000;

    static readonly (int, int, int) full = (5, 1, 3), used = (4, 0, 2);

    readonly KeptGame kept = KeptGame.Played();

    public DayTests()
    {
        PurchaseTests.ReachShop(kept, 23);
        Use();
    }

    public void Dispose() => kept.Dispose();

    static AdsTowerData Tower => ModuleCenter.GetAdsModule()!.AdsTower;
    static WordMallData Shop => WordMallMgr.Instance.GetCache().Value;

    static (int Gifts, int FreeCoins, int Lives) Left => (Tower.RemainingAds, Shop.leftTime_FreeGold, LifeMgr.Instance.AdLivesLeft);

    void Use()
    {
        Tower.Claim();
        Shop.leftTime_FreeGold--;
        WordMallMgr.Instance.CommitState();
        LifeMgr.Instance.UseAdLifeChance();
        kept.Game.Run(1);
    }

    /// <summary>The clock of this computer, and of the lobby on it, is set while the game runs, or while it is closed.</summary>
    void SetClock(double days, bool whileClosed)
    {
        if (whileClosed)
        {
            kept.Restart(time: kept.Game.Time.GetUtcNow().AddDays(days));
            PurchaseTests.ReachShop(kept);
        }
        else kept.LeapTo(TimeHelper.GetServerTimeMs() + (long)(days * Day));
        kept.Game.Run(2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_day_gives_all_of_it_anew(bool whileClosed)
    {
        for (var day = 0; day < 2; day++)
        {
            Assert.Equal(used, Left);
            SetClock(1, whileClosed);
            Assert.Equal(full, Left);
            Use();
        }
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(30, false)]
    [InlineData(30, true)]
    public void A_clock_that_was_ahead_gives_no_day_twice_and_takes_none(int days, bool whileClosed)
    {
        SetClock(days, whileClosed);
        Assert.Equal(full, Left);
        Use();
        SetClock(-days, whileClosed);
        Assert.Equal(used, Left);
        // Tomorrow's were given already. A day that is further away is no reason to wait for it.
        SetClock(1, whileClosed);
        Assert.Equal(days == 1 ? used : full, Left);
        SetClock(1, whileClosed);
        Assert.Equal(full, Left);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_clock_that_went_back_gives_and_takes_nothing(bool whileClosed)
    {
        SetClock(-1, whileClosed);
        Assert.Equal(used, Left);
        SetClock(1, whileClosed);
        Assert.Equal(used, Left);
        SetClock(1, whileClosed);
        Assert.Equal(full, Left);
    }
}
