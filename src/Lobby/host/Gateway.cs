/*
 * Takes each HTTP request from its path to its answer. The constructor gathers the routes and
 * pages of the features; Answer strips the key from the path, finds one of them and applies a
 * Switch if one is set for that path. A page writes its own response. A route's message is read,
 * checked against its headers, deciphered, and then worked on under the lobby's Turn in one
 * transaction, where Replays gives a repeated request its earlier reply. Write sends the outcome.
 */
using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Messages;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Lobby;

/// <summary>Lets in what the game has sent and signed, and writes the answers.</summary>
sealed class Gateway
{
    /// <summary>Bytes of a body: a message of 256 KB, enciphered and in Base64. What the game sends is far below.</summary>
    public const int LongestMessage = ((256 << 10) + 16) / 3 * 4 + 4;

    /// <summary>Whoever sends more is cut off at once.</summary>
    public const int LongestBody = 8 << 20;

    /// <summary>How far a sender's clock may be off.</summary>
    static readonly long otherTime = (long)TimeSpan.FromMinutes(5).TotalMilliseconds;

    readonly Lobby lobby;
    readonly Replays replays;
    /// <summary>
    /// Filled in the constructor and only read afterwards, so requests can look into it without a
    /// lock.
    /// </summary>
    readonly Dictionary<string, Route> routes = [];
    readonly Dictionary<string, (Func<HttpContext, Task> Answer, bool IsForBrowsers)> pages = [];

    /// <summary>
    /// The features must have run Serve before, as the constructor of Lobby sees to. Two features
    /// that name the same path make Add throw, and the lobby doesn't start.
    /// </summary>
    public Gateway(Lobby lobby)
    {
        this.lobby = lobby;
        replays = new Replays(lobby);
        foreach (var feature in lobby.Features)
        {
            foreach (var route in feature.Routes) routes.Add("/" + route.Path, route);
            foreach (var (path, page) in feature.Pages) pages.Add("/" + path, page);
        }
    }

