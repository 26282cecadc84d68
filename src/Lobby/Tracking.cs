using System.Text.Json;
using Kestrow;
using Messages;
using wordmsg.game;

namespace Lobby;

/// <summary>
/// Keeps what the game's tracking tells, for people at work on the game to read: the last records, each once, however often it comes.
/// They lie in a file of their own, for whatever is in the store is read at each start.
/// </summary>
public sealed class Tracking(Lobby lobby) : Feature
{
    public const int Most = 10_000;

    readonly string path = Path.Combine(lobby.Settings.Folder, "tracking.jsonl");

    /// <summary>Of all records in the file; null until the first ones come.</summary>
    HashSet<string>? ids;

    public override void Serve()
    {
        AnswerTracking<TrackData, VoidResponse>(LobbyPaths.Tracking, (_, batch) => Keep(batch.info));
        Answer<UploadOnlineDurationReq, VoidResponse>("api/WordGameService/UploadOnlineDuration", (_, _) => new());
        Answer<TrackingRequest, VoidResponse>("api/EventLogService/tracking", (_, _) => new());
    }

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<Buried> Records => lobby.Alone(() => Lines().TakeLast(Most).Select(line => MessageJson.Read<Buried>(line)!).ToList());

    VoidResponse Keep(List<Buried> batch)
    {
        ids ??= [.. Lines().Select(line => IdOf(line)!)];
        var added = batch.DistinctBy(record => record.data_id).Where(record => !ids.Contains(record.data_id)).ToList();
        // Each line begins with its break: what a kill leaves unfinished spoils no other.
        File.AppendAllText(path, string.Concat(added.Select(record => "\n" + MessageJson.Write(record))));
        ids.UnionWith(added.Select(record => record.data_id));
        if (ids.Count >= 2 * Most) DropOldest();
        return new();
    }

    void DropOldest()
    {
        var last = Lines().TakeLast(Most).ToList();
        File.WriteAllText(path + ".new", string.Concat(last.Select(line => "\n" + line)));
        File.Move(path + ".new", path, overwrite: true);
        ids = null;
    }

    IEnumerable<string> Lines() => File.Exists(path) ? File.ReadLines(path).Where(line => IdOf(line) != null) : [];

    /// <summary>Null for a line that is no record.</summary>
    static string? IdOf(string line)
    {
        if (line == "") return null;
        try
        {
            using var record = JsonDocument.Parse(line);
            return record.RootElement.GetProperty(nameof(Buried.data_id)).GetString();
        }
        catch (JsonException) { return null; }
    }
}
