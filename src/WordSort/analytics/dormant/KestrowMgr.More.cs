/*
 * Hands domain lists and flush requests by name to diary, doing nothing while it is null, and
 * writes custom log lines stamped with the local time to hundredths of a second.
 */
using System.Text.Json.Nodes;

namespace WordSort;

public sealed partial class KestrowMgr
{
    public void UpdateDomains(IEnumerable<string> domains) => diary?.Tell("UpdateDomains", new() { ["domains"] = new JsonArray([.. domains.Select(domain => (JsonNode)domain)]) });

    /// <summary>A line with the time of day.</summary>
    public void WriteTimedLog(string tag, string line) => WriteCustomLog(tag, $"{DateTimeOffset.FromUnixTimeMilliseconds(TimeHelper.GetLocalTimeMs()).ToLocalTime():HH:mm:ss.ff} : {line}");

    public void FlushTrackLog() => diary?.Tell("FlushTrackLog", []);
    public void Flush() => diary?.Tell("Flush", []);
}
