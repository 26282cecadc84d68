using Messages;
using wordmsg;
using wordmsg.activity;

namespace Lobby.Tests;

public sealed class ContestTests
{
    const string Service = "api/WordDesignerService/";

    static Task<CommonResp> Join(Game game) => game.Ask<DesignerStartReq, CommonResp>(Service + "DesignerStart", new() { period = 1 });
    static Task<UserDesignerResponse> Ask(Game game) => game.Ask<UserDesignerReq, UserDesignerResponse>(Service + "UserDesigner", new() { period = 1 });
    static async Task<UserDesignerInfo> Look(Game game) => (await Ask(game)).result!;
    static Task Tell(Game game, SyncDesignerRewardReq report) => game.Ask<SyncDesignerRewardReq, VoidResponse>(Service + "SyncDesignerReward", report);

    [Fact]
    public async Task A_climb_lasts_until_its_end_was_told_and_its_field_stays()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        Assert.Equal(ErrorCode.ContestNotJoined, (await Ask(game)).error!.code);
        await Join(game);
        var field = await Look(game);
        Assert.Equal(100, field.record.Select(player => player.userId).Distinct().Count());
        var own = field.record.Single(player => player.userId == game.Account.userId);
        Assert.InRange(own.finishedTime, test.Lobby.Now + 1, test.Lobby.Now + 86_400_000);
        // Midnight where it is five hours earlier.
        Assert.Equal(5 * 3_600_000, own.finishedTime % 86_400_000);

        // The older of two reports arrives last; nothing of it counts, and the game may forget it.
        await Tell(game, new() { version = 2, collectNum = 2, passLevel = { 13, 14 } });
        await Tell(game, new() { version = 1, collectNum = 1, passLevel = { 13 }, isFail = true });
        // So does joining again, when the first answer was lost.
        await Join(game);
        test.Clock.Now += TimeSpan.FromDays(2);
        await test.Restart();
        var later = await Look(game);
        own = later.record.Single(player => player.userId == game.Account.userId);
        Assert.Equal((2, 2, 14), ((int)later.version, own.currentNum, own.passLevel[^1]));
        Assert.Equal(field.record.Select(player => player.userId), later.record.Select(player => player.userId));

        await Tell(game, new() { version = 3, isFail = true });
        Assert.Equal(ErrorCode.ContestNotJoined, (await Ask(game)).error!.code);
        await Join(game);
        var next = await Look(game);
        Assert.Equal(3, next.version);
        Assert.NotEqual(field.record.Select(player => player.userId), next.record.Select(player => player.userId));
    }

    [Fact]
    public async Task Who_has_taken_a_share_joins_again_on_the_next_day()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        await Join(game);
        await Tell(game, new() { version = 8, collectNum = 7, isClosed = true });
        Assert.Equal(1, (await Look(game)).record.Single(player => player.userId == game.Account.userId).received);
        Assert.Equal(ErrorCode.ContestOver, (await Join(game)).error!.code);
        test.Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(ErrorCode.ContestNotJoined, (await Ask(game)).error!.code);
        Assert.True((await Join(game)).success);
    }
}
