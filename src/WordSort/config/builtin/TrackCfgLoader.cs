using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace WordSort;

/// <summary>An event of the game's own tracking. Its senders change it: the next event starts from what the last one left.</summary>
public sealed class TrackCfg
{
    /// <summary>The number by which the game names it.</summary>
    public long id { get; init; }

    /// <summary>The page it happens on.</summary>
    public string url { get; set; } = "";

    public string eventId { get; set; } = "";
    public string eventName { get; set; } = "";
    public int eventType { get; init; }

    /// <summary>What goes with every such event, as JSON.</summary>
    public string ext { get; init; } = "{}";

    [JsonIgnore] public JsonObject jsonData { get; set; } = [];
}

public sealed class TrackCfgLoader : BaseJsonLoader<TrackCfgLoader, List<TrackCfg>>
{
    readonly Dictionary<long, TrackCfg> trackDict = [];

    protected override string GetJsonPath() => "Config/TrackCfg";

    public TrackCfg? GetCfg(long id) => trackDict.GetValueOrDefault(id);

    protected override void OnInit()
    {
        base.OnInit();
        foreach (var row in values)
        {
            row.jsonData = JsonNode.Parse(row.ext)!.AsObject();
            trackDict.Add(row.id, row);
        }
    }
}
