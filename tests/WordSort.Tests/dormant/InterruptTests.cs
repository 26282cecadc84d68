/*
 * Checks what becomes of requests that are under way or queued when the client breaks them off.
 * The test lobby's Switches hold back the answer of a chosen route, Met tells when a request has
 * reached it, and TakeBack lets the answer go. Both tests sign in first and step the game until
 * the awaited state is there.
 */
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
        // Both requests must have reached the lobby before one is broken off, or the interruption
        // could come before there is anything to interrupt.
        kept.Game.RunUntil(() => never.Met.IsCompleted && late.Met.IsCompleted);
        HttpRequestMgr.Instance.InterruptApi(ActivityApiDefine.ApiActivityGroupQuery);
        kept.Game.RunUntil(() => asked.IsFaulted);
        kept.Lobby.Switches.TakeBack("getTime");
        kept.Game.RunUntil(() => other.IsCompletedSuccessfully);
    }

    [Fact]
    public void What_waits_behind_a_sign_in_goes_out_after_it_and_ends_with_its_account()
    {
        kept.SignInAtLobby();
        var told = new List<string>();
        void Ask(string url, string name) => PendingRequests.Instance.Enqueue(new(url, [], HttpType.GET, _ => told.Add(name), _ => told.Add(name + " failed")));
        var signIn = kept.Lobby.Switches.Set("api/WordUserService/login", new Switch(Trouble.Late));
        Ask(LobbyApiDefine.Api_LoginWithBind, "sign-in");
        Ask(LobbyApiDefine.Api_GetTime, "time");
        kept.Game.RunUntil(() => signIn.Met.IsCompleted);
        // A whole second passes with the sign-in unanswered, and the request for the time still
        // hasn't been answered, since it waits behind the sign-in.
        kept.Game.Run(1);
        Assert.Empty(told);
        kept.Lobby.Switches.TakeBack("api/WordUserService/login");
        kept.Game.RunUntil(() => told.Count == 2);
        // Success or failure of the sign-in is left open here; what counts is that its answer
        // comes before the time.
        Assert.StartsWith("sign-in", told[0]);
        Assert.Equal("time", told[1]);

        Ask(LobbyApiDefine.Api_ActivityData, "activities");
        Ask(LobbyApiDefine.Api_GetTime, "time");
        // The game isn't stepped between these calls, so the failures have to be reported within
        // them. The first reset ends the activities and spares the time, which ResetAll then ends.
        HttpRequestMgr.Instance.ResetInterruptible();
        Assert.Equal("activities failed", told[2]);
        HttpRequestMgr.Instance.ResetAll();
        Assert.Equal("time failed", told[3]);
    }
}