    public async Task Answer(HttpContext http)
    {
        // Has to come before the path is read, because it moves the key out of it.
        var hasKey = TakeKey(http.Request);
        var path = http.Request.Path.Value!;
        // Without the key no route is looked up, and only a page for browsers can still be found.
        // Everything else gets the same 404 as an unknown path.
        var route = hasKey ? routes.GetValueOrDefault(path) : null;
        var page = route == null ? FindPage(path, hasKey) : null;
        if (route == null && page == null)
        {
            if (lobby.Settings.Development) lobby.Settings.Log($"{path}: nobody answers this yet");
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        var trouble = lobby.Switches.Take(path[1..]);
        try
        {
            if (trouble?.Trouble == Trouble.CutBefore) http.Abort();
            else if (page != null) await Show(http, page, trouble);
            else await Answer(http, route!, trouble);
        }
        catch (BadHttpRequestException wrong)
        {
            // Once the response has started its status is already on the way, and setting it would
            // throw.
            if (!http.Response.HasStarted) http.Response.StatusCode = wrong.StatusCode;
        }
        catch (Exception) when (http.RequestAborted.IsCancellationRequested || lobby.Closing.IsCancellationRequested) { }
        catch (Exception failure)
        {
            lobby.Settings.Log($"{path}: {failure}");
            if (!http.Response.HasStarted) http.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    async Task Show(HttpContext http, Func<HttpContext, Task> page, Switch? trouble)
    {
        // A page has no message to refuse with, so both kinds of trouble come out as a bare
        // status.
        if (trouble?.Trouble is Trouble.Refuse or Trouble.Code) http.Response.StatusCode = trouble.Code;
        else if (await Wait(http, trouble)) await page(http);
    }

    async Task Answer(HttpContext http, Route route, Switch? trouble)
    {
        var started = Stopwatch.GetTimestamp();
        // Read even when trouble replaces the answer, so a body that is too long gets its 413 in
        // any case.
        var body = await Read(http.Request);
        // Refuse, Code and Empty answer without checks or work. The others, such as Late and
        // CutAfter, do the whole work first: it is stored even if the sender never hears of it.
        var reply = trouble?.Trouble switch
        {
            Trouble.Refuse => new Reply(route.Refuse(trouble.Code, nameof(Trouble))),
            Trouble.Code => Reply.Failed(trouble.Code, nameof(Trouble)),
            Trouble.Empty => new Reply(route.Agree()),
            _ => Answer(http.Request, route, body),
        };
        // The time is taken after the wait, so an artificial delay counts in the latency that is
        // reported.
        if (await Wait(http, trouble)) await Write(http, reply, Stopwatch.GetElapsedTime(started));
    }

    /// <returns>whether there shall be an answer</returns>
    async Task<bool> Wait(HttpContext http, Switch? trouble)
    {
        // Late with a delay ends when the time is up or the switch is taken back, whichever is
        // first; without a delay only the latter ends it. Never waits in the same way and then
        // cuts the line. If the sender leaves, WaitAsync throws, and the outer Answer swallows
        // that.
        switch (trouble?.Trouble)
        {
            case Trouble.Late when trouble.Delay is { } delay:
                await Task.WhenAny(Task.Delay(delay, lobby.Settings.Clock, http.RequestAborted), trouble.TakenBack);
                return true;
            case Trouble.Late:
                await trouble.TakenBack.WaitAsync(http.RequestAborted);
                return true;
            case Trouble.Never:
                await trouble.TakenBack.WaitAsync(http.RequestAborted);
                goto case Trouble.CutAfter;
            case Trouble.CutAfter:
                http.Abort();
                return false;
            default: return true;
        }
    }

    // --- The checks

    Reply Answer(HttpRequest request, Route route, byte[] sent)
    {
        if (!HttpMethods.IsPost(request.Method)) return Reply.Failed(Reply.Refused, "method", StatusCodes.Status405MethodNotAllowed);
        var (nonce, fingerprint) = (Header(request, LobbyHeaders.Nonce), Header(request, LobbyHeaders.Fingerprint));
        var baggage = XBaggage.FromHeader(Header(request, LobbyHeaders.Baggage));
        // The nonce and the time are each sent twice, in a header and in the baggage, and must
        // agree. An empty nonce is ruled out first, so missing baggage fails the comparison too
        // and is not null below.
        if (Header(request, LobbyHeaders.AppId) != LobbyHeaders.WordGame || nonce == "" || baggage?.nonce != nonce
            || Header(request, LobbyHeaders.Timestamp) != baggage.timeSpan.ToString(CultureInfo.InvariantCulture))
            return Reply.Failed(Reply.Refused, "headers");
        // Off in either direction: 300000 ms is still accepted, 300001 is not. The lobby's time
        // includes ClockShift.
        if (Math.Abs(lobby.Now - baggage.timeSpan) > otherTime) return Reply.Failed(ResultCode.WrongTime, "time");

        var secrets = LobbySecrets.Current;
        if (route.IsTracking && Header(request, secrets.TrackingHeader) != secrets.TrackingHeaderValue) return Reply.Failed(Reply.Refused, "headers");
        byte[] body;
        string cipherText;
        try
        {
            // Deciphering needs nothing that is shared, so it is done before the lock and holds up
            // nobody.
            body = route.IsTracking ? RequestCipher.DecryptForTracking(sent) : RequestCipher.Decrypt(Encoding.ASCII.GetString(sent), nonce, lobby.Settings.Salt);
            // The fingerprint is always that of the usual cipher.
            cipherText = route.IsTracking ? RequestCipher.Encrypt(body, nonce, lobby.Settings.Salt) : Encoding.ASCII.GetString(sent);
        }
        catch (Exception other) when (other is CryptographicException or FormatException) { return Reply.Failed(Reply.Refused, "body"); }

        // Alone takes the same lock, which its holder may enter again. It is held here as well so
        // that no other request comes between the end of the transaction and Remember.
        lock (lobby.Turn)
        {
            Reply reply;
            try { reply = lobby.Alone(Work); }
            catch (Refusal refusal) { reply = new Reply(route.Refuse(refusal.Code, refusal.Message)); }
            catch (InvalidDataException) { return Reply.Failed(Reply.Refused, "message"); }
            // Reached only after the transaction has ended. A Refusal has undone it, including
            // what Replays stored there, but its reply bears the code Success and is remembered
            // here. Failed checks have other codes and are not.
            if (reply.Code == ResultCode.Success) replays.Remember(nonce, fingerprint, reply);
            return reply;
        }

        Reply Work()
        {
            // Stays null on an open route, whose answer ignores it.
            Account? player = null;
            if (!route.Open)
            {
                var (found, replaced) = lobby.Get<Accounts>().Find(Header(request, LobbyHeaders.Token));
                if (replaced) return Reply.Failed(ResultCode.SignedInElsewhere, "token", StatusCodes.Status401Unauthorized);
                if (found == null) return Reply.Failed(Reply.Refused, "token", StatusCodes.Status401Unauthorized);
                // Built from the raw target because TakeKey has changed the path: the sender's
                // fingerprint covers the address as it was sent, with key and query.
                var address = $"{request.Scheme}://{request.Host.Value}{request.HttpContext.Features.Get<IHttpRequestFeature>()!.RawTarget}";
                if (fingerprint != RequestCipher.Fingerprint(found.Id, address, cipherText)) return Reply.Failed(Reply.Refused, "fingerprint");
                player = found;
            }
            // Comes after the token and the fingerprint, so that an earlier reply is given only to
            // a sender who passes them. The route doesn't run again: a repeated request to empty a
            // letter gets its first reply instead of a refusal.
            if (replays.Find(nonce, fingerprint) is { } before) return before;
            var reply = new Reply(route.Answer(player, body));
            // Inside the transaction, so the reply is kept together with the changes it reports,
            // or neither is.
            replays.Store(nonce, fingerprint, reply);
            return reply;
        }
    }

    /// <summary>From here on the path is what follows the key.</summary>
    /// <returns>whether it is the lobby's</returns>
    bool TakeKey(HttpRequest request)
    {
        if (lobby.Settings.Key == "") return true;
        // Cut into three parts at most: "/k/files/a" gives an empty one, "k" and "files/a", and
        // the path becomes "/files/a". A path without a second slash has too few parts and is
        // turned down. The comparison takes as long for a nearly right key of the same length as
        // for a wrong one.
        if (request.Path.Value!.Split('/', 3) is not ["", var first, var rest]
            || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(first), Encoding.UTF8.GetBytes(lobby.Settings.Key))) return false;
        (request.PathBase, request.Path) = ("/" + first, "/" + rest);
        return true;
    }

    /// <summary>
    /// A header that is missing or sent more than once counts as empty.
    /// </summary>
    static string Header(HttpRequest request, string name) => request.Headers[name] is [{ } only] ? only : "";

    // --- Reading and writing

    /// <summary>The page itself, or the innermost folder that one answers for.</summary>
    Func<HttpContext, Task>? FindPage(string path, bool hasKey)
    {
        // Goes from the whole path up, folder by folder: "/files/a/b", "/files/a/", "/files/".
        // Going on from end - 2 skips the slash that ends the current folder. The first match
        // decides: if it needs the key and there is none, no outer folder is tried.
        for (var end = path.Length; end > 1; end = path.LastIndexOf('/', end - 2) + 1)
            if (pages.TryGetValue(path[..end], out var page)) return hasKey || page.IsForBrowsers ? page.Answer : null;
        return null;
    }

    /// <exception cref="BadHttpRequestException">It is longer. The sender gets its status.</exception>
    public static async Task<byte[]> Read(HttpRequest request, int longest = LongestMessage)
    {
        // The server takes it to its end, so that the sender hears the answer in place of a broken line.
        if (request.ContentLength > longest) throw new BadHttpRequestException("The body is too long", StatusCodes.Status413PayloadTooLarge);
        // With a known length the buffer is made once, and a body that ends early throws instead
        // of being taken as whole.
        if (request.ContentLength is { } length)
        {
            var body = new byte[length];
            await request.Body.ReadExactlyAsync(body, request.HttpContext.RequestAborted);
            return body;
        }
        // Without a length the server has to count, and throws during the copying when the limit
        // is passed. The limit can only be set before reading begins.
        request.HttpContext.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = longest;
        var parts = new MemoryStream();
        await request.Body.CopyToAsync(parts, request.HttpContext.RequestAborted);
        return parts.ToArray();
    }

    /// <summary>
    /// Status and headers must be complete before the first byte of the body, as they are sent
    /// along with it.
    /// </summary>
    static async Task Write(HttpContext http, Reply reply, TimeSpan latency)
    {
        var response = http.Response;
        response.StatusCode = reply.Status;
        response.ContentType = LobbyHeaders.ContentType;
        response.ContentLength = reply.Body.Length;
        response.Headers[LobbyHeaders.ResultCode] = reply.Code.ToString(CultureInfo.InvariantCulture);
        response.Headers[LobbyHeaders.Latency] = ((long)latency.TotalMicroseconds).ToString(CultureInfo.InvariantCulture);
        response.Headers[LobbyHeaders.TraceId] = http.TraceIdentifier;
        if (reply.Reason != "") response.Headers[LobbyHeaders.ErrorReason] = reply.Reason;
        await response.Body.WriteAsync(reply.Body, http.RequestAborted);
    }
}

/// <param name="Code">one of <see cref="ResultCode"/></param>
/// <param name="Reason">for people at work on the game</param>
sealed record Reply(byte[] Body, int Code = ResultCode.Success, string Reason = "", int Status = StatusCodes.Status200OK)
{
    /// <summary>The result code of what is no proper request.</summary>
    public const int Refused = 1;

    /// <summary>
    /// Has no body: the sender learns what went wrong from the status and the headers that Write
    /// sets.
    /// </summary>
    public static Reply Failed(int code, string reason, int status = StatusCodes.Status400BadRequest) => new([], code, reason, status);
}
