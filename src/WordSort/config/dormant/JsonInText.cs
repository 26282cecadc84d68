using System.Text.Json;
using System.Text.Json.Serialization;

namespace WordSort;

/// <summary>A value that is written as a text of JSON. An empty text is 0 or nothing.</summary>
sealed class JsonInText<T> : JsonConverter<T>
{
    public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.String) return JsonSerializer.Deserialize<T>(ref reader, options);
        return reader.GetString() is { Length: > 0 } text ? JsonSerializer.Deserialize<T>(text, options) : default;
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(JsonSerializer.Serialize(value, options));
}
