/*
 * Tests the shop over the lobby's HTTP routes: booking an order that the store has signed for, and
 * keeping the day's purchase state. Book, Look and Tell wrap one route each; Book and Tell reduce
 * the reply to an error code, 0 where it holds no error. Both tests start a lobby of their own and
 * sign in first, then restart the lobby or move its clock to see what outlasts that.
 */
using Messages;
using wordmsg;
using wordmsg.store;

namespace Lobby.Tests;

public sealed class ShopTests
{
    /// <summary>
    /// The `is var reply` pattern matches whatever comes, so `default` is never the result; it only
    /// gives the awaited reply a name inside the expression.
    /// </summary>
    static async Task<(int Error, string Order)> Book(Game game, string token, string product = "gold") =>
        await game.Ask<PostPaidRequest, PostPaidResponse>("api/WordStoreService/postPaid", new() { token = token, outItemId = product }) is var reply ? (reply.error?.code ?? 0, reply.result) : default;

    static Task<GetPurchaseStateResponse> Look(Game game) => game.Ask<VoidRequest, GetPurchaseStateResponse>("api/WordStoreService/GetPurchaseState", new());

    static async Task<int> Tell(Game game, UpdatePurchaseStateRequest state) =>
        (await game.Ask<UpdatePurchaseStateRequest, UpdatePurchaseStateResponse>("api/WordStoreService/UpdatePurchaseState", state)).error?.code ?? 0;

    [Fact]
    public async Task An_order_is_booked_once_and_only_when_the_store_has_signed_it()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        using var other = new Game(test, "another device");
        await game.SignIn();
        await other.SignIn();
        var token = new StoreToken("17", "gold").Sign();
        // The request asks for gold each time, so a token correctly signed for "basket" is refused
        // as well as the empty, unsigned, shortened and altered ones and the order number of 2000
        // digits.
        foreach (var wrong in new[] { "", "17", "17|gold|", token[..^1], token.Replace("17", "18"), new StoreToken("17", "basket").Sign(), new StoreToken(new('1', 2000), "gold").Sign() })
            Assert.Equal((int)HttpCode.ParamsError, (await Book(game, wrong)).Error);
        Assert.Equal((0, "17"), await Book(game, token));
        await test.Restart();
        // A booked order is spent for everybody and over a restart; order 18 is still free for the
        // second device.
        Assert.Equal(3005, (await Book(game, token)).Error);
        Assert.Equal(3005, (await Book(other, token)).Error);
        Assert.Equal((0, "18"), await Book(other, new StoreToken("18", "gold").Sign()));
    }

    [Fact]
    public async Task A_day_begins_with_nothing_used_whatever_comes_late()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var today = await Look(game);
        Assert.Equal((0, 0, 5), (today.version, today.today_limited_coin_received_count, today.today_limited_config!.prop_purchase_limit));
        // The day began at most one millisecond less than 24 hours ago.
        Assert.InRange(test.Lobby.Now - today.today_state_reset_time, 0, 86_399_999);
        // Each state carries the first day's reset time, also after the clock has moved, and that
        // is what makes the last one late.
        UpdatePurchaseStateRequest Used(long version, int coins, List<long> packs) => new()
        {
            version = version, today_limited_coin_received_count = coins, purchased_coin_pack_ids = packs, today_state_reset_time = today.today_state_reset_time,
        };
        Assert.Equal(0, await Tell(game, Used(4, 1, [7])));
        // Version 3 after version 4 is out of date, so it is refused and the kept count stays 1.
        Assert.Equal((int)HttpCode.ArchiveIdError, await Tell(game, Used(3, 0, [])));
        Assert.Equal((4, 1), (await Look(game)) is var kept ? (kept.version, kept.today_limited_coin_received_count) : default);

        test.Clock.Now += TimeSpan.FromDays(1);
        // The new day clears the count but not the version, so versions go on rising from 4.
        Assert.Equal((4, 0), (await Look(game)) is var next ? (next.version, next.today_limited_coin_received_count) : default);
        // A game that was without a network tells of yesterday.
        Assert.Equal(0, await Tell(game, Used(6, 1, [7, 8])));
        // Version 6 is newer and its packs are kept, but its count of 1 belongs to yesterday and
        // today's stays 0.
        var last = await Look(game);
        Assert.Equal((6, 0), (last.version, last.today_limited_coin_received_count));
        Assert.Equal([7, 8], last.purchased_coin_pack_ids);
    }
}
