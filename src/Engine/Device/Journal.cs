using System.Buffers.Binary;
using System.Numerics;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// A file that grows by records. One that breaks off while it is written was never there, and whatever is damaged later costs no more than
/// its own record.
/// </summary>
sealed class Journal(string path) : IDisposable
{
    /// <summary>Bytes that each record leaves free at its begin, for its length and its checksum.</summary>
    public const int Head = 8;

    static ReadOnlySpan<byte> Mark => "prefs-1\n"u8;

    /// <summary>Null until the next record after the file was written anew.</summary>
    FileStream? file;

    /// <summary>To the end of the last whole record.</summary>
    public long Length { get; private set; }

    /// <summary>To be forced to the disk.</summary>
    public SafeFileHandle Handle => (file ??= Open()).SafeFileHandle;

    /// <returns>the contents of all whole records</returns>
    /// <param name="isDamaged">some stand behind a damaged one. The file is kept as ".damaged", too: it can be written anew</param>
    public List<MemoryStream> Load(out bool isDamaged)
    {
        var records = Read(File.Exists(path) ? File.ReadAllBytes(path) : [], out isDamaged);
        file = Open();
        return records;
    }

    List<MemoryStream> Read(byte[] stored, out bool isDamaged)
    {
        var records = new List<MemoryStream>();
        var isMarked = stored.AsSpan().StartsWith(Mark);
        isDamaged = !isMarked && ContentAt(stored, Mark.Length) != null;
        if (!isMarked && !isDamaged)
        {
            // Shorter than the mark: a save that broke off.
            if (stored.Length < Mark.Length) return records;
            Log.Error($"{path} is no preferences file; it is kept as .damaged");
            File.Move(path, path + ".damaged", overwrite: true);
            return records;
        }
        Length = Mark.Length;
        for (var place = Mark.Length; place < stored.Length; place++)
        {
            // The length of a damaged one may be wrong, too: the next begins where a checksum fits.
            while (ContentAt(stored, place) is { } content)
            {
                isDamaged |= place > Length;
                records.Add(content);
                Length = place += Head + (int)content.Length;
            }
        }
        if (Length < stored.Length) Log.Warning($"Preferences: {stored.Length - Length} bytes of an unfinished save were dropped");
        if (isDamaged) isDamaged = KeepAside();
        return records;
    }

    bool KeepAside()
    {
        Log.Error($"{path} is damaged; it is kept as .damaged");
        try
        {
            File.Copy(path, path + ".damaged", overwrite: true);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure, "keeping damaged preferences");
            return false;
        }
    }

    static MemoryStream? ContentAt(byte[] stored, int place)
    {
        var rest = stored.AsSpan(Math.Min(place, stored.Length));
        if (rest.Length < Head) return null;
        var size = BinaryPrimitives.ReadInt32LittleEndian(rest);
        if (size <= 0 || size > rest.Length - Head) return null;
        var sum = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
        return sum == Checksum(rest.Slice(Head, size)) ? new MemoryStream(stored, place + Head, size) : null;
    }

    /// <summary>After a write that broke off, the next one starts at the same place.</summary>
    public void Append(byte[] record)
    {
        Finish(record);
        // The mark comes with the first record: on a full disk the game starts all the same.
        if (Length == 0) record = [.. Mark, .. record];
        file ??= Open();
        file.Position = Length;
        file.Write(record);
        Length += record.Length;
    }

    /// <summary>Puts others in the place of all records, at once. After an exception those that were there go on.</summary>
    public void Replace(IEnumerable<byte[]> records)
    {
        using var whole = new MemoryStream();
        whole.Write(Mark);
        foreach (var record in records)
        {
            Finish(record);
            whole.Write(record);
        }
        file?.Dispose();
        file = null;
        SafeFile.Write(path, whole.GetBuffer().AsSpan(0, (int)whole.Length));
        Length = whole.Length;
    }

    FileStream Open()
    {
        // A backup or a virus scanner may be reading it.
        var opened = SafeFile.Open(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read);
        opened.SetLength(Length);
        return opened;
    }

    static void Finish(byte[] record)
    {
        BinaryPrimitives.WriteInt32LittleEndian(record, record.Length - Head);
        BinaryPrimitives.WriteUInt32LittleEndian(record.AsSpan(4), Checksum(record.AsSpan(Head)));
    }

    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        for (; bytes.Length >= 8; bytes = bytes[8..]) sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (var one in bytes) sum = BitOperations.Crc32C(sum, one);
        return sum;
    }

    public void Dispose() => file?.Dispose();
}
