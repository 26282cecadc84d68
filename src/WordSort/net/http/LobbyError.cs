using System.Text.Json;

namespace WordSort;

/// <summary>Why the lobby has refused a request.</summary>
public sealed record LobbyError(int Code, string Message)
{
    /// <param name="failure">of a request</param>
    /// <returns>null when something else went wrong, such as the line</returns>
    public static LobbyError? Of(Exception failure)
    {
        if (!failure.Message.StartsWith('{')) return null;
        try
        {
            var told = new JsonReader(failure.Message);
            return told.HasKey("code") ? new(told.ReadInt("code"), told.HasKey("message") ? told.ReadString("message") : "") : null;
        }
        catch (JsonException) { return null; }
    }
}
