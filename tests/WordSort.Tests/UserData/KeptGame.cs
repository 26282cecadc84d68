using Engine;
using wordmsg.user;

namespace WordSort.Tests;

/// <summary>A game that is ended and started again on the same folder.</summary>
sealed class KeptGame : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("kept");

    /// <param name="tables">names and texts of those that are others than the game's own</param>
    public KeptGame(params (string Name, string Text)[] tables)
    {
        foreach (var (name, text) in tables) File.WriteAllText(Path.Combine(folder.CreateSubdirectory("assets/CDNConfig").FullName, name + ".json"), text);
        Game = Start();
    }

    public Headless Game { get; private set; }
    public string PreferencesFile => Path.Combine(folder.FullName, "preferences");

    public void Restart(Action? whileClosed = null, DateTimeOffset? time = null)
    {
        Game.Dispose();
        whileClosed?.Invoke();
        Game = Start(time);
    }

    /// <summary>How much has reached the disk. Later changes are added behind it.</summary>
    public long Written => new FileInfo(PreferencesFile).Length;

    /// <summary>Ends the game as a kill does, now or when so much was written, and starts it again at the same time.</summary>
    public void Kill(long? written = null)
    {
        var left = written ?? Written;
        var now = Game.Time.GetUtcNow();
        Restart(() =>
        {
            using var file = File.Open(PreferencesFile, FileMode.Open);
            file.SetLength(left);
        }, now);
    }

    /// <summary>Another player signs in.</summary>
    public static void SignIn(string deviceId) => SignIn(new LoginInfo { deviceId = deviceId, userId = 7 });

    public static void SignIn(LoginInfo account)
    {
        LoginMgr.Instance.Adopt(account);
        LoginMgr.Instance.isLogined = true;
    }

    /// <summary>The addresses to which the game has sent something, the last part of each.</summary>
    public IEnumerable<string> Sent => Game.Logged.Where(entry => entry.Text.Contains("/api/")).Select(entry => entry.Text.Split('/')[^1]);

    Headless Start(DateTimeOffset? time = null)
    {
        var game = new Headless(new WorldSettings
        {
            Time = new ManualTime(time),
            AssetFolders = [.. new WorldSettings().AssetFolders, Path.Combine(folder.FullName, "assets")],
            OpenData = () => new DataFolder(folder.FullName),
            Device = new(new DeviceInfo("Game", "game", "0") { UniqueId = "this one" }),
        });
        GameDefine.Build = new BuildSettings(Development: true);
        GameDefine.Init();
        ModuleCenter.Instance.Initialize();
        ConfigMgr.Instance.Initialize();
        LoginMgr.Instance.Init();
        ModuleCenter.Instance.ReloadCache();
        CacheLoadMgr.Instance.InitAll(force: false);
        return game;
    }

    public void Dispose()
    {
        Game.Dispose();
        folder.Delete(true);
    }
}
