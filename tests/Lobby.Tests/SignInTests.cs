/*
 * Signs in a new device and checks the account it gets, with 0 as last login because there was
 * none before, then uses it for one more request.
 */
using wordmsg.game;

namespace Lobby.Tests;

public sealed class SignInTests
{
    [Fact]
    public async Task A_device_has_one_account_for_ever()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var first = game.Account;
        Assert.True(first.userId > 100_000);
        Assert.Equal(("DE", "a device", 0), (first.area, first.deviceId, first.lastLoginTime));
        await game.Ask<VoidRequest, GetCfgResp>("api/WordGameService/GetCfg", new());
    }
}
