using System.Buffers.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Messages;

/// <summary>When and by which version a request was made; repeats the nonce. Sent as Base64 of its JSON.</summary>
public sealed record XBaggage(long timeSpan, string nonce, string version)
{
    public string ToHeader() => Convert.ToBase64String(JsonSerializer.SerializeToUtf8Bytes(this, BaggageJson.Default.XBaggage));

    /// <returns>null when the text is none</returns>
    public static XBaggage? FromHeader(string text)
    {
        if (!Base64.IsValid(text)) return null;
        try { return JsonSerializer.Deserialize(Convert.FromBase64String(text), BaggageJson.Default.XBaggage); }
        catch (JsonException) { return null; }
    }
}

/// <summary>Written when the game is built: the first request waits for no reflection.</summary>
[JsonSerializable(typeof(XBaggage))]
sealed partial class BaggageJson : JsonSerializerContext;
