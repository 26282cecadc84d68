using wordmsg.activity;
using wordmsg.store;

namespace Lobby.Tests;

public sealed class OffersTests
{
    const long Day = 86_400_000;

    static Task<UserGoldBankResponse> Look(Game game) => game.Ask<UserGoldBankRequest, UserGoldBankResponse>("api/WordCoinBankService/UserGoldBank", new());
    static Task Tell(Game game, SyncGoldBankRewardReq report) => game.Ask<SyncGoldBankRewardReq, VoidResponse>("api/WordCoinBankService/SyncGoldBankReward", report);

    [Fact]
    public async Task A_piggy_bank_goes_with_its_week_unless_it_is_full()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();

        // Its week begins with the first coins.
        await Expect(1, version: 0, gold: 0, daysLeft: 7);
        test.Clock.Now += TimeSpan.FromDays(9);
        await Expect(1, version: 0, gold: 0, daysLeft: 7);
        await Tell(game, new() { period = 1, version = 5, collectNum = 900 });
        test.Clock.Now += TimeSpan.FromDays(2);
        await Tell(game, new() { period = 1, version = 4, collectNum = 3000 });
        await Expect(1, version: 5, gold: 900, daysLeft: 5);
        test.Clock.Now += TimeSpan.FromDays(5);
        await Expect(2, version: 5, gold: 0, daysLeft: 7);

        await Tell(game, new() { period = 1, version = 6, collectNum = 950 });
        await Expect(2, version: 5, gold: 0, daysLeft: 7);
        await Tell(game, new() { period = 2, version = 6, collectNum = 5000 });
        test.Clock.Now += TimeSpan.FromDays(8);
        await test.Restart();
        await Expect(2, version: 6, gold: 3000, daysLeft: 6);

        // After a sale the next one comes a day later.
        await Tell(game, new() { period = 2, version = 7, collectNum = 3000, isClosed = true });
        var sold = (await Look(game)).result!.record!;
        Assert.Equal((1, test.Lobby.Now + Day), (sold.received, sold.refreshTime));
        test.Clock.Now += TimeSpan.FromDays(1);
        await Expect(3, version: 7, gold: 0, daysLeft: 7);

        // Sold by a clock that was a year ahead.
        test.Clock.Now += TimeSpan.FromDays(365);
        await Tell(game, new() { period = 3, version = 8, collectNum = 3000, isClosed = true });
        test.Clock.Now -= TimeSpan.FromDays(365);
        await Expect(4, version: 8, gold: 0, daysLeft: 7);

        async Task Expect(int period, long version, int gold, int daysLeft)
        {
            var answer = await Look(game);
            var (bank, terms) = (answer.result!.record!, answer.result.goldBankInfo!);
            Assert.Equal((period, version, gold, 0), (bank.period, answer.version, bank.collectNum, bank.received));
            Assert.Equal(daysLeft, Math.Round((double)(terms.refreshCycleTime - test.Lobby.Now) / Day));
        }
    }

    [Fact]
    public async Task The_welcome_gift_is_sold_once_to_each_account()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        using var other = new Game(test, "another device");
        await game.SignIn();
        await game.Ask<VoidRequest, UpdateNewUserPackPurchaseStateResponse>("api/WordStoreService/UpdateNewUserPackPurchaseState", new());
        await other.SignIn();
        Assert.True(await IsBought(game));
        Assert.False(await IsBought(other));

        static async Task<bool> IsBought(Game game) =>
            (await game.Ask<VoidRequest, GetNewUserPackPurchaseStateResponse>("api/WordStoreService/GetNewUserPackPurchaseState", new())).isPurchase;
    }
}
