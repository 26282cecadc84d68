namespace Lobby;

/// <summary>What all features share.</summary>
public sealed class Lobby : IDisposable
{
    readonly Dictionary<Type, Feature> features;
    readonly CancellationTokenSource closing = new();

    internal Lobby(LobbySettings settings, string address)
    {
        (Settings, Address, Closing) = (settings, address, closing.Token);
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(settings.Folder);
        else Directory.CreateDirectory(settings.Folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        Store = new Store(Path.Combine(settings.Folder, "lobby.db"), settings.Log);
        Players = new ComputerPlayers(settings.Region);
        features = typeof(Feature).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)
            .ToDictionary(type => type, type => (Feature)(Activator.CreateInstance(type, type.GetConstructor([]) == null ? [this] : [])!));
        foreach (var feature in features.Values) feature.Serve();
    }

    public LobbySettings Settings { get; }

    /// <summary>Ends in "/". Never kept: the port changes with each start.</summary>
    public string Address { get; }

    public Store Store { get; }
    public Switches Switches { get; } = new();
    public ComputerPlayers Players { get; }

    /// <summary>How far the lobby's clock is ahead of the computer's.</summary>
    public TimeSpan ClockShift { get; set; }

    /// <summary>In milliseconds since 1970. What grows with time is computed from it, never counted.</summary>
    public long Now => (Settings.Clock.GetUtcNow() + ClockShift).ToUnixTimeMilliseconds();

    internal CancellationToken Closing { get; }
    internal IEnumerable<Feature> Features => features.Values;

    /// <summary>Another feature.</summary>
    public T Get<T>() where T : Feature => (T)features[typeof(T)];

    /// <summary>Nothing else is answered meanwhile, and what the work stores is kept as a whole or, after an exception, not at all.</summary>
    public T Alone<T>(Func<T> work)
    {
        lock (Turn) return Store.InOnePiece(work);
    }

    /// <summary>Held by whoever is answered.</summary>
    internal Lock Turn { get; } = new();

    /// <summary>Ends what waits.</summary>
    internal void Close()
    {
        closing.Cancel();
        Switches.TakeAllBack();
    }

    public void Dispose()
    {
        lock (Turn) Store.Dispose();
        closing.Dispose();
    }
}
