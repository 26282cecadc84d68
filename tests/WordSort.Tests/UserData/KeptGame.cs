using System.Diagnostics.CodeAnalysis;
using System.Net.Sockets;
using Engine;
using Lobby;
using wordmsg.user;

namespace WordSort.Tests;

/// <summary>
/// A game that is ended and started again on the same folder, with a lobby of its own. The lobby starts when a test first asks for it;
/// until then it is like one that doesn't answer.
/// </summary>
sealed class KeptGame : IDisposable
{
    const string Key = "key";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("kept");
    Socket listener;

    /// <summary>Known also when nobody answers there any more.</summary>
    string address;

    LobbyHost? host;

    /// <summary>Played on the real screens, from the splash on.</summary>
    bool isPlayed;

    /// <summary>They open by themselves on the home page.</summary>
    bool hasOffers;

    public static KeptGame WithOffers()
    {
        var kept = new KeptGame { isPlayed = true, hasOffers = true };
        kept.Restart();
        return kept;
    }

    public static KeptGame Played(params (string Name, string Text)[] tables)
    {
        var kept = new KeptGame(tables);
        kept.isPlayed = true;
        kept.Restart();
        return kept;
    }

    /// <param name="tables">names and texts of those that are others than the game's own</param>
    public KeptGame(params (string Name, string Text)[] tables)
    {
        Listen();
        foreach (var (name, text) in tables) File.WriteAllText(Path.Combine(folder.CreateSubdirectory("assets/CDNConfig").FullName, name + ".json"), text);
        Game = Start();
    }

    public Headless Game { get; private set; }

    /// <summary>Goes by the game's clock, and logs into the game's log.</summary>
    public Lobby.Lobby Lobby => (host ??= StartLobby()).Lobby;

    /// <summary>The lobby offers the design contest, whose invitation comes to everybody after level 12.</summary>
    public bool HasContest { get; set; }

    /// <summary>The lobby can be worked from outside.</summary>
    public bool HasTools { get; set; }

    LobbyHost StartLobby()
    {
        var started = Wait(() => LobbyHost.Start(listener, new LobbySettings(Path.Combine(folder.FullName, "lobby"))
        {
            Key = Key,
            Clock = new GameTime(this),
            Development = HasTools,
            Log = Log.Error,
        }));
        if (!HasContest) started.Lobby.Get<Files>().Publish(TableList.Activities, (int)ActivityCfgType.ActivityDesigner, "Designer", static () => (1, """{ "sMOnstate": false, "sMLevel": 9999 }"""));
        return started;
    }

    /// <summary>From the splash on to the home page, signed in.</summary>
    /// <param name="passed">levels; who is new begins in one</param>
    public void ReachHome(int? passed = null)
    {
        _ = Lobby;
        Game.RunUntil(() => GameMain.Inst != null);
        if (passed is { } level) UserAssetHub.LevelAsset.SetLevel(level);
        Game.RunUntil(() => MainNavBar.Instance != null && LoginMgr.Instance.LoginFinish);
        Game.Run(1);
    }

    public string PreferencesFile => Path.Combine(folder.FullName, "preferences");

    public void Restart(Action? whileClosed = null, DateTimeOffset? time = null)
    {
        // The lobby would take the first request for one that it has answered.
        if (isPlayed) time ??= Game.Time.GetUtcNow().AddSeconds(1);
        Game.Dispose();
        whileClosed?.Invoke();
        Game = Start(time);
    }

    /// <summary>Ends the lobby and starts another one on the same store, at another address: the game begins anew, too.</summary>
    public void RestartLobby()
    {
        EndLobby();
        Listen();
        Restart(time: Game.Time.GetUtcNow().AddSeconds(1));
    }

    [MemberNotNull(nameof(listener), nameof(address))]
    void Listen()
    {
        listener = LobbyHost.Listen();
        address = LobbyHost.AddressOf(listener, Key);
    }

