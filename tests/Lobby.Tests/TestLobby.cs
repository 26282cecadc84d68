/*
 * Gives the tests a lobby to talk to and a client to talk with. TestLobby runs a LobbyHost on a
 * temporary folder that outlives restarts and goes when the test ends; TestClock is the time that
 * the host sees. Game plays one device: it signs in, keeps the account from the reply, and
 * encrypts and labels each request with it. It asks TestLobby for the address and the time at each
 * request, so the same Game goes on working after a restart.
 */
using System.Globalization;
using Messages;
using ProtoBuf;
using wordmsg.user;

namespace Lobby.Tests;

/// <summary>The real lobby in an empty folder, and a clock that a test moves.</summary>
sealed class TestLobby : IAsyncDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lobby").FullName;

    public TestClock Clock { get; } = new();
    public List<string> Logged { get; } = [];
    /// <summary>
    /// Null until Open has run, so a TestLobby is to be had from Start and not from the
    /// constructor.
    /// </summary>
    public LobbyHost Host { get; private set; } = null!;
    /// <summary>
    /// Belongs to the present host: after a restart this is another object, so tests read it anew
    /// instead of keeping it.
    /// </summary>
    public Lobby Lobby => Host.Lobby;
    public string StorePath => Path.Combine(folder, "lobby.db");

    public bool IsDevelopment { get; private init; } = true;

    /// <summary>From the next start on.</summary>
    public string Key { get; set; } = "";

    public static async Task<TestLobby> Start(bool isDevelopment = true)
    {
        var test = new TestLobby { IsDevelopment = isDevelopment };
        await test.Open();
        return test;
    }

    /// <summary>
    /// Doesn't stop a host that still runs. The caller disposes it first, as Restart does, because
    /// two lobbies can't share the folder.
    /// </summary>
    public async Task Open() => Host = await LobbyHost.Start(LobbyHost.Listen(), new LobbySettings(folder)
    {
        Key = Key,
        Clock = Clock,
        Region = "DE",
        Development = IsDevelopment,
        Log = Logged.Add,
    });

    public async Task Restart(Action? between = null)
    {
        await Host.DisposeAsync();
        // Runs while no lobby has the files open, so a test may read, change or delete them here.
        between?.Invoke();
        await Open();
    }

    public async ValueTask DisposeAsync()
    {
        // The host goes first, as it holds files in the folder that is deleted next.
        await Host.DisposeAsync();
        Directory.Delete(folder, true);
    }
}

sealed class TestClock : TimeProvider
{
    /// <summary>
    /// Stands still until a test sets it, so times can be compared exactly.
    /// </summary>
    public DateTimeOffset Now { get; set; } = DateTimeOffset.FromUnixTimeMilliseconds(1790000000000);
    public override DateTimeOffset GetUtcNow() => Now;
}

/// <summary>A game, as far as the lobby sees it.</summary>
sealed class Game(TestLobby test, string device = "a device") : IDisposable
{
    readonly HttpClient http = new();
    int requests;

    public LoginInfo Account { get; private set; } = new();

    /// <summary>When it was first started.</summary>
    public long Since { get; init; } = 1780000000000;

    /// <summary>
    /// Follows from device and Since alone, so a device proves itself with the same seed at each
    /// sign-in.
    /// </summary>
    long Seed => DeviceSeed.Compute(device, Since);

    public DeviceLoginReq Proof => new() { deviceId = device, regTime = Since, seed = Seed };

    public Task<LoginReply> SignIn() => SignIn("loginByDevice", Proof);

    public Task<LoginReply> SignInOutside(string id, string token) =>
        SignIn("loginByFacebook", new FacebookLoginReq { deviceId = device, regTime = Since, seed = Seed, facebookId = id, token = token });

    /// <summary>Goes on with an account that somebody has signed in to.</summary>
    /// <param name="way">"login" or "active"</param>
    public Task<LoginReply> Return(LoginInfo account, string way = "login") =>
        SignIn(way, new LoginReq { deviceId = account.deviceId, regTime = account.regTime, seed = account.seed, realDeviceId = device, loginType = 3 });

    async Task<LoginReply> SignIn<TRequest>(string way, TRequest asked) where TRequest : class, IExtensible
    {
        var reply = await Ask<TRequest, LoginReply>("api/WordUserService/" + way, asked);
        // A reply without a result, such as a refusal, leaves the account as it was.
        Account = reply.result ?? Account;
        return reply;
    }

    /// <exception cref="HttpRequestException">The lobby doesn't take the request.</exception>
    public async Task<TReply> Ask<TRequest, TReply>(string route, TRequest asked)
        where TRequest : class, IExtensible where TReply : class, IExtensible, new()
    {
        using var reply = await Send(Request(route, MessageBytes.Write(asked)));
        // Throws if the header is missing or there twice: the lobby must state one result code.
        var code = reply.Headers.GetValues(LobbyHeaders.ResultCode).Single();
        // Only the code in the header throws. An error inside the message comes back to the
        // caller, who has to look at it.
        if (code != "0") throw new HttpRequestException(code, null, reply.StatusCode);
        return MessageBytes.Read<TReply>(await reply.Content.ReadAsByteArrayAsync());
    }

    public Task<HttpResponseMessage> Send(HttpRequestMessage request) => http.SendAsync(request);

    public HttpRequestMessage Request(string route, byte[] body)
    {
        // The counter makes each nonce of this game a new one: the same eight hex digits of the
        // device's hash, followed by 1, 2, 3 and so on.
        var nonce = $"{device.GetHashCode():x8}{++requests}";
        // The lobby's time and not the computer's, so a request still fits after a test has moved
        // the clock.
        var time = test.Lobby.Now;
        // The nonce takes part in the encryption, so the headers below must carry this very one.
        var cipher = RequestCipher.Encrypt(body, nonce, LobbySecrets.Current.ReleaseRequestSalt);
        var request = new HttpRequestMessage(HttpMethod.Post, test.Host.Address + route) { Content = new StringContent(cipher) };
        request.Headers.Add(LobbyHeaders.Nonce, nonce);
        request.Headers.Add(LobbyHeaders.Baggage, new XBaggage(time, nonce, "1.0.0.0").ToHeader());
        request.Headers.Add(LobbyHeaders.Timestamp, time.ToString(CultureInfo.InvariantCulture));
        request.Headers.Add(LobbyHeaders.AppId, LobbyHeaders.WordGame);
        request.Headers.Add(LobbyHeaders.Fingerprint, RequestCipher.Fingerprint(Account.userId, request.RequestUri!.ToString(), cipher));
        // Before the first sign-in there is no token, and the header is left out instead of sent
        // empty.
        if (Account.token != "") request.Headers.Add(LobbyHeaders.Token, Account.token);
        return request;
    }

    public void Dispose() => http.Dispose();
}
