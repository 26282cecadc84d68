using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// Texts and numbers by key that outlive the game. A set counts at once; <see cref="Flush"/> appends what changed to a
/// journal in one piece, so a killed game loses only what was not flushed. Safe on every thread.
/// </summary>
public sealed class Preferences : IDisposable
{
    // The file: this mark, then records of length, checksum and changes. The first record holds the whole store as it was.
    static ReadOnlySpan<byte> Mark => "prefs-1\n"u8;
    const int RecordHead = 8;
    const long WasteAtStart = 256 << 10;
    const long WasteInPlay = 16 << 20;

    enum Change : byte { DeleteAll, Delete, Text, Number }

    readonly record struct Value(string? Text, int Number);

    readonly Lock gate = new();
    readonly string path;
    readonly Dictionary<string, Value> values = [];
    readonly HashSet<string> changed = [];
    bool deletedAll;

    /// <summary>Null until the next save after the file was written anew.</summary>
    FileStream? file;
    long length;
    long wholeLength;

    public Preferences(string path)
    {
        this.path = path;
        SafeFile.CreateFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
        if (File.Exists(path)) Load(File.ReadAllBytes(path));
        file = Open();
        Compact(WasteAtStart);
    }

    public string GetText(string key, string absent = "")
    {
        lock (gate) return values.TryGetValue(key, out var value) ? value.Text ?? absent : absent;
    }

    public int GetInt(string key, int absent = 0)
    {
        lock (gate) return values.TryGetValue(key, out var value) && value.Text == null ? value.Number : absent;
    }

    public void Set(string key, string text) => Set(key, new Value(text, 0));

    public void Set(string key, int number) => Set(key, new Value(null, number));

    public bool Has(string key)
    {
        lock (gate) return values.ContainsKey(key);
    }

    public void Delete(string key)
    {
        lock (gate)
        {
            if (values.Remove(key)) changed.Add(key);
        }
    }

    public void DeleteAll()
    {
        lock (gate)
        {
            values.Clear();
            changed.Clear();
            deletedAll = true;
        }
    }

    /// <summary>Makes every change so far outlive the process. False when that failed: it is logged, and the next flush tries again.</summary>
    public bool Flush()
    {
        lock (gate)
        {
            if (changed.Count == 0 && !deletedAll) return true;
            try
            {
                Append(Record(deletedAll, changed));
                changed.Clear();
                deletedAll = false;
                Compact(WasteInPlay);
                return true;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Exception(failure, "saving preferences");
                return false;
            }
        }
    }

    public void Dispose()
    {
        Flush();
        lock (gate)
        {
            // Against a power cut: until here the system may hold the last changes in memory.
            file?.Flush(flushToDisk: true);
            file?.Dispose();
        }
    }

    void Set(string key, Value value)
    {
        lock (gate)
        {
            if (values.TryGetValue(key, out var old) && old == value) return;
            values[key] = value;
            changed.Add(key);
        }
    }

    // After a write that broke off, the next one starts at the same place.
    void Append(byte[] record)
    {
        // The mark comes with the first record: on a full disk the game starts all the same.
        if (length == 0) record = [.. Mark, .. record];
        file ??= Open();
        file.Position = length;
        file.Write(record);
        length += record.Length;
    }

    FileStream Open()
    {
        var opened = SafeFile.Open(path, FileMode.OpenOrCreate, FileAccess.ReadWrite);
        opened.SetLength(length);
        return opened;
    }

    void Compact(long waste)
    {
        if (length < 2 * wholeLength + waste) return;
        file?.Dispose();
        file = null;
        try
        {
            byte[] whole = [.. Mark, .. Record(false, values.Keys)];
            SafeFile.Write(path, whole);
            length = wholeLength = whole.Length;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // A full disk has no room for a second copy: the journal goes on as it is.
            Log.Exception(failure, "tidying preferences");
        }
    }

    byte[] Record(bool startEmpty, IReadOnlyCollection<string> keys)
    {
        var bytes = new MemoryStream();
        var writer = new BinaryWriter(bytes);
        writer.Write(0L);
        if (startEmpty) writer.Write((byte)Change.DeleteAll);
        foreach (var key in keys)
        {
            var present = values.TryGetValue(key, out var value);
            writer.Write((byte)(!present ? Change.Delete : value.Text != null ? Change.Text : Change.Number));
            writer.Write(key);
            if (!present) continue;
            if (value.Text != null) writer.Write(value.Text);
            else writer.Write(value.Number);
        }
        var record = bytes.ToArray();
        BinaryPrimitives.WriteInt32LittleEndian(record, record.Length - RecordHead);
        BinaryPrimitives.WriteUInt32LittleEndian(record.AsSpan(4), Checksum(record.AsSpan(RecordHead)));
        return record;
    }

    void Load(byte[] stored)
    {
        if (!stored.AsSpan().StartsWith(Mark))
        {
            if (stored.Length < Mark.Length) return;
            Log.Error($"{path} is no preferences file; it is kept as .damaged");
            File.Move(path, path + ".damaged", overwrite: true);
            return;
        }
        length = Mark.Length;
        while (NextRecord(stored) is { } changes)
        {
            Apply(changes);
            length += RecordHead + changes.Length;
            if (wholeLength == 0) wholeLength = length;
        }
        if (length < stored.Length) Log.Warning($"Preferences: {stored.Length - length} bytes of an unfinished save were dropped");
    }

    MemoryStream? NextRecord(byte[] stored)
    {
        var rest = stored.AsSpan((int)length);
        if (rest.Length < RecordHead) return null;
        var size = BinaryPrimitives.ReadInt32LittleEndian(rest);
        if (size <= 0 || size > rest.Length - RecordHead) return null;
        var sum = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
        return sum == Checksum(rest.Slice(RecordHead, size)) ? new MemoryStream(stored, (int)length + RecordHead, size) : null;
    }

    void Apply(MemoryStream changes)
    {
        var reader = new BinaryReader(changes, Encoding.UTF8);
        while (changes.Position < changes.Length)
        {
            var change = (Change)reader.ReadByte();
            if (change == Change.DeleteAll)
            {
                values.Clear();
                continue;
            }
            var key = reader.ReadString();
            if (change == Change.Delete) values.Remove(key);
            else values[key] = change == Change.Text ? new Value(reader.ReadString(), 0) : new Value(null, reader.ReadInt32());
        }
    }

    static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        for (; bytes.Length >= 8; bytes = bytes[8..]) sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (var one in bytes) sum = BitOperations.Crc32C(sum, one);
        return sum;
    }
}