    /// <summary>From now on nobody answers, and every request fails at once.</summary>
    public void EndLobby()
    {
        if (host != null) Wait(() => host.DisposeAsync().AsTask().ContinueWith(_ => true));
        listener.Dispose();
        host = null;
    }

    // The game's thread would wait for itself.
    static T Wait<T>(Func<Task<T>> work) => Task.Run(work).GetAwaiter().GetResult();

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
        // What is sent before the first frame comes back to the game, too, and not to the test's runner.
        SynchronizationContext.SetSynchronizationContext(World.Current.MainThread);
        LoginMgr.Instance.Adopt(account);
        LoginMgr.Instance.isLogined = true;
        HttpRequestMgr.Instance.token = account.token is { Length: > 0 } token ? token : "unknown";
    }

    /// <summary>Signs this computer in at the lobby.</summary>
    public LoginInfo SignInAtLobby()
    {
        _ = Lobby;
        var login = LoginMgr.Instance;
        var account = Await(LobbyApi.LoginByDevice(new() { deviceId = login.deviceId, seed = login.seed, regTime = login.regTime })).result!;
        SignIn(account);
        return account;
    }

    /// <summary>The clock leaps, once nothing is on its way: the lobby refuses what comes from another time.</summary>
    /// <param name="time">of the server, in milliseconds since 1970</param>
    public void LeapTo(long time)
    {
        Game.Step(2);
        Game.RunUntil(static () => HttpRequestMgr.Instance.IsIdle);
        Game.Time.Advance(TimeSpan.FromMilliseconds(time - TimeHelper.GetServerTimeMs()));
    }

    /// <summary>Lets the game go on until the lobby has answered.</summary>
    /// <exception cref="LobbyFailure"/>
    public T Await<T>(Promise<T> asked) => Await(asked.ToTask());

    public T Await<T>(Task<T> answer)
    {
        Game.RunUntil(() => answer.IsCompleted);
        try { return answer.GetAwaiter().GetResult(); }
        // The lobby's own failures are in the log alone.
        catch (LobbyFailure failure) when (failure.Message == "Internal Server Error")
        {
            throw new LobbyFailure($"{failure.Message}. Logged: {string.Join("\n", Game.Errors.Distinct())}");
        }
    }

    /// <summary>The routes on which the game has sent something, the last part of each.</summary>
    public IEnumerable<string> Sent
    {
        get
        {
            // It goes out with the next frame.
            Game.Step(2);
            return Game.Logged.Where(entry => entry.Text.StartsWith("Http Send: ", StringComparison.Ordinal)).Select(entry => entry.Text.Split(',')[0].Split(' ', '/')[^1]);
        }
    }

    Headless Start(DateTimeOffset? time = null)
    {
        var game = new Headless(new WorldSettings
        {
            Time = new ManualTime(time),
            AssetFolders = [.. new WorldSettings().AssetFolders, Path.Combine(folder.FullName, "assets")],
            OpenData = () => new DataFolder(folder.FullName),
            Device = new(new DeviceInfo("Game", "game", "0") { UniqueId = "this one", Region = "US" }),
        });
        if (!hasOffers) NoOffer.Instead(NoOffer.Sales);
        GameDefine.Build = new BuildSettings(Development: true, Servers: new LobbyServers(address));
        if (isPlayed)
        {
            game.World.Scenes.Load("Launch");
            return game;
        }
        GameDefine.Init();
        var main = SceneObject.Create("GameMain");
        main.Add<Intel>();
        main.Add<Launcher>();
        main.Add<MBSocket>();
        LaunchScene.StartModules();
        TrackMgr.Instance.Init();
        GameMain.LoadData();
        return game;
    }

    public void Dispose()
    {
        EndLobby();
        Game.Dispose();
        folder.Delete(true);
    }

    /// <summary>The clock of whichever game runs.</summary>
    sealed class GameTime(KeptGame kept) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => kept.Game.Time.GetUtcNow();
    }
}
