using System.Text.Json.Nodes;
using Engine;
using Messages;

namespace WordSort;

/// <summary>
/// Stands in for an outside service that can't be had here: what it is told stands line by line in a file, for the owner of this computer
/// alone. Nobody sends it anywhere.
/// </summary>
/// <param name="name">of the file in <see cref="PathDefine.Services"/></param>
sealed class ServiceDiary(string name)
{
    static readonly PerWorld<Desk> desk = new(() => new());
    readonly JsonLines lines = new($"{PathDefine.Services}{name}.jsonl", World.Current.Workers);

    /// <param name="with">never a token, a secret or a receipt; belongs to the diary from now on</param>
    public void Tell(string call, JsonObject? with = null) => TellLater(call, () => with);

    /// <summary>For moments that players watch: a worker puts the line together.</summary>
    /// <param name="with">uses nothing but values that no longer change</param>
    public void TellLater(string call, Func<JsonObject?> with)
    {
        var time = World.Current.Clock.UtcNow;
        desk.Value.Add(lines, () => new() { ["time"] = time.ToString("yyyy-MM-dd HH:mm:ss.fff"), ["call"] = call, ["with"] = with() });
    }

    /// <summary>Waking a worker is what costs: one takes the lines of all diaries to their files.</summary>
    sealed class Desk
    {
        readonly Workers workers = World.Current.Workers;
        readonly Lock turn = new();
        List<(JsonLines To, Func<JsonObject> Line)> waiting = [];
        Task delivered = Task.CompletedTask;

        public void Add(JsonLines to, Func<JsonObject> line)
        {
            lock (turn)
            {
                waiting.Add((to, line));
                if (waiting.Count == 1) delivered = delivered.ContinueWith(_ => Deliver(), workers);
            }
        }

        void Deliver()
        {
            List<(JsonLines To, Func<JsonObject> Line)> lines;
            lock (turn) (lines, waiting) = (waiting, []);
            foreach (var (to, line) in lines) to.AddLater(line);
        }
    }

    public static JsonObject ToJson(IEnumerable<KeyValuePair<string, string>> texts) =>
        new(texts.Select(text => KeyValuePair.Create(text.Key, (JsonNode?)text.Value)));
}
