/*
 * Sends requests from the game to a lobby whose switches make a route fail, answer late or stay
 * silent, and checks what the caller is told and how the game recovers. Ask sends one request to
 * the Groups route and turns its end into a string, so a test can compare outcomes directly. Most
 * tests sign in first, because without a token a request ends before it is sent. A switch stays in
 * force until it is taken back, unless it is set for one time only.
 */
using System.Net;
using Engine;
using Lobby;

namespace WordSort.Tests;

public sealed partial class RequestTests : IDisposable
{
    const string Groups = "api/ActivityGroupService/query";

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static HttpRequestMgr Requests => HttpRequestMgr.Instance;

    static Promise<ActivityGroupResponse> AskForGroups() => LobbyClient.Request<ActivityGroupResponse>(null, LobbyRoute.At(Groups));

    /// <returns>how the lobby's answer ended</returns>
    string Ask()
    {
        // Only LobbyFailure becomes a string; another exception, such as a failed wait, still
        // breaks the test. A failure without words gives "".
        try
        {
            kept.Await(AskForGroups());
            return "answered";
        }
        catch (LobbyFailure failure) { return failure.Message; }
    }

    [Fact]
    public void An_account_outlives_a_restart_of_the_lobby_and_without_one_nothing_is_asked()
    {
        // Nobody has signed in, so the request ends with an empty message and one line in the
        // error log.
        Assert.Equal("", Ask());
        Assert.Equal(["<color=red>Net--->Http Error: " + LobbyRoute.PathOf(Groups) + ", Error: token is null</color>"], kept.Game.Errors);
        var account = kept.SignInAtLobby();
        Assert.Equal("answered", Ask());

        kept.RestartLobby();
        _ = kept.Lobby;
        // The old account is put back without asking the lobby for a new one, so the answer shows
        // that the restarted lobby still knows its token. Signing in afresh then gives the same
        // userId.
        KeptGame.SignIn(account);
        Assert.Equal("answered", Ask());
        Assert.Equal(account.userId, kept.SignInAtLobby().userId);
        Assert.Empty(kept.Game.Errors);

        kept.EndLobby();
        Assert.Equal("", Ask());
    }

    [Fact]
    public void What_the_lobby_has_heard_outlives_a_power_cut()
    {
        kept.SignInAtLobby();
        var isAnswered = false;
        // The request is posted inside the bracket but doesn't leave yet: Requests is still idle
        // there. It goes out after the bracket has closed, when "paid" belongs to the same piece
        // of saved data.
        using (PlayerPrefsUtils.InOnePiece())
        {
            LobbyClient.PostRaw([], LobbyRoute.At(Groups), () => isAnswered = true, null);
            Assert.True(Requests.IsIdle);
            PlayerPrefsUtils.SetString("paid", "yes");
        }
        kept.Game.RunUntil(() => isAnswered);
        // The game restarts with only the preferences that were forced to disk. Since the lobby
        // had answered by then, "paid" must be among them.
        kept.Kill(World.Current.Preferences.Forced);
        Assert.Equal("yes", PlayerPrefsUtils.GetString("paid"));
    }

    [Theory]
    [InlineData(Trouble.Refuse, 5001, """{"code":5001,"message":"Trouble"}""")]
    [InlineData(Trouble.Code, 3, "Bad Request")]
    [InlineData(Trouble.CutBefore, 0, "")]
    [InlineData(Trouble.CutAfter, 0, "")]
    public void A_request_that_fails_says_why(Trouble trouble, int code, string told)
    {
        kept.SignInAtLobby();
        // The trouble strikes once, so the second Ask shows that the failed request blocks nothing
        // after it.
        kept.Lobby.Switches.Set(Groups, new Switch(trouble, code, Once: true));
        Assert.Equal(told, Ask());
        Assert.Equal("answered", Ask());
    }

    [Fact]
    public void A_late_answer_is_waited_for_and_a_missing_one_can_be_broken_off()
    {
        kept.SignInAtLobby();
        var slow = kept.Lobby.Switches.Set(Groups, new Switch(Trouble.Late));
        var late = AskForGroups().ToTask();
        kept.Game.RunUntil(() => slow.Met.IsCompleted);
        // A long stretch of game time passes with the answer held back, and the request must still
        // be open, neither failed nor given up.
        kept.Game.Run(600);
        Assert.False(late.IsCompleted);
        kept.Lobby.Switches.TakeBack(Groups);
        kept.Game.RunUntil(() => late.IsCompletedSuccessfully);

        var never = kept.Lobby.Switches.Set(Groups, new Switch(Trouble.Never));
        var asked = AskForGroups().ToTask();
        kept.Game.RunUntil(() => never.Met.IsCompleted);
        // No answer will ever come here, so ResetAll has to fail the open request, or its caller
        // would wait on.
        Requests.ResetAll();
        kept.Game.RunUntil(() => asked.IsFaulted);
    }

