using wordmsg.activity;
using wordmsg.store;

namespace Lobby;

/// <summary>A player's piggy bank, as the game told of it last.</summary>
/// <param name="Period">one more with each bank</param>
/// <param name="Version">the game's own count of its changes. It outlives the bank: with a higher one the game drops what it has collected since</param>
/// <param name="Began">when the first coins were reported, in milliseconds since 1970; 0 until then</param>
/// <param name="Sold">when that was reported; 0 until then</param>
sealed record CoinBank(int Period = 1, long Version = 0, int Coins = 0, long Began = 0, long Sold = 0, bool HasGuide = false);

/// <summary>The gift for new players is sold once to each account.</summary>
sealed record WelcomeGift(long Bought);

/// <summary>What is offered to each player by himself: the bank that fills with every win, and the gift for new players.</summary>
sealed class Offers(Lobby lobby) : Feature
{
    /// <summary>The item of the shop.</summary>
    const long Product = 10001;

    // With plain levels 27 wins to the least, 40 to the brim.
    const int UnlockLevel = 15, Magnification = 5, Least = 2000, Most = 3000;

    const long Pause = ComputerPlayers.Day, Week = 7 * ComputerPlayers.Day;

    public override void Serve()
    {
        Answer<UserGoldBankRequest, UserGoldBankResponse>("api/WordCoinBankService/UserGoldBank", (player, _) => Describe(player));
        Answer<SyncGoldBankRewardReq, VoidResponse>("api/WordCoinBankService/SyncGoldBankReward", Keep);
        Answer<VoidRequest, GetNewUserPackPurchaseStateResponse>("api/WordStoreService/GetNewUserPackPurchaseState",
            (player, _) => new() { isPurchase = lobby.Store.Find<WelcomeGift>(player.Id) != null });
        Answer<VoidRequest, UpdateNewUserPackPurchaseStateResponse>("api/WordStoreService/UpdateNewUserPackPurchaseState", (player, _) =>
        {
            lobby.Store.Put(player.Id, new WelcomeGift(lobby.Now));
            return new();
        });
    }

    // --- The bank

    CoinBank Of(Account player) => lobby.Store.Find<CoinBank>(player.Id) ?? new();

    /// <summary>
    /// A sold one makes room after a day, also when a clock that was ahead had noted the sale. Any other goes with its week, unless it is full.
    /// </summary>
    bool IsOver(CoinBank bank) => bank.Sold > 0 ? Math.Abs(lobby.Now - bank.Sold) >= Pause : bank.Began > 0 && bank.Coins < Most && lobby.Now >= bank.Began + Week;

    /// <summary>Its week begins with the first coins. A full one gets another week.</summary>
    long EndOf(CoinBank bank) => bank.Sold > 0 ? bank.Sold + Pause
        : bank.Began == 0 ? lobby.Now + Week
        : bank.Began + ((lobby.Now - bank.Began) / Week + 1) * Week;

    UserGoldBankResponse Describe(Account player)
    {
        var bank = Of(player);
        if (IsOver(bank)) lobby.Store.Put(player.Id, bank = new(bank.Period + 1, bank.Version));
        return new()
        {
            version = bank.Version,
            result = new()
            {
                accessDetailTime = lobby.Now,
                hasGuide = bank.HasGuide,
                goldBankInfo = new()
                {
                    level = UnlockLevel, configStatus = GoldBankStatus.GOLD_BANK_START, refreshCycleTime = EndOf(bank), goldMagnification = Magnification,
                    reward = new() { rewardId = bank.Period, productId = Product, goldMinNum = Least, goldMaxNum = Most },
                },
                record = new()
                {
                    period = bank.Period, collectNum = bank.Coins, received = bank.Sold > 0 ? 1 : 0, HasGuide = bank.HasGuide ? 1 : 0,
                    refreshTime = bank.Sold > 0 ? bank.Sold + Pause : 0,
                },
            },
        };
    }

    /// <summary>What is older, or of a bank that is gone, is heard and changes nothing.</summary>
    VoidResponse Keep(Account player, SyncGoldBankRewardReq told)
    {
        var bank = Of(player);
        if (told.period != bank.Period || told.version <= bank.Version) return new();
        var coins = Math.Clamp(told.collectNum, 0, Most);
        lobby.Store.Put(player.Id, bank with
        {
            Version = told.version,
            Coins = coins,
            HasGuide = told.hasGuide,
            Began = bank.Began == 0 && coins > 0 ? lobby.Now : bank.Began,
            Sold = bank.Sold == 0 && told.isClosed ? lobby.Now : bank.Sold,
        });
        return new();
    }
}
