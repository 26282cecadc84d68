/*
 * Tests the switches that make a route misbehave on purpose. A switch is set for a path, either
 * through Lobby.Switches or through the dev/switch page, and stays until it is taken back or, with
 * Once, until one request has met it. The tests look at both sides: what the client gets, and
 * whether the lobby did the work. The dev pages must answer only in development and only to
 * requests with the right header.
 */
using System.Net;
using System.Text;

namespace Lobby.Tests;

public sealed class SwitchTests
{
    const string Route = "api/ActivityGroupService/query";

    [Fact]
    public async Task Each_switch_does_what_it_says_and_is_taken_back()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        var switches = test.Lobby.Switches;

        // A refusal is a proper reply with an error in it, so Ask returns it instead of throwing.
        // Once lets the next request through.
        switches.Set(Route, new Switch(Trouble.Refuse, 5001, Once: true));
        var refused = await Ask();
        Assert.Equal((false, 5001), (refused.success, refused.error!.code));
        Assert.True((await Ask()).success);

        switches.Set(Route, new Switch(Trouble.Code, 10));
        // Ask puts the lobby's result code into the exception's message. The second try shows that
        // a switch without Once stays.
        Assert.Equal("10", (await Assert.ThrowsAsync<HttpRequestException>(Ask)).Message);
        Assert.Equal("10", (await Assert.ThrowsAsync<HttpRequestException>(Ask)).Message);

        foreach (var cut in new[] { Trouble.CutBefore, Trouble.CutAfter })
        {
            switches.Set(Route, new Switch(cut));
            await Assert.ThrowsAsync<HttpRequestException>(Ask);
        }

        var late = switches.Set(Route, new Switch(Trouble.Late));
        var answer = Ask();
        // Only when the request has met the switch does an unfinished answer prove that it is
        // being held.
        await late.Met;
        Assert.False(answer.IsCompleted);
        switches.TakeBack(Route);
        // Taking back a Late switch lets the held request go on to a normal answer.
        Assert.True((await answer).success);

        var never = switches.Set(Route, new Switch(Trouble.Never, Once: true));
        answer = Ask();
        await never.Met;
        // Once has used up the switch, so a second request passes while the first still hangs.
        Assert.True((await Ask()).success);
        Assert.False(answer.IsCompleted);
        switches.TakeBack(Route);
        // Unlike Late, a request held by Never gets no answer when the switch is taken back; it
        // fails.
        await Assert.ThrowsAsync<HttpRequestException>(() => answer);

        Task<ActivityGroupResponse> Ask() => game.Ask<VoidRequest, ActivityGroupResponse>(Route, new());
    }

    [Fact]
    public async Task The_work_is_done_only_when_the_line_breaks_after_it()
    {
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        // CutAfter has to come last: it leaves an account for the device behind, and the other two
        // expect none.
        foreach (var (trouble, done) in new[] { (Trouble.CutBefore, false), (Trouble.Refuse, false), (Trouble.CutAfter, true) })
        {
            test.Lobby.Switches.Set("api/WordUserService/loginByDevice", new Switch(trouble));
            // The cuts throw and the refusal doesn't, so the exception is caught and left aside;
            // what counts is the state afterwards.
            await Record.ExceptionAsync(game.SignIn);
            // The client has no token in any of the three cases, so it can't tell by itself
            // whether the work was done.
            Assert.Equal("", game.Account.token);
            Assert.Equal(done, test.Lobby.Alone(() => test.Lobby.Get<Accounts>().Of("a device")) != null);
        }
    }

    [Fact]
    public async Task Developers_set_them_from_outside_and_pages_in_a_browser_cannot()
    {
        await using var test = await TestLobby.Start();
        using var http = new HttpClient { BaseAddress = new(test.Host.Address) };
        Assert.Equal(HttpStatusCode.Forbidden, (await Post("dev/clock", """{"hours":24}""")).StatusCode);
        // Browsers let no script set a header that begins with "Sec-", so a page can't send this
        // one, while a developer's tool can.
        http.DefaultRequestHeaders.Add("Sec-Word-Sort", "dev");
        Assert.Equal(HttpStatusCode.NoContent, (await Post("dev/clock", """{"hours":24}""")).StatusCode);
        // The lobby adds the 24 hours to the clock it was given; the test's own clock stands where
        // it was.
        Assert.Equal(test.Clock.Now.AddDays(1).ToUnixTimeMilliseconds(), long.Parse(await http.GetStringAsync("getTime")));

        Assert.Equal(HttpStatusCode.NoContent, (await Post("dev/switch", """{"path":"getTime","trouble":"code","code":503}""")).StatusCode);
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await http.GetAsync("getTime")).StatusCode);
        // A path without a trouble takes back that path's switch.
        Assert.Equal(HttpStatusCode.NoContent, (await Post("dev/switch", """{"path":"getTime"}""")).StatusCode);
        Assert.Equal(HttpStatusCode.OK, (await http.GetAsync("getTime")).StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, (await Post("dev/switch", "nonsense")).StatusCode);
        Assert.Equal(HttpStatusCode.NoContent, (await Post("dev/switch", """{"path":"getTime","trouble":"code","code":503}""")).StatusCode);
        // An empty object names no path and still clears the switch, which was set again just
        // before for this purpose.
        Assert.Equal(HttpStatusCode.NoContent, (await Post("dev/switch", "{}")).StatusCode);
        Assert.Equal(HttpStatusCode.OK, (await http.GetAsync("getTime")).StatusCode);

        Task<HttpResponseMessage> Post(string path, string text) => http.PostAsync(path, new StringContent(text, Encoding.UTF8));
    }

    [Theory]
    [InlineData("dev/clock")]
    [InlineData("dev/switch")]
    public async Task The_lobby_of_a_player_has_no_such_pages(string path)
    {
        await using var test = await TestLobby.Start(isDevelopment: false);
        using var http = new HttpClient { BaseAddress = new(test.Host.Address) };
        http.DefaultRequestHeaders.Add("Sec-Word-Sort", "dev");
        // The body has fields for both pages and the header is right, so the 404 can only mean
        // that the page isn't there.
        Assert.Equal(HttpStatusCode.NotFound, (await http.PostAsync(path, new StringContent("""{"hours":24,"path":"getTime"}"""))).StatusCode);
    }
}
