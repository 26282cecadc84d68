using System.Buffers.Binary;

namespace Messages;

/// <summary>What a chat frame is about; both sides ignore others.</summary>
public static class ChatCommand
{
    public const byte Auth = 1;
    public const byte Heartbeat = 2;
    public const byte Push = 3;
}

/// <summary>
/// One binary message of the chat channel: a header of 17 bytes, the body, a zero and a checksum; numbers have their highest byte first.
/// The game sends its bodies enciphered (<see cref="AESHelper"/>), the service plain.
/// </summary>
public sealed record ChatFrame(long Id, byte Command, byte Direction, byte[] Body, byte Flag = 0)
{
    public const byte Request = 1;
    public const byte Response = 2;

    const int Header = 17;
    const int Trailer = 5;

    /// <param name="application">the game's number</param>
    /// <param name="environment">the header byte of the server environment</param>
    public byte[] Write(byte application, byte environment)
    {
        var frame = new byte[Header + Body.Length + Trailer];
        frame[0] = application;
        frame[1] = environment;
        BinaryPrimitives.WriteInt64BigEndian(frame.AsSpan(2), Id);
        frame[10] = Flag;
        frame[11] = Direction;
        frame[12] = Command;
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(13), Body.Length);
        Body.CopyTo(frame, Header);
        BinaryPrimitives.WriteUInt32BigEndian(frame.AsSpan(frame.Length - 4), Checksum(frame.AsSpan(..^4)));
        return frame;
    }

    /// <param name="check">the game doesn't look at the checksum, the service does</param>
    /// <exception cref="InvalidDataException">The bytes are no whole frame.</exception>
    public static ChatFrame Read(ReadOnlySpan<byte> frame, bool check = false)
    {
        if (frame.Length < Header) throw new InvalidDataException($"A chat frame of {frame.Length} bytes");
        var length = BinaryPrimitives.ReadInt32BigEndian(frame[13..]);
        if (length < 0 || length > frame.Length - Header) throw new InvalidDataException($"A chat frame of {frame.Length} bytes with a body of {length}");
        if (check && (frame.Length != Header + length + Trailer || BinaryPrimitives.ReadUInt32BigEndian(frame[^4..]) != Checksum(frame[..^4])))
            throw new InvalidDataException("A damaged chat frame");
        return new ChatFrame(BinaryPrimitives.ReadInt64BigEndian(frame[2..]), frame[12], frame[11], frame.Slice(Header, length).ToArray(), frame[10]);
    }

    /// <summary>The CRC-32 of zip files.</summary>
    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        foreach (var one in bytes)
        {
            sum ^= one;
            for (var bit = 0; bit < 8; bit++) sum = sum >> 1 ^ (0 - (sum & 1) & 0xEDB88320);
        }
        return ~sum;
    }
}
