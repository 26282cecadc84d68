using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// Texts and numbers by key that outlive the game. A set counts at once; <see cref="Flush"/> appends what changed to a
/// journal in one piece, so a killed game loses only what was not flushed; what must outlive a power cut, too, needs <see cref="Force"/>.
/// Safe on every thread.
/// </summary>
public sealed class Preferences : IDisposable
{
    const long WasteAtStart = 256 << 10;
    const long WasteInPlay = 16 << 20;

    /// <summary>Values that a new game saves at once.</summary>
    const int MostInFirstSave = 8;

    enum Change : byte { DeleteAll, Delete, Text, Number }

    readonly record struct Value(string? Text, int Number);

    readonly Lock gate = new(), forcing = new();
    readonly Dictionary<string, Value> values = [];
    readonly HashSet<string> changed = [];
    readonly Journal journal;
    bool deletedAll, isForcing;

    /// <summary>The disk refused some of the file. The system may have forgotten what, and says so only once: all must be written again.</summary>
    bool isLost;

    /// <summary>The journal shall be written anew, whatever it wastes.</summary>
    bool isUntidy;

    /// <summary>Of a journal that holds nothing but the present values, about.</summary>
    long tidyLength;

    /// <summary>So much of the file outlives a power cut for certain.</summary>
    public long Forced { get; private set; }

    public Preferences(string path)
    {
        SafeFile.CreateFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
        journal = new Journal(path);
        // Earlier games tidied to a single record, in which one wrong bit would take all.
        foreach (var (index, record) in journal.Load(out isUntidy).Index()) isUntidy |= Apply(record) > MostInFirstSave && index == 0;
        tidyLength = values.Sum(static each => Journal.Head + each.Key.Length + (each.Value.Text?.Length ?? 0));
        TidyIfNeeded(WasteAtStart);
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
            deletedAll = journal.Length > 0;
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
                isUntidy |= deletedAll;
                if (!isUntidy || !Tidy()) journal.Append(Record(deletedAll, changed));
                changed.Clear();
                deletedAll = isLost = false;
                TidyIfNeeded(WasteInPlay);
                return true;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Exception(failure, "saving preferences");
                return false;
            }
        }
    }

    /// <summary>
    /// Makes what was flushed until now outlive a power cut, too; when it does already, nothing happens. Else that takes its time: for workers.
    /// Saves go on meanwhile.
    /// </summary>
    /// <returns>whether it is on the disk. Else the log tells why not, and it must be flushed again before it can be</returns>
    public bool Force()
    {
        lock (forcing)
        {
            try
            {
                SafeFileHandle file;
                long length;
                lock (gate)
                {
                    if (isLost) return false;
                    if (Forced == journal.Length) return true;
                    (file, length, isForcing) = (journal.Handle, journal.Length, true);
                }
                Disk.Force(file);
                lock (gate) Forced = length;
                return true;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Exception(failure, "bringing preferences to the disk");
                // The next flush writes all of it again.
                lock (gate)
                {
                    deletedAll = isLost = true;
                    changed.UnionWith(values.Keys);
                }
                return false;
            }
            finally
            {
                lock (gate) isForcing = false;
            }
        }
    }

    public void Dispose()
    {
        Flush();
        Force();
        lock (forcing)
            lock (gate) journal.Dispose();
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

    /// <summary>When there is that much waste, or a reason.</summary>
    void TidyIfNeeded(long waste)
    {
        if (isUntidy || journal.Length >= 2 * tidyLength + waste) Tidy();
    }

    /// <summary>Writes the journal anew, with a record for each value: a single wrong bit costs a single value.</summary>
    bool Tidy()
    {
        // The disk is busy with the file.
        if (isForcing) return false;
        isUntidy = false;
        try
        {
            journal.Replace(values.Keys.Select(key => Record(false, [key])));
            (tidyLength, Forced) = (journal.Length, 0);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // A full disk has no room for a second copy: the journal goes on as it is.
            Log.Exception(failure, "tidying preferences");
            return false;
        }
    }

    byte[] Record(bool startEmpty, IReadOnlyCollection<string> keys)
    {
        var bytes = new MemoryStream();
        var writer = new BinaryWriter(bytes);
        writer.Write(stackalloc byte[Journal.Head]);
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
        return bytes.ToArray();
    }

    /// <returns>how many changes it holds</returns>
    int Apply(MemoryStream record)
    {
        var reader = new BinaryReader(record, Encoding.UTF8);
        var count = 0;
        for (; record.Position < record.Length; count++)
        {
            var change = (Change)reader.ReadByte();
            if (change == Change.DeleteAll)
            {
                values.Clear();
                isUntidy = true;
                continue;
            }
            var key = reader.ReadString();
            if (change == Change.Delete) values.Remove(key);
            else values[key] = change == Change.Text ? new Value(reader.ReadString(), 0) : new Value(null, reader.ReadInt32());
        }
        return count;
    }
}
