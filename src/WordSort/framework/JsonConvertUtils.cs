using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Messages;

namespace WordSort;

/// <summary>JSON texts of tables, caches and records. Safe on every thread.</summary>
public static class JsonConvertUtils
{
    /// <summary>Reads what people write by hand: names in any case, comments and a comma too many; and the <see cref="ForgivingValues"/>.</summary>
    public static JsonSerializerOptions Options { get; } = WithConverters(new(MessageJson.Options)
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        // These texts never stand in a web page; escapes would make an Arabic text six times as long.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = MessageJson.Options.TypeInfoResolver!.WithAddedModifier(KeepDefaults),
    });

    static JsonSerializerOptions WithConverters(JsonSerializerOptions options)
    {
        foreach (var converter in ForgivingValues.All) options.Converters.Add(converter);
        return options;
    }

    /// <summary>Some servers write null for what is empty: a member that can't be null keeps what it has in a new record.</summary>
    static void KeepDefaults(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
            if (property.Set is { } set && !property.IsSetNullable && !property.PropertyType.IsValueType)
                property.Set = (record, value) => { if (value != null) set(record, value); };
    }

    /// <exception cref="JsonException">The text is no JSON of a T.</exception>
    public static T? FromJson<T>(string text) => JsonSerializer.Deserialize<T>(text, Options);

    public static string ToJson<T>(T value) => JsonSerializer.Serialize(value, Options);
}

/// <summary>Goes by the same rules; for lobby records.</summary>
public static class JsonSDUtils
{
    /// <exception cref="JsonException">The text is no JSON of a T.</exception>
    public static T? FromJson<T>(string text) => JsonConvertUtils.FromJson<T>(text);

    public static string ToJson<T>(T value) => JsonConvertUtils.ToJson(value);
}
