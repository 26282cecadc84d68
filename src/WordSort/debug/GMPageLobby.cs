/*
 * Controls a development lobby over HTTP. Every row ends in Use, which starts Post without
 * waiting; Post sends the wish as JSON to a route under "dev/", shows the outcome, and then runs
 * the follow-up that brings the game in line with the lobby. The choices of trouble and frequency
 * send nothing themselves: they only set two fields, which Break reads when a route is broken.
 */
using System.Text.Json;
using Engine;
using Messages;

namespace WordSort;

/// <summary>Moves the clock of the local lobby, lets its routes fail, and has it announce versions.</summary>
sealed class GMPageLobby : IGMPage
{
    /// <summary>
    /// Words are for the tester, Kind goes to the lobby. Code and Seconds are sent for every kind,
    /// as 0 and null where they mean nothing.
    /// </summary>
    sealed record Trouble(string Words, string Kind, int Code = 0, double? Seconds = null);

    /// <summary>
    /// The row "What goes wrong" hands back an index into this array, so labels and entries share
    /// one order. The first entry is also the starting value of the field below.
    /// </summary>
    static readonly Trouble[] troubles =
    [
        new("the line breaks after the work", "CutAfter"),
        new("the line breaks before the work", "CutBefore"),
        new("the answer comes 10 s late", "Late", Seconds: 10),
        new("no answer ever comes", "Never"),
        new("it is refused", "Refuse"),
        new("the answer is empty", "Empty"),
        new("the account has signed in elsewhere", "Code", Code: ResultCode.SignedInElsewhere),
    ];

    /// <summary>What testers like to break.</summary>
    static readonly (string Words, string Path)[] routes =
    [
        ("Purchase", "api/WordStoreService/postPaid"),
        ("What is left in the shop", "api/WordStoreService/GetPurchaseState"),
        ("Sign-in", "api/WordUserService/loginByDevice"),
        ("Time", "getTime"),
        ("Upload of the level", "api/WordGameService/UploadGameLevel"),
        ("Upload of the daily level", "api/WordGameService/UploadDailyLevel"),
        ("Upload of the props", "api/WordAssetsService/UploadPropAssets"),
        ("World ranking", "api/WordRankService/UserLevelRank"),
        ("Season", "api/WordWinningService/WinSteakRankPage"),
        ("Design contest", "api/WordDesignerService/UserDesigner"),
        ("Piggy bank", "api/WordCoinBankService/UserGoldBank"),
        ("Profile", "api/WordUserService/ProfileQuery"),
        ("Change of name", "api/WordUserService/UpdateNickName"),
    ];

    /// <summary>
    /// Has to stay above the version of the build, or the announcements are of nothing new.
    /// </summary>
    const string Newer = "9.0.0.0";

    /// <summary>
    /// These two must match the first entries of their Choice rows, which start at index 0 without
    /// calling back. They last as long as the page, and each opening of the tools makes a new page.
    /// </summary>
    Trouble trouble = troubles[0];
    bool once = true;

    public string PageName => "Lobby";

    public IEnumerable<GMUIStyle> BuildStyles() =>
    [
        GMUIStyle.Button("Tomorrow: its clock goes a day further", () => MoveClock(HoursAhead + 24)),
        GMUIStyle.Button("An hour later", () => MoveClock(HoursAhead + 1)),
        GMUIStyle.Button("A week later", () => MoveClock(HoursAhead + 7 * 24)),
        GMUIStyle.Button("Back to now", () => MoveClock(0)),
        GMUIStyle.Choice("What goes wrong", [.. troubles.Select(each => each.Words)], chosen => trouble = troubles[chosen]),
        GMUIStyle.Choice("How often", ["with the next request", "until all works again"], chosen => once = chosen == 0),
        .. routes.Select(route => GMUIStyle.Button(route.Words, "break", () => Break(route.Words, route.Path))),
        GMUIStyle.Input("Another route", path => Break(path, path.Trim() is { Length: > 0 } named ? named : throw new FormatException("Please enter a route")), tip: "api/..."),
        GMUIStyle.Button("All works again", () => Use("switch", new { path = "" }, "All works again")),
        GMUIStyle.Button("Announce a newer version, told once a day", () => Announce(Newer, 1)),
        GMUIStyle.Button("Announce a newer version, told each time", () => Announce(Newer, 2)),
        GMUIStyle.Button("Announce a newer version that is a must", () => Announce(Newer, 3)),
        GMUIStyle.Button("This version is the newest", () => Announce(GameDefine.InsideVersion, 1)),
        GMUIStyle.Button("Sign in with a test account", SignIn),
        GMUIStyle.Button("New terms", AnnounceTerms),
    ];

