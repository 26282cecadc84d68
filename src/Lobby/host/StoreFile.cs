using System.Numerics;
using System.Text.Json;
using Engine;
using LiteDB;
using LiteDB.Engine;

namespace Lobby;

/// <summary>
/// An open database with its log beside it: texts by their ids, each with a checksum, for the database itself notices few of its damages.
/// After a failure it loses streams and never closes them: so they are ours.
/// </summary>
sealed class StoreFile : IDisposable
{
    /// <summary>Bytes.</summary>
    public const int LongestId = 1000;

    /// <summary>Half of what the database waits for.</summary>
    const int LongestLog = 4_000_000;

    const string Records = "records", Id = "_id", Value = "value", Sum = "sum";

    readonly FileStream data, log;
    readonly LiteEngine engine;

    public StoreFile(string path)
    {
        data = new DurableStream(path);
        try
        {
            log = new DurableStream(LogOf(path));
            engine = new LiteEngine(new EngineSettings { DataStream = data, LogStream = log });
        }
        catch
        {
            log?.Dispose();
            data.Dispose();
            throw;
        }
    }

    public static string LogOf(string path) => Path.ChangeExtension(path, null) + "-log" + Path.GetExtension(path);

    /// <summary>Null for each that is damaged. Some damages end it with an exception.</summary>
    public IEnumerable<StoredText?> ReadAll() => Read(new Query()).Select(Check);

    /// <summary>The same one by one, which takes longer and gets past every record.</summary>
    public IEnumerable<StoredText?> ReadEach()
    {
        foreach (var id in Read(new Query { Select = Id }).Select(static record => record[Id]).ToList())
        {
            StoredText? found = null;
            try { found = Check(Read(new Query { Where = { Query.EQ(Id, id) } }).First()); }
            catch (Exception damage) when (damage is not IOException) { }
            yield return found;
        }
    }

    IEnumerable<BsonDocument> Read(Query query)
    {
        using var reader = engine.Query(Records, query);
        while (reader.Read()) yield return reader.Current.AsDocument;
    }

    static StoredText? Check(BsonDocument record)
    {
        var (id, text, sum) = (record[Id], record[Value], record[Sum]);
        return id.IsString && text.IsString && (sum.IsNull ? IsJson(text.AsString) : sum == Checksum(id.AsString, text.AsString))
            ? new(id.AsString, text.AsString, HasChecksum: !sum.IsNull) : null;
    }

    /// <summary>All of it or, when the process is killed or the power fails, nothing.</summary>
    /// <param name="texts">null where there is none any more</param>
    public void Write(IEnumerable<(string Id, string? Text)> texts)
    {
        // The database moves a long log by itself, even before the end of it is on the disk.
        if (log.Length > LongestLog) EmptyLog();
        engine.BeginTrans();
        foreach (var (id, text) in texts)
        {
            if (text == null) engine.Delete(Records, [id]);
            else engine.Upsert(Records, [new BsonDocument { [Id] = id, [Value] = text, [Sum] = Checksum(id, text) }], BsonAutoId.ObjectId);
        }
        engine.Commit();
        log.Flush();
    }

    /// <summary>What is written stands in the log until now and then the database moves it. From here on the file is whole without it.</summary>
    public void EmptyLog() => engine.Checkpoint();

    public void Dispose()
    {
        try { engine.Dispose(); }
        finally
        {
            log.Dispose();
            data.Dispose();
        }
    }

    static long Checksum(string id, string text)
    {
        var sum = uint.MaxValue;
        foreach (var letter in id) sum = BitOperations.Crc32C(sum, letter);
        foreach (var letter in text) sum = BitOperations.Crc32C(sum, letter);
        return sum;
    }

    static bool IsJson(string text)
    {
        try
        {
            using var json = JsonDocument.Parse(text);
            return true;
        }
        catch (JsonException) { return false; }
    }

    /// <summary>What is flushed outlives a power cut.</summary>
    sealed class DurableStream(string path) : FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0)
    {
        public override void Flush() => Disk.Force(SafeFileHandle);
    }
}

/// <param name="HasChecksum">older lobbies wrote none</param>
readonly record struct StoredText(string Id, string Text, bool HasChecksum);
