using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Messages;

/// <summary>
/// Files with a JSON object on each line, for what is told to nobody but the owner of this computer, who alone can read them. One worker
/// writes all lines that wait, for waking it is what costs. A full file becomes the one older file beside it, ending in ".old".
/// </summary>
/// <param name="workers">null = the runtime's own threads</param>
public sealed class JsonLines(TaskScheduler? workers = null)
{
    /// <summary>Bytes of one file.</summary>
    public const int Limit = 1_000_000;

    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    readonly Lock turn = new();
    List<(string Path, Func<JsonObject> Line)> waiting = [];

    /// <summary>Ends when all that was added until now is written or lost.</summary>
    public Task Written { get; private set; } = Task.CompletedTask;

    /// <summary>Safe on every thread.</summary>
    /// <param name="line">made by the worker, later, so of nothing but values that no longer change; left out when that fails</param>
    public void Add(string path, Func<JsonObject> line)
    {
        lock (turn)
        {
            waiting.Add((path, line));
            if (waiting.Count == 1) Written = Written.ContinueWith(_ => WriteWaiting(), workers ?? TaskScheduler.Default);
        }
    }

    void WriteWaiting()
    {
        List<(string Path, Func<JsonObject> Line)> lines;
        lock (turn) (lines, waiting) = (waiting, []);
        foreach (var file in lines.GroupBy(static line => line.Path, static line => line.Line))
        {
            // What can't be written, as on a full disk, is lost without a word: whoever logs errors to this file would never end.
            try { Append(file.Key, file); }
            catch (Exception) { }
        }
    }

    static void Append(string path, IEnumerable<Func<JsonObject>> lines)
    {
        using var text = new MemoryStream();
        var length = File.Exists(path) ? new FileInfo(path).Length : 0;
        foreach (var line in lines)
        {
            var bytes = Make(line);
            if (bytes.Length is 0 or >= Limit) continue;
            if (length + text.Length + bytes.Length >= Limit)
            {
                Append(path, text);
                File.Move(path, path + ".old", overwrite: true);
                length = 0;
            }
            text.Write(bytes);
            text.WriteByte((byte)'\n');
        }
        Append(path, text);
    }

    static byte[] Make(Func<JsonObject> line)
    {
        try { return JsonSerializer.SerializeToUtf8Bytes(line(), Readable); }
        catch (Exception) { return []; }
    }

    /// <summary>Adds the text whole or not at all, and empties it.</summary>
    static void Append(string path, MemoryStream text)
    {
        CreateFolderOf(path);
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.Read, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(path, options);
        var length = file.Seek(0, SeekOrigin.End);
        try
        {
            file.Write(text.GetBuffer(), 0, (int)text.Length);
        }
        catch
        {
            file.SetLength(length);
            throw;
        }
        text.SetLength(0);
    }

    static void CreateFolderOf(string path)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
