using Lobby;

namespace WordSort.Tests;

public sealed class InterruptTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    [Fact]
    public void One_route_is_broken_off_and_others_go_on()
    {
        kept.SignInAtLobby();
        var (never, late) = (kept.Lobby.Switches.Set("api/ActivityGroupService/query", new Switch(Trouble.Never)), kept.Lobby.Switches.Set("getTime", new Switch(Trouble.Late)));
        var (asked, other) = (ActivityApi.QueryActivityGroup().ToTask(), LobbyApi.GetServerTime().ToTask());
        kept.Game.RunUntil(() => never.Met.IsCompleted && late.Met.IsCompleted);
        HttpRequestMgr.Instance.InterruptApi(ActivityApiDefine.ApiActivityGroupQuery);
        kept.Game.RunUntil(() => asked.IsFaulted);
        kept.Lobby.Switches.TakeBack("getTime");
        kept.Game.RunUntil(() => other.IsCompletedSuccessfully);
    }
}
