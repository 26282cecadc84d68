/*
 * Offers tables and level maps in two steps: service answers tell the game which versions exist,
 * and the page under LobbyPaths.Files hands out the text whose address holds that version. Publish
 * and PublishLevel fill two dictionaries that both steps read, and publishing under a key again
 * replaces the former entry. A table's version and text come from a function that is called at
 * each listing and lookup, while a level's are fixed when it is published.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using wordmsg.game;

namespace Lobby;

/// <summary>The three lists of tables, which the game asks after each sign-in.</summary>
public enum TableList { Game, GiftPacks, Activities }

/// <summary>Tables, and maps of levels, that are newer than those the game brings along.</summary>
public sealed class Files(Lobby lobby) : Feature
{
    sealed record Table(string Name, Func<(long Version, string Text)> Now);

    readonly ConcurrentDictionary<(TableList List, int Type), Table> tables = [];
    readonly ConcurrentDictionary<(LevelResourceType Kind, int Level), (string Version, string Map)> levels = [];

    public override void Serve()
    {
        Answer<VoidRequest, GetCfgResp>("api/WordGameService/GetCfg", (_, _) => List(TableList.Game));
        Answer<VoidRequest, GetCfgResp>("api/WordGameService/GetActivityCfg", (_, _) => List(TableList.Activities));
        Answer<VoidRequest, GetGiftPackResp>("api/WordGameService/GiftPackCfg", (_, _) => ListGiftPacks());
        Answer<LevelResourceReq, LevelResourceResp>("api/WordGameService/LevelResource", ListLevels);
        Page(LobbyPaths.Files, Send);
    }

    /// <summary>The game fetches a table when its version is another than that of its copy.</summary>
    /// <param name="type">its number on the list</param>
    /// <param name="now">its version, above 0, and its text; asked each time, so that it can change by itself</param>
    public void Publish(TableList list, int type, string name, Func<(long Version, string Text)> now) => tables[(list, type)] = new Table(name, now);

    /// <summary>
    /// The version is the first 32 of the 64 hex digits of the text's SHA-256, as long as an MD5 in
    /// hex, and is sent as md5Code. It depends on the text alone, so publishing an unchanged map
    /// again keeps its address.
    /// </summary>
    public void PublishLevel(LevelResourceType kind, int level, string map) =>
        levels[(kind, level)] = (Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(map)))[..32], map);

    IEnumerable<(int Type, long Version)> On(TableList list) =>
        tables.Where(table => table.Key.List == list).OrderBy(table => table.Key.Type).Select(table => (table.Key.Type, table.Value.Now().Version));

    GetCfgResp List(TableList list)
    {
        var reply = new GetCfgResp();
        reply.FileConfigInfos.AddRange(On(list).Select(table => new FileConfigInfo { fileType = table.Type, publishVersion = table.Version }));
        return reply;
    }

    GetGiftPackResp ListGiftPacks()
    {
        var reply = new GetGiftPackResp();
        reply.GiftPackConfigInfos.AddRange(On(TableList.GiftPacks).Select(table => new GiftPackConfigInfo { fileType = table.Type, publishVersion = table.Version }));
        return reply;
    }

    LevelResourceResp ListLevels(Account player, LevelResourceReq asked)
    {
        var reply = new LevelResourceResp();
        // Both ends count: from 5 to 7 gives the published ones of 5, 6 and 7. A start above the
        // end gives an empty list.
        reply.data.AddRange(levels.Where(map => map.Key.Kind == asked.levelResourceType && map.Key.Level >= asked.startLevel && map.Key.Level <= asked.endLevel)
            .OrderBy(map => map.Key.Level).Select(map => new LevelInfo { level = map.Key.Level, md5Code = map.Value.Version }));
        return reply;
    }

    async Task Send(HttpContext http)
    {
        // The request's path begins with a slash that LobbyPaths.Files lacks, hence one character
        // more.
        var path = http.Request.Path.Value![(LobbyPaths.Files.Length + 1)..];
        if (lobby.Alone(() => Find(path)) is { } text) await http.Response.WriteAsync(text);
        else http.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    string? Find(string path)
    {
        foreach (var ((list, _), table) in tables)
        {
            var folder = list switch { TableList.GiftPacks => "GiftPack/", TableList.Activities => "Activity/", _ => "" };
            if (!path.StartsWith($"Config/{folder}{table.Name}/", StringComparison.Ordinal)) continue;
            var (version, text) = table.Now();
            // A gift pack table "Shop" at version 7 is found only as
            // "Config/GiftPack/Shop/Shop_7". Once its function returns 8, the old address finds
            // nothing.
            if (path == $"Config/{folder}{table.Name}/{table.Name}_{version}") return text;
        }
        // Without a match the default tuple has a null Map, which Send turns into 404. Levels with
        // the same text share a version, so it doesn't matter which is found.
        return levels.Values.FirstOrDefault(map => path == $"level/{map.Version}.json").Map;
    }
}
