using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace Lobby;

/// <summary>The lobby's clock, in milliseconds since 1970.</summary>
sealed class Time(Lobby lobby) : Feature
{
    public override void Serve() => Page("getTime", http => http.Response.WriteAsync(lobby.Now.ToString(CultureInfo.InvariantCulture)));
}
