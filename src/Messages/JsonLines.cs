using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Messages;

/// <summary>
/// A file with a JSON object on each line, for what is told to nobody but the owner of this computer, who alone can read it. A worker writes
/// all lines that wait at once. A full file becomes the one older file beside it, ending in ".old".
/// </summary>
/// <param name="workers">null = the runtime's own threads</param>
public sealed class JsonLines(string path, TaskScheduler? workers = null)
{
    /// <summary>Bytes of one file.</summary>
    public const int Limit = 1_000_000;

    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    readonly Lock turn = new();
    List<Func<JsonObject>> waiting = [];

    /// <summary>Ends when all that was added until now is written or lost.</summary>
    public Task Written { get; private set; } = Task.CompletedTask;

    /// <summary>Safe on every thread. The line belongs to the writer from now on.</summary>
    public void Add(JsonObject line) => AddLater(() => line);

    /// <summary>The worker makes the line, too: for moments in which each part of a millisecond counts. One that fails is left out.</summary>
    public void AddLater(Func<JsonObject> line)
    {
        lock (turn)
        {
            waiting.Add(line);
            if (waiting.Count == 1) Written = Written.ContinueWith(_ => WriteWaiting(), workers ?? TaskScheduler.Default);
        }
    }

    void WriteWaiting()
    {
        List<Func<JsonObject>> lines;
        lock (turn) (lines, waiting) = (waiting, []);
        // What can't be written, as on a full disk, is lost without a word: whoever logs errors to this file would never end.
        try
        {
            Append(lines);
        }
        catch (Exception) { }
    }

    void Append(List<Func<JsonObject>> lines)
    {
        using var text = new MemoryStream();
        var length = File.Exists(path) ? new FileInfo(path).Length : 0;
        foreach (var line in lines)
        {
            var bytes = Make(line);
            if (bytes.Length is 0 or >= Limit) continue;
            if (length + text.Length + bytes.Length >= Limit)
            {
                Append(text);
                File.Move(path, path + ".old", overwrite: true);
                length = 0;
            }
            text.Write(bytes);
            text.WriteByte((byte)'\n');
        }
        Append(text);
    }

    static byte[] Make(Func<JsonObject> line)
    {
        try { return JsonSerializer.SerializeToUtf8Bytes(line(), Readable); }
        catch (Exception) { return []; }
    }

    /// <summary>Adds the text whole or not at all, and empties it.</summary>
    void Append(MemoryStream text)
    {
        CreateFolder();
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

    void CreateFolder()
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
