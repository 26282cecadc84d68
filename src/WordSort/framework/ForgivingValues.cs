/*
 * Supplies JSON converters that take a value in several spellings and write it back in one. Truth,
 * Whole and Choice fall back on Number, which reads numbers and numeric texts alike, while Words
 * takes a number as text. What Number can't read ends as a JsonException, so a wrong value is
 * reported and not replaced by a default.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace WordSort;

/// <summary>
/// Reads values as the servers' tools write them: 1 or "true" for a truth value, 8.0 or "8" for a whole number, a number for a text. One
/// such value must not cost a whole table.
/// </summary>
static class ForgivingValues
{
    public static IEnumerable<JsonConverter> All => [new Truth(), new Whole<int>(), new Whole<long>(), new Choice(), new Words()];

    /// <summary>
    /// Goes through decimal, which holds each long exactly, where a double would round large ids.
    /// Other tokens, texts such as "abc" and numbers beyond decimal's range throw.
    /// </summary>
    static decimal Number(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Number && reader.TryGetDecimal(out var number)) return number;
        if (reader.TokenType == JsonTokenType.String && decimal.TryParse(reader.GetString(), NumberStyles.Float, CultureInfo.InvariantCulture, out number)) return number;
        throw new JsonException($"A {reader.TokenType} is no number");
    }

    static T WholeNumber<T>(ref Utf8JsonReader reader) where T : INumber<T>
    {
        // TryGetInt64 refuses 8.0, which then comes through Number as a decimal and passes as 8,
        // while 8.5 throws on the next line.
        var number = reader.TokenType == JsonTokenType.Number && reader.TryGetInt64(out var whole) ? whole : Number(ref reader);
        if (!decimal.IsInteger(number)) throw new JsonException($"{number} is no whole number");
        // The checked conversion keeps a number from wrapping round: 3000000000 read as an int
        // becomes a JsonException.
        try { return T.CreateChecked(number); }
        catch (OverflowException failure) { throw new JsonException($"{number} is no {typeof(T).Name}", failure); }
    }

    sealed class Truth : JsonConverter<bool>
    {
        /// <summary>
        /// A text that is neither "true" nor "false" falls through to the last case: "0" gives
        /// false, "1" gives true and "yes" throws.
        /// </summary>
        public override bool Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.True => true,
            JsonTokenType.False => false,
            JsonTokenType.String when bool.TryParse(reader.GetString(), out var told) => told,
            _ => Number(ref reader) != 0,
        };

        public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteBooleanValue(value);
    }

    sealed class Whole<T> : JsonConverter<T> where T : struct, INumber<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => WholeNumber<T>(ref reader);
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(long.CreateChecked(value));
    }

    /// <summary>
    /// A converter serves one exact type, so this factory makes a Choice&lt;T&gt; for each enum
    /// type the serializer asks about.
    /// </summary>
    sealed class Choice : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsEnum;
        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) => (JsonConverter)Activator.CreateInstance(typeof(Choice<>).MakeGenericType(type))!;
    }

    sealed class Choice<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// TryParse takes names in any case and also whole numbers as text, such as "3". "8.0"
        /// fails there and goes on to WholeNumber. A number without a name in the enum is kept as
        /// it is, so users of the value may meet undefined ones.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String && Enum.TryParse(reader.GetString(), ignoreCase: true, out T named) ? named
                : (T)Enum.ToObject(typeof(T), WholeNumber<long>(ref reader));

        /// <summary>
        /// Written as a number even if it was read as a name.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
    }

    sealed class Words : JsonConverter<string>
    {
        /// <summary>
        /// Takes the number's own characters without parsing them, so 1.50 becomes "1.50" and long
        /// ids lose no digits.
        /// </summary>
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? Encoding.UTF8.GetString(reader.ValueSpan) : reader.GetString();

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }
}
