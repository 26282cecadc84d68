using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using ProtoBuf;

namespace Messages;

/// <summary>
/// The form in which messages are kept on the device: one member for each property, under its name,
/// and one more for the fields of a newer lobby, so that they are not lost before the next upload.
/// </summary>
public static class MessageJson
{
    const string UnknownFields = "$unknown";

    /// <summary>Also right for plain records that hold messages.</summary>
    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { ShapeMessage } },
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <exception cref="JsonException">The text is no such record.</exception>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options);

    static void ShapeMessage(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || !type.Type.IsAssignableTo(typeof(IExtensible)))
            return;

        foreach (var property in type.Properties)
        {
            // A stored null leaves the empty text or list of a new message in place.
            if (property.Set is { } set && !property.PropertyType.IsValueType)
                property.Set = (message, value) => { if (value != null) set(message, value); };
            // Of members that exclude each other only the one that is set: reading the others would take its place.
            if (type.Type.GetMethod("ShouldSerialize" + property.Name) is { } isSet)
                property.ShouldSerialize = (message, _) => (bool)isSet.Invoke(message, null)!;
        }

        var unknown = type.CreateJsonPropertyInfo(typeof(byte[]), UnknownFields);
        unknown.Get = message => ReadUnknown((IExtensible)message);
        unknown.ShouldSerialize = (_, bytes) => bytes != null;
        // Merged as on the wire: what was unknown when it was stored may be known by now.
        unknown.Set = (message, bytes) => MessageBytes.Model.Deserialize(type.Type, (ReadOnlyMemory<byte>)(byte[]?)bytes, message);
        type.Properties.Add(unknown);
    }

    static byte[]? ReadUnknown(IExtensible message)
    {
        if (message.GetExtensionObject(createIfMissing: false) is not { } store || store.GetLength() == 0)
            return null;
        var stream = store.BeginQuery();
        try
        {
            var bytes = new byte[store.GetLength()];
            stream.ReadExactly(bytes);
            return bytes;
        }
        finally
        {
            store.EndQuery(stream);
        }
    }
}
