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
    static readonly PerWorld<JsonLines> lines = new(() => new(World.Current.Workers));
    readonly string path = $"{PathDefine.Services}{name}.jsonl";

    /// <param name="with">never a token, a secret or a receipt; belongs to the diary from now on</param>
    public void Tell(string call, JsonObject? with = null) => TellLater(call, () => with);

    /// <summary>For moments that players watch: a worker puts the line together.</summary>
    /// <param name="with">uses nothing but values that no longer change</param>
    public void TellLater(string call, Func<JsonObject?> with)
    {
        var time = World.Current.Clock.UtcNow;
        lines.Value.Add(path, () => new() { ["time"] = time.ToString("yyyy-MM-dd HH:mm:ss.fff"), ["call"] = call, ["with"] = with() });
    }

    public static JsonObject ToJson(IEnumerable<KeyValuePair<string, string>> texts) =>
        new(texts.Select(text => KeyValuePair.Create(text.Key, (JsonNode?)text.Value)));
}
