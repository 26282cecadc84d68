using Engine;
using wordmsg.user;

namespace WordSort.Tests;

/// <summary>A game that is ended and started again on the same folder.</summary>
sealed class KeptGame : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("kept");

    public KeptGame() => Game = Start();

    public Headless Game { get; private set; }
    public string PreferencesFile => Path.Combine(folder.FullName, "preferences");

    public void Restart(Action? whileClosed = null)
    {
        Game.Dispose();
        whileClosed?.Invoke();
        Game = Start();
    }

    /// <summary>Another player signs in.</summary>
    public static void SignIn(string deviceId) => LoginMgr.Instance.Adopt(new LoginInfo { deviceId = deviceId, userId = 7 });

    Headless Start()
    {
        var game = new Headless(new WorldSettings
        {
            OpenData = () => new DataFolder(folder.FullName),
            Device = new(new DeviceInfo("Game", "game", "0") { UniqueId = "this one" }),
        });
        ModuleCenter.Instance.Initialize();
        LoginMgr.Instance.Init();
        return game;
    }

    public void Dispose()
    {
        Game.Dispose();
        folder.Delete(true);
    }
}
