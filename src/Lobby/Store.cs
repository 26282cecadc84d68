using LiteDB;
using Messages;

namespace Lobby;

/// <summary>
/// What the lobby keeps: records of any type under a number or a text, in one file. Each type is a collection of its own; members may be
/// messages. What was found is a copy: <see cref="Put"/> it back after a change.
/// </summary>
public sealed class Store : IDisposable
{
    const string Value = "value";

    readonly LiteDatabase file;

    /// <summary>Records that were looked up or written before: every request asks for the same few.</summary>
    readonly Dictionary<(Type, BsonValue), string> known = [];

    /// <summary>Open for as long as the store is: the database alone keeps no other process out.</summary>
    readonly FileStream ours;

    Store(LiteDatabase file, FileStream ours) => (this.file, this.ours) = (file, ours);

    bool working;

    /// <summary>Something has been written in the present piece of work. Its transaction begins only then: readers are alone anyway.</summary>
    internal bool Changed { get; private set; }

    public T? Find<T>(BsonValue key) where T : class
    {
        if (!known.TryGetValue((typeof(T), key), out var text))
        {
            if (Records<T>().FindById(key) is not { } found) return null;
            known[(typeof(T), key)] = text = found[Value].AsString;
        }
        return MessageJson.Read<T>(text);
    }

    public void Put<T>(BsonValue key, T record) where T : class
    {
        Change();
        var text = known[(typeof(T), key)] = MessageJson.Write(record);
        Records<T>().Upsert(new BsonDocument { ["_id"] = key, [Value] = text });
    }

    public void Drop<T>(BsonValue key) where T : class
    {
        Change();
        known.Remove((typeof(T), key));
        Records<T>().Delete(key);
    }

    /// <summary>In the order of their keys.</summary>
    public IEnumerable<(BsonValue Key, T Record)> All<T>() where T : class =>
        Records<T>().FindAll().Select(found => (found["_id"], MessageJson.Read<T>(found[Value].AsString)!)).ToArray();

    ILiteCollection<BsonDocument> Records<T>() => file.GetCollection(typeof(T).Name);

    /// <summary>All of it or nothing, also when the process is killed; an exception takes everything back. A piece inside another joins it.</summary>
    internal T InOnePiece<T>(Func<T> work)
    {
        if (working) return work();
        (working, Changed) = (true, false);
        try
        {
            var result = work();
            if (Changed) file.Commit();
            return result;
        }
        catch
        {
            if (Changed) file.Rollback();
            known.Clear();
            throw;
        }
        finally { working = false; }
    }

    void Change()
    {
        if (!working) throw new InvalidOperationException("Changes belong into Lobby.Alone");
        if (!Changed) file.BeginTrans();
        Changed = true;
    }

    public void Dispose()
    {
        file.Dispose();
        ours.Dispose();
    }

    /// <summary>A damaged file is set aside, beside its place, and a new one begun.</summary>
    /// <exception cref="IOException">The file can't be used, or another lobby uses it.</exception>
    public static Store Open(string path, Action<string> log)
    {
        var ours = new FileStream(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        try { return new Store(OpenWhole(path, log), ours); }
        catch
        {
            ours.Dispose();
            throw;
        }
    }

    static LiteDatabase OpenWhole(string path, Action<string> log)
    {
        try { return OpenWhole(path); }
        catch (Exception damage) when (damage is not (IOException or UnauthorizedAccessException) or EndOfStreamException)
        {
            var aside = path + ".damaged";
            log($"The lobby's store is damaged and set aside as {Path.GetFileName(aside)}: {damage.Message}");
            File.Move(path, aside, overwrite: true);
            // What a killed lobby had not yet moved into the file; of no use without it.
            File.Delete(Path.ChangeExtension(path, null) + "-log" + Path.GetExtension(path));
            return OpenWhole(path);
        }
    }

    static LiteDatabase OpenWhole(string path)
    {
        var file = new LiteDatabase(new ConnectionString { Filename = path });
        try
        {
            // Damage inside shows only where it is read. There are few records, and this also brings them into memory.
            foreach (var name in file.GetCollectionNames())
                foreach (var _ in file.GetCollection(name).FindAll()) { }
            return file;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }
}
