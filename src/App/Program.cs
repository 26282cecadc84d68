using System.Reflection;
using Engine;
using Lobby;
using wordmsg.user;
using WordSort;

if (args is ["shot", ..]) return Shots.Draw(args[1..]);

// The region is the player's only until the game sets its own culture.
var info = new DeviceInfo("Word Sort", "wordsort", GameDefine.InsideVersion);
var folder = DataFolder.DefaultRoot(info.ProductName);
// A second player on this computer has data and an account of his own; so has the demo, which tries things on them.
if ((After("player") ?? (args.Contains("demo") ? "demo" : null)) is { } player)
{
    folder += " " + PathDefine.FileName(player);
    if (info.UniqueId != "") info = info with { UniqueId = $"{info.UniqueId} {player}" };
}
var asked = After("lobby");
if (asked is not (null or "off") && !LobbyRoute.IsSafe(asked))
{
    Console.Error.WriteLine($"{asked} is no lobby's address: it begins with https://, or with http:// and leads to this computer");
    return 1;
}
DataFolder data;
try { data = new DataFolder(folder); }
catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
{
    GameWindow.ShowError(info.ProductName, $"{info.ProductName} is running already, or can't use its files:\n{failure.Message}");
    return 1;
}

NeededCode.Ready(data);

// The servers of the build's environment, another lobby, none, or the game's own.
var chosen = BuiltWith("Environment") is { Length: > 0 } set ? set : null;
var environment = chosen ?? nameof(VersionType.RELEASE);
using var own = asked == null && chosen == null ? new GameLobby() : null;
var lobby = asked == "off" ? GameLobby.Nowhere : own?.Address ?? asked;

// Each kind of record takes its time once: on a worker, while the window opens.
Task.Run(ReadyRecords).Forget("readying the records");

GameWindow opened;
try { opened = new GameWindow(new WindowSettings(info.ProductName) { ApplicationId = info.ApplicationId, Software = args.Contains("software") }); }
catch (NotSupportedException failure)
{
    GameWindow.ShowError(info.ProductName, $"{info.ProductName} can’t open its window:\n{failure.Message}");
    return 1;
}
using var window = opened;
// A development build reads the files that people edit, and shows their changes at once.
var source = BuiltWith("AssetSource") is { } assets && Directory.Exists(assets) ? assets : null;
var built = Path.Combine(AppContext.BaseDirectory, "assets");
using var world = new World(new WorldSettings
{
    Screen = window.Screen,
    OpenData = () => data,
    Device = new DesktopDevice(info with { ScreenWidth = window.Screen.Width, ScreenHeight = window.Screen.Height }, window),
    AssetFolders = source == null ? [built] : [built, source],
});
if (source != null) world.Assets.WatchTemplates();
var development = bool.Parse(BuiltWith("Development")!);
GameDefine.Build = new BuildSettings(Enum.Parse<VersionType>(environment), development, lobby == null ? null : new LobbyServers(lobby));
// A lobby on this computer is there without a network.
if (lobby == null || !new Uri(lobby).IsLoopback) world.Device.Network.Follow();
OpenSound(world).Forget("opening the sound card");

world.Scenes.Load(args.Contains("demo") ? "Demo" : "Launch");
var loop = new GameLoop(window, world);
if (own != null && development) Log.Info($"The lobby's address: {own.Address}");
loop.Shown += () =>
{
    own?.Start(new LobbySettings(Path.Combine(data.Root, "Lobby"))
    {
        Region = info.Region,
        Development = development,
        Log = text => Log.Error($"The lobby: {text}"),
    });
    window.SetIcon([.. new[] { 32, 16, 24, 48, 64, 128, 256 }.Select(size => world.Assets.Sprite($"icon/{size}")!)]);
};
loop.Run();
return 0;

// What follows a word on the command line.
string? After(string word) => args.SkipWhile(arg => arg != word).Skip(1).FirstOrDefault();

static void ReadyRecords()
{
    var account = new LoginInfo { gameLevel = new() { data = new() }, dailyLevel = new() { data = new() }, props = new() { data = [new()] } };
    JsonConvertUtils.FromJson<LoginInfo>(JsonConvertUtils.ToJson(account));
    var holders = typeof(GameDefine).Assembly.GetTypes().Select(type => type.BaseType)
        .Where(type => type is { IsGenericType: true, ContainsGenericParameters: false }).ToLookup(type => type!.GetGenericTypeDefinition());
    // In the order in which they are needed.
    foreach (var kind in (Type[])[typeof(BaseJsonLoader<,>), typeof(BaseConfigLoader<,>), typeof(CacheWithKey<>)])
        foreach (var holder in holders[kind]) JsonConvertUtils.Options.GetTypeInfo(holder!.GenericTypeArguments[^1]);
}

static string? BuiltWith(string key) =>
    Assembly.GetExecutingAssembly().GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(data => data.Key == key)?.Value;

// The first picture doesn't wait for it. Headphones may be plugged in later, and a sound server may end and come back.
static async Task OpenSound(World world)
{
    world.Sound.Device = await Task.Run(() => SdlSoundDevice.Open());
    while (true)
    {
        await Task.Delay(TimeSpan.FromSeconds(3));
        if (world.Sound.Device is SdlSoundDevice { HasCard: true }) continue;
        world.Sound.Device = null;
        world.Sound.Device = await Task.Run(() => SdlSoundDevice.Open(again: true));
    }
}
