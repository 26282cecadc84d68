using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Messages;

namespace Lobby;

/// <summary>
/// What the lobby keeps: records of any type, each under a number or a text. Their members may be messages. What was found is a copy:
/// <see cref="Put"/> it back after a change. There are few players, so all records are in memory too, and the file is only written.
/// </summary>
public sealed class Store : IDisposable
{
    /// <summary>
    /// Some damages keep a database from ending its work, also when it is closed. When the collector comes for such a one, that ends the whole
    /// process: so it never does.
    /// </summary>
    static readonly ConcurrentBag<StoreFile> damaged = [];

    readonly string path;
    readonly Action<string> log;

    /// <summary>Null after a failure, until the next change.</summary>
    StoreFile? file;

    /// <summary>Open for as long as the store is: the database alone keeps no other process out.</summary>
    readonly FileStream ours;

    /// <summary>As JSON, by type and key.</summary>
    readonly Dictionary<string, Dictionary<string, string>> records = [];

    /// <summary>What the present piece of work has replaced, the latest last; null where nothing was.</summary>
    readonly Stack<(string Type, string Key, string? Before)> replaced = [];

    /// <summary>Records without a checksum: they get one with the next change.</summary>
    readonly List<(string Type, string Key)> unproven = [];

    bool working;

    /// <exception cref="IOException">The file can't be used, or another lobby uses it.</exception>
    public Store(string path, Action<string> log)
    {
        (this.path, this.log) = (path, log);
        ours = new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        try { Load(); }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Something has been written in the present piece of work.</summary>
    internal bool Changed => replaced.Count > 0;

    /// <summary>A key from outside may be longer than the database has them.</summary>
    public bool Takes<T>(object key) => Encoding.UTF8.GetByteCount(IdOf(typeof(T).Name, Text(key))) <= StoreFile.LongestId;

    /// <param name="key">a number or a text</param>
    public T? Find<T>(object key) where T : class =>
        Of(typeof(T).Name).TryGetValue(Text(key), out var text) ? MessageJson.Read<T>(text) : null;

    public void Put<T>(object key, T record) where T : class => Write(typeof(T).Name, Text(key), MessageJson.Write(record));

    public void Drop<T>(object key) where T : class => Write(typeof(T).Name, Text(key), null);

    /// <summary>Records of all types under a key.</summary>
    public void DropAll(object key)
    {
        foreach (var (type, of) in records)
            if (of.ContainsKey(Text(key))) Write(type, Text(key), null);
    }

    /// <summary>In no order.</summary>
    public IReadOnlyList<(string Key, T Record)> All<T>() where T : class =>
        [.. Of(typeof(T).Name).Select(record => (record.Key, MessageJson.Read<T>(record.Value)!))];

    /// <summary>All of it or nothing, also when the process is killed; an exception takes everything back. A piece inside another joins it.</summary>
    internal T InOnePiece<T>(Func<T> work)
    {
        if (working) return work();
        working = true;
        try
        {
            var result = work();
            if (Changed) Keep();
            return result;
        }
        catch
        {
            while (replaced.TryPop(out var old)) Set(old.Type, old.Key, old.Before);
            throw;
        }
        finally
        {
            replaced.Clear();
            working = false;
        }
    }

    void Write(string type, string key, string? text)
    {
        if (!working) throw new InvalidOperationException("Changes belong into Lobby.Alone");
        replaced.Push((type, key, Of(type).GetValueOrDefault(key)));
        Set(type, key, text);
    }

    void Set(string type, string key, string? text)
    {
        if (text == null) Of(type).Remove(key);
        else Of(type)[key] = text;
    }

    Dictionary<string, string> Of(string type) => records.TryGetValue(type, out var found) ? found : records[type] = [];

    static string Text(object key) => Convert.ToString(key, CultureInfo.InvariantCulture)!;

    public void Dispose()
    {
        file?.Dispose();
        ours.Dispose();
    }

    // --- The file

    /// <summary>What is damaged is left out, and the whole written anew: a single wrong letter costs a single record.</summary>
    void Load()
    {
        var damage = "";
        try
        {
            file = new(path);
            Take(file.ReadAll());
        }
        catch (Exception failure) when (IsDamage(failure))
        {
            damage = failure.Message;
            try { if (file != null) Take(file.ReadEach()); }
            catch (Exception worse) when (IsDamage(worse)) { }
        }
        if (damage != "") WriteAnew(damage);

        void Take(IEnumerable<StoredText?> stored)
        {
            foreach (var record in stored)
            {
                if (record is not { } whole || whole.Id.Split('/', 2) is not [var type, var key]) damage = "a record is left out";
                else
                {
                    Set(type, key, whole.Text);
                    if (!whole.HasChecksum) unproven.Add((type, key));
                }
            }
        }
    }

    void Keep()
    {
        try
        {
            file ??= new(path);
            file.Write(from change in replaced.Select(static change => (change.Type, change.Key)).Concat(unproven).Distinct()
                       select (IdOf(change.Type, change.Key), Of(change.Type).GetValueOrDefault(change.Key)));
            unproven.Clear();
        }
        catch (Exception failure) when (IsDamage(failure)) { WriteAnew(failure.Message); }
        catch
        {
            // A database that has met a full disk takes nothing any more, also when there is room again.
            Close();
            throw;
        }
    }

    /// <summary>All that is in memory, in a new file. The one that was damaged is kept beside it.</summary>
    void WriteAnew(string damage)
    {
        if (file != null) damaged.Add(file);
        Close();
        var (beside, aside) = (path + ".unfinished", path + ".damaged");
        Drop(beside);
        try
        {
            using var anew = new StoreFile(beside);
            anew.Write(from of in records from record in of.Value select (IdOf(of.Key, record.Key), (string?)record.Value));
            anew.EmptyLog();
        }
        catch
        {
            Drop(beside);
            throw;
        }
        // What a killed lobby had not yet moved into the file; of no use without it.
        File.Delete(StoreFile.LogOf(path));
        File.Replace(beside, path, aside);
        Drop(beside);
        unproven.Clear();
        log($"The lobby's store was damaged and is kept as {Path.GetFileName(aside)}: {damage}");

        static void Drop(string file)
        {
            File.Delete(file);
            File.Delete(StoreFile.LogOf(file));
        }
    }

    void Close()
    {
        file?.Dispose();
        file = null;
    }

    static bool IsDamage(Exception failure) => failure is not (IOException or UnauthorizedAccessException) or EndOfStreamException;
    static string IdOf(string type, string key) => $"{type}/{key}";
}