    /// <summary>
    /// Reads the fields at the time of the press, so a later choice doesn't alter what was already
    /// sent. With "the answer comes 10 s late" and the first frequency, the lobby gets trouble
    /// "Late", code 0, seconds 10 and once true.
    /// </summary>
    void Break(string words, string path) => Use("switch",
        new { path, trouble = trouble.Kind, code = trouble.Code, seconds = trouble.Seconds, once }, $"{words}: {trouble.Words}");

    // --- The clock

    /// <summary>Of this computer's time, to the minute.</summary>
    static double HoursAhead => Math.Round((TimeHelper.GetServerTimeMs() - TimeHelper.GetLocalTimeMs()) / 60_000.0) / 60;

    /// <summary>
    /// Takes the whole distance from this computer's time, not a step. That is why the rows add to
    /// HoursAhead: at 24 hours ahead, "An hour later" sends 25, and "Back to now" sends 0.
    /// </summary>
    static void MoveClock(double hours) => Use("clock", new { hours }, null, async () =>
    {
        // Without this the game would keep its old server time, and the next press would reckon
        // from a stale HoursAhead.
        await LoginMgr.Instance.SyncServerTime();
        GMUI.Tell($"The lobby's time: {TimeHelper.GetServerDateTime():yyyy-MM-dd HH:mm}");
    });

    /// <summary>
    /// Level is how insistent the news is: 1 is told once a day, 2 each time, 3 is a must. The game
    /// asks for the version settings again at once, after the tools have made room.
    /// </summary>
    static void Announce(string version, int level) => Use("version", new { version, level }, $"Announced: {version}", () =>
    {
        GMUI.Close();
        SupportMgr.Instance.ReqVersionConfig();
        return Task.CompletedTask;
    });

    // --- Accounts

    /// <summary>From now on the account's window can sign in and out, and delete what is bound.</summary>
    static void SignIn()
    {
        var account = new OutsideIdentity("test account", "test");
        Use("account", new { id = account.Id, token = account.Token }, null, () =>
        {
            // Replaced only after the lobby has accepted the account, so a failed request leaves
            // the dialog as it was. From here on it answers at once with the test account.
            FaceBookUtils.Instance.Dialog = () => Task.FromResult<OutsideIdentity?>(account);
            GMUI.Close();
            UIManager.Instance.ShowUIForms(UIDataDefine.AccountLoginUI);
            return Task.CompletedTask;
        });
    }

    /// <summary>The game learns of them when it signs in, and asks before the lobby opens.</summary>
    static void AnnounceTerms() => Use("terms", new { }, null, async () =>
    {
        GMUI.Close();
        // Awaited, because the loading scene has to start with what this sign-in brought.
        await LoginMgr.Instance.DoLogin();
        SceneLoadManager.Instance.LoadSceneSync(SceneType.Loading);
    });

    // --- The lobby's tools

    static void Use(string tool, object wish, string? done, Func<Task>? next = null) => Post(tool, wish, done, next).Forget($"the lobby's {tool}");

    /// <summary>
    /// Three steps in order: send, tell, follow up. A failure to send ends it after a toast, so the
    /// follow-up can count on the lobby having done its part.
    /// </summary>
    static async Task Post(string tool, object wish, string? done, Func<Task>? next)
    {
        try
        {
            using var http = World.Current.Device.Network.OpenHttp(TimeSpan.FromSeconds(5), largest: 1024);
            using var request = new HttpRequestMessage(HttpMethod.Post, LobbyRoute.At("dev/" + tool)) { Content = new StringContent(JsonSerializer.Serialize(wish)) };
            request.Headers.Add("Sec-Word-Sort", "dev");
            using var reply = await http.SendAsync(request);
            // Turns an error status into an HttpRequestException, so a lobby without these tools
            // is reported just like one that can't be reached. A timeout arrives as
            // TaskCanceledException.
            reply.EnsureSuccessStatusCode();
        }
        catch (Exception failure) when (failure is HttpRequestException or TaskCanceledException)
        {
            GMUI.Tell($"This lobby can't do that: {failure.Message}");
            return;
        }
        if (done != null) GMUI.Tell(done);
        // Outside the try on purpose: a failure of the follow-up isn't the lobby's refusal, and
        // goes to Forget instead.
        if (next != null) await next();
    }
}
