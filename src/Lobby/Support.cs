using System.Collections.Concurrent;
using wordmsg.game;

namespace Lobby;

/// <summary>Tells of newer versions of the game, and that it may report its failures: the reports stay on this computer.</summary>
public sealed class Support : Feature
{
    readonly ConcurrentDictionary<Module, VersionInfo> versions = [];

    public override void Serve()
    {
        Answer<VoidRequest, VersionConfigResponse>("api/WordGameService/VersionCfg", (_, _) =>
        {
            var reply = new VersionConfigResponse();
            reply.result.AddRange(versions.Values);
            return reply;
        });
        Answer<VoidRequest, CsAllowedReply>("api/WordUserService/CrashTracking", (_, _) => new() { result = true });
    }

    /// <summary>Until the lobby ends.</summary>
    /// <param name="tipLevel">1 = tell players once a day, 2 = each time, 3 = they can't go on without it</param>
    public void Announce(string version, int tipLevel, Module module = Module.MODULE_ALL) =>
        versions[module] = new() { module = module, version = version, tipLevel = tipLevel };
}
