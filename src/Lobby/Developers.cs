using System.Text.Json;
using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Http;

namespace Lobby;

/// <summary>
/// Moves the clock, sets the switches and announces versions from outside, in development builds only:
/// <c>curl -H "Sec-Word-Sort: dev" -d '{"hours":24}' ADDRESS/dev/clock</c>
/// </summary>
sealed class Developers(Lobby lobby) : Feature
{
    /// <summary>Browsers let no page send a header whose name begins so.</summary>
    const string Key = "Sec-Word-Sort";

    sealed record Shift(double Hours);

    sealed record Trip(string Path = "", Trouble? Trouble = null, int Code = 0, double? Seconds = null, bool Once = false);

    sealed record Release(string Version, int Level);

    sealed record Outside(string Id, string Token);

    sealed record NewTerms;

    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };

    public override void Serve()
    {
        if (!lobby.Settings.Development) return;
        // How far the clock shall be ahead.
        Tool<Shift>("dev/clock", shift => lobby.ClockShift = TimeSpan.FromHours(shift.Hours));
        // Without a trouble the switch is taken back, without a path all are.
        Tool<Trip>("dev/switch", trip =>
        {
            if (trip.Path == "") lobby.Switches.TakeAllBack();
            else if (trip.Trouble is not { } trouble) lobby.Switches.TakeBack(trip.Path);
            else lobby.Switches.Set(trip.Path, new Switch(trouble, trip.Code, trip.Seconds is { } wait ? TimeSpan.FromSeconds(wait) : null, trip.Once));
        });
        // How much it matters: 1 to 3.
        Tool<Release>("dev/version", release => lobby.Get<Support>().Announce(release.Version, release.Level));
        // An outside account that is taken from now on.
        Tool<Outside>("dev/account", account => lobby.Get<Accounts>().Announce(ThirdType.FACEBOOK, account.Id, account.Token));
        // Everybody has to accept them.
        Tool<NewTerms>("dev/terms", _ => lobby.Get<Accounts>().ChangeTerms());
    }

    void Tool<T>(string path, Action<T> use) => Page(path, async http => http.Response.StatusCode = await Use(http.Request, use));

    static async Task<int> Use<T>(HttpRequest request, Action<T> use)
    {
        if (!request.Headers.ContainsKey(Key)) return StatusCodes.Status403Forbidden;
        try
        {
            if (JsonSerializer.Deserialize<T>(await Gateway.Read(request), json) is not { } wish) return StatusCodes.Status400BadRequest;
            use(wish);
            return StatusCodes.Status204NoContent;
        }
        catch (JsonException) { return StatusCodes.Status400BadRequest; }
    }
}
