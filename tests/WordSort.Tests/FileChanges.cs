using System.Collections.Concurrent;

namespace WordSort.Tests;

/// <summary>Sees each step in which files below a folder change, so that a test can stop the world after any of them.</summary>
sealed class FileChanges : IDisposable
{
    readonly FileSystemWatcher watcher;

    /// <param name="folder">ends in "/"</param>
    public FileChanges(string folder)
    {
        watcher = new FileSystemWatcher(folder) { IncludeSubdirectories = true, NotifyFilter = NotifyFilters.FileName };
        watcher.Created += (_, change) => Seen.Enqueue(new(folder, change.Name!));
        watcher.Renamed += (_, change) => Seen.Enqueue(new(folder, change.Name!, change.OldName));
        watcher.Deleted += (_, change) => Seen.Enqueue(new(folder, change.Name!, Deleted: true));
        watcher.EnableRaisingEvents = true;
    }

    public ConcurrentQueue<Change> Seen { get; } = [];

    public void Dispose() => watcher.Dispose();

    public sealed record Change(string Folder, string Name, string? Before = null, bool Deleted = false)
    {
        /// <summary>Does the same in another folder, with what the file holds by now.</summary>
        public void Repeat(string other)
        {
            if (Before != null) File.Delete(other + Before);
            if (Deleted) File.Delete(other + Name);
            // Not renamed yet: killed while writing.
            else File.WriteAllText(other + Name, Before == null ? "{ \"purch" : File.ReadAllText(Folder + Name));
        }
    }
}
