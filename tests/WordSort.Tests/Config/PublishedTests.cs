using Engine;

namespace WordSort.Tests;

/// <summary>For what is published while the game is out there: a server with the files, and a game that starts again on the same folder.</summary>
public abstract class PublishedTests : IDisposable
{
    protected readonly string folder = Directory.CreateTempSubdirectory("published").FullName;
    private protected readonly FileServer server = new();
    protected Headless game;

    protected PublishedTests() => game = Start();

    /// <summary>What is there before the first frame.</summary>
    protected virtual void Begin() { }

    protected void Restart()
    {
        game.Dispose();
        game = Start();
    }

    Headless Start()
    {
        var started = new Headless(new WorldSettings { OpenData = () => new DataFolder(folder) });
        GameDefine.Build = new BuildSettings(Servers: server);
        GameDefine.Init();
        Begin();
        // From the first frame on, awaited work comes back to the game and not to the test's runner.
        started.Step();
        return started;
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        Directory.Delete(folder, true);
    }
}
