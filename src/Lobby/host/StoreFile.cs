using LiteDB.Engine;

namespace Lobby;

/// <summary>An open database, with its log beside it. After a failure it loses streams and never closes them: so they are ours.</summary>
sealed class StoreFile : IDisposable
{
    readonly FileStream data, log;

    public StoreFile(string path)
    {
        data = new DurableStream(path);
        try
        {
            log = new DurableStream(LogOf(path));
            Engine = new LiteEngine(new EngineSettings { DataStream = data, LogStream = log });
        }
        catch
        {
            log?.Dispose();
            data.Dispose();
            throw;
        }
    }

    public LiteEngine Engine { get; }

    public static string LogOf(string path) => Path.ChangeExtension(path, null) + "-log" + Path.GetExtension(path);

    public void Dispose()
    {
        Engine.Dispose();
        log.Dispose();
        data.Dispose();
    }

    /// <summary>What is flushed outlives a power cut.</summary>
    sealed class DurableStream(string path) : FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0)
    {
        public override void Flush() => Flush(flushToDisk: true);
    }
}
