using ProtoBuf;
using ProtoBuf.Meta;

namespace Messages;

/// <summary>Lobby messages to bytes and back, the one way for requests, replies, socket frames and files.</summary>
public static class MessageBytes
{
    /// <summary>The largest real reply is far below this; a hostile one could ask for gigabytes of objects.</summary>
    public const int MaxLength = 4 * 1024 * 1024;

    internal static readonly RuntimeTypeModel Model = CreateModel();

    /// <remarks>Quickest where T is the message's own type.</remarks>
    public static byte[] Write<T>(T message) where T : class, IExtensible
    {
        var stream = new MemoryStream(512);
        Model.Serialize(stream, message);
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are no such message.</exception>
    public static T Read<T>(ReadOnlyMemory<byte> bytes) where T : class, IExtensible, new()
    {
        if (bytes.Length > MaxLength)
            throw new InvalidDataException($"{typeof(T)}: {bytes.Length} bytes are more than any message has");
        try
        {
            return Model.Deserialize<T>(bytes);
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"{typeof(T)}: {error.Message}", error);
        }
    }

    static RuntimeTypeModel CreateModel()
    {
        var model = RuntimeTypeModel.Create(nameof(MessageBytes));
        model.MaxDepth = 64;
        model.SkipZeroLengthPackedArrays = true;
        return model;
    }
}
