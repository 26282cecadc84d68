using System.Reflection;
using Engine;
using wordmsg.user;
using WordSort;

if (args is ["shot", ..]) return Shots.Draw(args[1..]);

// The region is the player's only until the game sets its own culture.
var info = new DeviceInfo("Word Sort", "wordsort", GameDefine.InsideVersion);
DataFolder data;
try { data = new DataFolder(DataFolder.DefaultRoot(info.ProductName)); }
catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"{info.ProductName} is running already, or can't use its files: {failure.Message}");
    return 1;
}

// The first record of a process takes a tenth of a second: on a worker, while the window opens.
var records = new LoginInfo { gameLevel = new() { data = new() }, dailyLevel = new() { data = new() }, props = new() { data = [new()] } };
Task.Run(() => JsonConvertUtils.FromJson<LoginInfo>(JsonConvertUtils.ToJson(records))).Forget("readying the records");

using var window = new GameWindow(new WindowSettings(info.ProductName) { ApplicationId = info.ApplicationId, Software = args.Contains("software") });
// A development build reads the files that people edit, and shows their changes at once.
var source = BuiltWith("AssetSource") is { } folder && Directory.Exists(folder) ? folder : null;
var built = Path.Combine(AppContext.BaseDirectory, "assets");
using var world = new World(new WorldSettings
{
    Screen = window.Screen,
    OpenData = () => data,
    Device = new DesktopDevice(info with { ScreenWidth = window.Screen.Width, ScreenHeight = window.Screen.Height }, window),
    AssetFolders = source == null ? [built] : [built, source],
});
if (source != null) world.Assets.WatchTemplates();
window.SetIcon([.. new[] { 32, 16, 24, 48, 64, 128, 256 }.Select(size => world.Assets.Sprite($"icon/{size}")!)]);
GameDefine.Build = new BuildSettings(Enum.Parse<VersionType>(BuiltWith("Environment")!), bool.Parse(BuiltWith("Development")!));
world.Device.Network.Follow();
OpenSound(world).Forget("opening the sound card");

world.Scenes.Load(args.Contains("demo") ? "Demo" : "Launch");
new GameLoop(window, world).Run();
return 0;

static string? BuiltWith(string key) =>
    Assembly.GetExecutingAssembly().GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(data => data.Key == key)?.Value;

// The first picture doesn't wait for it.
static async Task OpenSound(World world) => world.Sound.Device = await Task.Run(SdlSoundDevice.Open);
