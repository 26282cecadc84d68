using System.Globalization;
using LiteDB;
using LiteDB.Engine;
using Messages;

namespace Lobby;

/// <summary>
/// What the lobby keeps: records of any type, each under a number or a text. Their members may be messages. What was found is a copy:
/// <see cref="Put"/> it back after a change. There are few players, so all records are in memory too, and the file is only written.
/// </summary>
public sealed class Store : IDisposable
{
    const string Records = "records", Value = "value";

    readonly string path;

    /// <summary>Null after a failure, until the next change.</summary>
    StoreFile? file;

    /// <summary>Open for as long as the store is: the database alone keeps no other process out.</summary>
    readonly FileStream ours;

    /// <summary>As JSON, by type and key.</summary>
    readonly Dictionary<string, Dictionary<string, string>> records = [];

    /// <summary>What the present piece of work has replaced, the latest last; null where nothing was.</summary>
    readonly Stack<(string Type, string Key, string? Before)> replaced = [];

    bool working;

    Store(string path, StoreFile file, FileStream ours)
    {
        (this.path, this.file, this.ours) = (path, file, ours);
        foreach (var record in ReadAll(file.Engine))
        {
            var (type, key) = record["_id"].AsString.Split('/', 2) is [var first, var rest] ? (first, rest) : throw new InvalidDataException("A record without a key");
            Set(type, key, record[Value].AsString);
        }
    }

    /// <summary>Something has been written in the present piece of work.</summary>
    internal bool Changed => replaced.Count > 0;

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

    void Keep()
    {
        try
        {
            file ??= new(path);
            var engine = file.Engine;
            engine.BeginTrans();
            foreach (var (type, key) in replaced.Select(change => (change.Type, change.Key)).Distinct())
            {
                if (Of(type).TryGetValue(key, out var text)) engine.Upsert(Records, [new BsonDocument { ["_id"] = $"{type}/{key}", [Value] = text }], BsonAutoId.ObjectId);
                else engine.Delete(Records, [$"{type}/{key}"]);
            }
            engine.Commit();
        }
        catch
        {
            // A database that has met a full disk takes nothing any more, also when there is room again.
            file?.Dispose();
            file = null;
            throw;
        }
    }

    /// <summary>A damaged file is set aside, beside its place, and a new one begun.</summary>
    /// <exception cref="IOException">The file can't be used, or another lobby uses it.</exception>
    public static Store Open(string path, Action<string> log)
    {
        var ours = new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        try
        {
            try { return OpenWhole(path, ours); }
            catch (Exception damage) when (damage is not (IOException or UnauthorizedAccessException) or EndOfStreamException)
            {
                var aside = path + ".damaged";
                log($"The lobby's store is damaged and set aside as {Path.GetFileName(aside)}: {damage.Message}");
                File.Move(path, aside, overwrite: true);
                // What a killed lobby had not yet moved into the file; of no use without it.
                File.Delete(StoreFile.LogOf(path));
                return OpenWhole(path, ours);
            }
        }
        catch
        {
            ours.Dispose();
            throw;
        }
    }

    static Store OpenWhole(string path, FileStream ours)
    {
        var file = new StoreFile(path);
        try { return new Store(path, file, ours); }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    static IEnumerable<BsonDocument> ReadAll(LiteEngine file)
    {
        using var reader = file.Query(Records, new Query());
        while (reader.Read()) yield return reader.Current.AsDocument;
    }
}