    [Fact]
    public void Some_routes_are_asked_again_after_1_3_and_5_seconds()
    {
        kept.SignInAtLobby();
        var waited = new List<double>();
        var asked = AskUnknown().ToTask();
        // One round measures one pause: wait until the repeat timer exists, note the clock, then
        // wait until the timer is gone. The loop ends when the request is done and no timer is
        // left.
        while (true)
        {
            kept.Game.RunUntil(() => Waits() || asked.IsCompleted);
            if (!Waits()) break;
            var (start, failed) = (kept.Game.World.Clock.Time, kept.Game.Errors.Count());
            // On a busy machine one frame can send the request, hear that it failed, and begin the next wait.
            kept.Game.RunUntil(() => !Waits() || kept.Game.Errors.Count() > failed);
            waited.Add(Math.Round(kept.Game.World.Clock.Time - start, 1));
        }
        Assert.Equal([1, 3, 5], waited);
        Assert.Equal("Not Found", asked.Exception!.InnerException!.Message);
        // Three times in one run of the game.
        Assert.Throws<LobbyFailure>(() => kept.Await(AskUnknown()));
        // The first request failed four times, once at the start and once after each of the pauses
        // of 1, 3 and 5 seconds. The second finds the three repeats used up and fails once: 4 + 1
        // = 5.
        Assert.Equal(5, kept.Game.Errors.Count());

        // This lobby doesn't know the route.
        static Promise<VoidResponse> AskUnknown() => LobbyClient.Request<VoidResponse>(null, LobbyRoute.At("api/GameService/query"));
        static bool Waits() => TimerUtil.Instance.HasEvent("Net--->api/GameService/query");
    }

    [Fact]
    public void A_clock_that_is_too_far_off_is_set_right()
    {
        kept.SignInAtLobby();
        kept.Lobby.ClockShift = TimeSpan.FromHours(2);
        Assert.Equal("Bad Request", Ask());
        // Two hours are 7,200,000 ms; the bound lies 200 seconds lower to leave room for the time
        // that passes meanwhile. The refused request itself isn't repeated, but the next one
        // carries the corrected time.
        kept.Game.RunUntil(() => TimeHelper.GetServerTimeMs() - TimeHelper.GetLocalTimeMs() > 7_000_000);
        Assert.Equal("answered", Ask());
    }

    [Fact]
    public void Who_signed_in_elsewhere_is_known()
    {
        kept.SignInAtLobby();
        // Code 9 is how the lobby says that the account is in use elsewhere; the request fails,
        // and the game remembers it in isTopped.
        kept.Lobby.Switches.Set(Groups, new Switch(Trouble.Code, 9));
        Ask();
        Assert.True(LoginMgr.Instance.isTopped);
    }

    [Fact]
    public void The_network_is_weak_after_three_failures_until_three_answers()
    {
        kept.SignInAtLobby();
        kept.Lobby.Switches.Set(Groups, new Switch(Trouble.CutBefore));
        // The third failure in a row turns the flag on and the third answer turns it off, so each
        // list changes at its third entry. Assert.Equal runs through the lazy list at once, which
        // is why the requests are made before the switch is taken back.
        Assert.Equal([false, false, true, true], Enumerable.Range(0, 4).Select(_ => IsWeakAfterAsking()));
        kept.Lobby.Switches.TakeBack(Groups);
        Assert.Equal([true, true, false, false], Enumerable.Range(0, 4).Select(_ => IsWeakAfterAsking()));

        bool IsWeakAfterAsking()
        {
            Ask();
            return Requests.isWeakNet;
        }
    }

    [Fact]
    public void An_answer_that_is_something_else_fails_and_leaves_nobody_waiting()
    {
        kept.SignInAtLobby();
        kept.Lobby.Get<Files>().Publish(TableList.Game, 99, "Page", () => (1, "<html>Please log in</html>"));
        var page = GameDefine.GetFileCdnUrl() + "Config/Page/Page_1";
        // The page arrives with a good status but isn't the JSON that was expected. Both ways of
        // asking must end in a failure; if the parse error got lost, Await would never finish.
        Assert.Equal("", Assert.Throws<LobbyFailure>(() => kept.Await(LobbyClient.Request<VoidResponse>(null, page))).Message);
        Assert.Equal("", Assert.Throws<LobbyFailure>(() => kept.Await(LobbyClient.RequestGet(page))).Message);
    }

    [Fact]
    public void A_proxy_is_no_way_to_this_computer()
    {
        var usual = HttpClient.DefaultProxy;
        // Nothing is expected to listen at this proxy, so a sign-in that went through it would
        // fail. DefaultProxy holds for the whole process, so it's put back even when the sign-in
        // throws.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
        try { kept.SignInAtLobby(); }
        finally { HttpClient.DefaultProxy = usual; }
    }

    [Fact]
    public void The_log_holds_no_token_and_no_receipt()
    {
        var account = kept.SignInAtLobby();
        // The quotes inside the token are escaped in JSON, so hiding the value must not stop at
        // the first quote.
        _ = LobbyApi.PostPaid(new() { token = "a \"secret\"", receipt = "a secret", outItemId = "gold" });
        kept.Game.Step(2);
        var lines = kept.Game.Logged.Select(entry => entry.Text).ToList();
        // These two lines prove that the requests were logged at all; otherwise the absence of the
        // secrets would say nothing.
        Assert.Contains(lines, line => line.Contains("gold"));
        Assert.Contains(lines, line => line.Contains(account.userId.ToString()));
        Assert.DoesNotContain(lines, line => line.Contains("secret") || line.Contains(account.token));
    }
}
