/*
 * Drives the download manager and the table of addresses against a small file server in the test.
 * Task builds a download whose callbacks write to the list told, and the tests wait on the length
 * of that list and compare it with what the server was asked for.
 */
using Engine;

namespace WordSort.Tests;

public sealed class DownloadTests : IDisposable
{
    readonly FileServer server = new();
    readonly Headless game = new();
    readonly List<string> told = [];

    public DownloadTests()
    {
        // The build must point to the test server before Init, so that the download addresses lead
        // there.
        GameDefine.Build = new BuildSettings(Servers: server);
        GameDefine.Init();
        // From the first frame on, awaited work comes back to the game and not to the test's runner.
        game.Step();
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// A download through the network leaves two entries: its text or error code, then its name
    /// with True or False. The waits below count on that. The message is kept only for codes that
    /// are not positive, and an empty file name gives an empty address.
    /// </summary>
    ConfigDownLoadTask Task(string file, Action<string>? use = null) => new("Test--->", file == "" ? "" : GameDefine.GetFileCdnUrl() + file, file,
        (text, name) =>
        {
            told.Add($"{name} is {text}");
            use?.Invoke(text);
        },
        (code, message) => told.Add($"{code} {(code > 0 ? "" : message)}".Trim()), maxRetryTime: 3, (name, arrived) => told.Add($"{name} {arrived}"));

    [Fact]
    public void Every_download_ends_once_whatever_happens()
    {
        server.Files["a"] = "text";
        server.Files["b"] = "other";
        ConfigDownloadMgr.Instance.AddTask(Task("a"));
        game.RunUntil(() => told.Count == 2);
        ConfigDownloadMgr.Instance.AddTask(Task("missing"));
        game.RunUntil(() => told.Count == 4);
        // The receiver throws while it uses the text. The download must still end with "b True",
        // and the exception goes to the log once.
        ConfigDownloadMgr.Instance.AddTask(Task("b", _ => throw new InvalidOperationException("on purpose")));
        game.RunUntil(() => told.Count == 6);
        // Without an address the answer is there at once, with no wait and no second entry.
        ConfigDownloadMgr.Instance.AddTask(Task(""));
        Assert.Equal(["a is text", "a True", "404", "missing False", "b is other", "b True", "-1 Download url is null"], told);
        // "missing" is asked for four times, the first try and three more, but its failure is told
        // once.
        Assert.Equal(["a", "missing", "missing", "missing", "missing", "b"], server.Asked);
        Assert.Contains("on purpose", Assert.Single(game.Errors));
    }

    [Fact]
    public void Downloads_wait_for_the_network_and_one_address_is_asked_once()
    {
        server.Files["a"] = "text";
        var network = game.World.Device.Network;
        network.Kind = NetworkKind.None;
        ConfigDownloadMgr.Instance.AddTask(Task("a"));
        ConfigDownloadMgr.Instance.AddTask(Task("a"));
        game.Run(1);
        Assert.Empty(told);
        network.Kind = NetworkKind.Mobile;
        // Two entries are those of a single download, although the task was added twice.
        game.RunUntil(() => told.Count == 2);
        // Leaves time for a second request to show itself before the server's list is checked.
        game.Run(0.5);
        Assert.Equal(["a"], server.Asked);
    }

    [Theory]
    [InlineData("""{ "GameApiUrl": ["https://elsewhere.example/"] }""", true)]
    [InlineData("<html>Please log in</html>", false)]
    public void The_table_of_addresses_is_kept_and_never_followed(string text, bool kept)
    {
        server.Files["Domain/DomainCfg"] = text;
        var (service, lobby) = (new DomainService(), GameDefine.GetApiBaseUrl());
        service.Initialize();
        // Ends either way: a good table sets domainCfg, a page in its place logs an error.
        game.RunUntil(() => service.domainCfg != null || game.Errors.Any());
        game.Step(2);
        Assert.Equal(kept ? text : null, Utils.ReadEncryptedFile(PathDefine.CDNConfigs + "Domain/DomainCfg"));
        Assert.Equal(kept, service.domainCfg?.GameApiUrl is ["https://elsewhere.example/"]);
        // Even a table that was read and kept leaves the lobby's address as it was.
        Assert.Equal(lobby, GameDefine.GetApiBaseUrl());
    }
}
