/*
 * Reads and writes plain values in memory as bare bytes, without type marks, so a reader must ask
 * for the same types in the same order as they were written. Numbers pass through WriteNumber and
 * ReadNumber, and a text is a ushort byte count followed by UTF-8. Both directions share one
 * Position, which has to be set back before reading what was just written.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace WordSort;

/// <summary>A stream of numbers, low bytes first, and short texts. What is missing at its end reads as 0.</summary>
public sealed class MemoryStreamPro : MemoryStream
{
    public MemoryStreamPro() { }
    /// <summary>
    /// Works on the given array itself and cannot grow: writing past its end throws.
    /// </summary>
    public MemoryStreamPro(byte[] bytes) : base(bytes) { }

    public void WriteBool(bool value) => WriteByte(value ? (byte)1 : (byte)0);
    public void WriteShort(short value) => WriteNumber(value);
    public void WriteUShort(ushort value) => WriteNumber(value);
    public void WriteInt(int value) => WriteNumber(value);
    public void WriteUInt(uint value) => WriteNumber(value);
    public void WriteLong(long value) => WriteNumber(value);
    public void WriteULong(ulong value) => WriteNumber(value);
    public void WriteFloat(float value) => WriteNumber(value);
    public void WriteDouble(double value) => WriteNumber(value);

    /// <exception cref="ArgumentException">Longer than 65535 bytes; nothing was written.</exception>
    public void WriteUtf8String(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        // The limit counts bytes, not letters: at three bytes each, 21,845 Chinese characters just
        // fit.
        if (bytes.Length > ushort.MaxValue) throw new ArgumentException("MemoryStreamPro===>字符串超出范围");
        WriteUShort((ushort)bytes.Length);
        Write(bytes);
    }

    /// <summary>
    /// ReadByte gives -1 at the end, which reads as false like any byte but 1.
    /// </summary>
    public bool ReadBool() => ReadByte() == 1;
    public short ReadShort() => ReadNumber<short>();
    public ushort ReadUShort() => ReadNumber<ushort>();
    public int ReadInt() => ReadNumber<int>();
    public uint ReadUInt() => ReadNumber<uint>();
    public long ReadLong() => ReadNumber<long>();
    public ulong ReadULong() => ReadNumber<ulong>();
    public float ReadFloat() => ReadNumber<float>();
    public double ReadDouble() => ReadNumber<double>();

    public string ReadUtf8String()
    {
        var bytes = new byte[ReadUShort()];
        // Decodes only the bytes that were there, so a text cut short yields its beginning.
        return Encoding.UTF8.GetString(bytes, 0, ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false));
    }

    // Every computer that the game runs on has the low bytes first, too.
    void WriteNumber<T>(T value) where T : unmanaged => Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    T ReadNumber<T>() where T : unmanaged
    {
        T value = default;
        // The span lies over value itself, so bytes that never arrive stay 0: an int with only 01
        // 02 left reads as 513.
        var bytes = MemoryMarshal.AsBytes(new Span<T>(ref value));
        ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        return value;
    }
}
