namespace WordSort;

/// <summary>A mark of five bytes, then every byte with the one-byte key over it.</summary>
public static class XOREncryptor
{
    internal static ReadOnlySpan<byte> Head => [0x41, 0x42, 0x6C, 0x39, 0x51];

    public static byte[] Encrypt(ReadOnlySpan<byte> bytes)
    {
        var marked = new byte[Head.Length + bytes.Length];
        WriteHeader(marked);
        bytes.CopyTo(marked.AsSpan(Head.Length));
        Apply(marked.AsSpan(Head.Length));
        return marked;
    }

    /// <summary>Takes off the mark without looking at it.</summary>
    public static byte[] Decrypt(ReadOnlySpan<byte> marked)
    {
        var bytes = marked[Head.Length..].ToArray();
        Apply(bytes);
        return bytes;
    }

    public static void WriteHeader(Span<byte> bytes) => Head.CopyTo(bytes);

    internal static void Apply(Span<byte> bytes)
    {
        var key = CryptoSettings.Current.XorKey;
        foreach (ref var one in bytes) one ^= key;
    }
}
