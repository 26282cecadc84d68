using Engine;
using WordSort;

if (args is ["shot", ..]) return Shots.Draw(args[1..]);

// The region is the player's only until the game sets its own culture.
var info = new DeviceInfo("Word Sort", "wordsort", "0.1.0");
using var window = new GameWindow(new WindowSettings(info.ProductName) { ApplicationId = info.ApplicationId, Software = args.Contains("software") });
using var world = new World(new WorldSettings
{
    Screen = window.Screen,
    Device = new DesktopDevice(info with { ScreenWidth = window.Screen.Width, ScreenHeight = window.Screen.Height }, window),
    SoundDevice = SdlSoundDevice.Open(),
    AssetFolders = AssetFolders(),
});
world.Scenes.Load("Demo");
new GameLoop(window, world).Run();
return 0;

// A development build reads the files that people edit, and shows their changes at once.
static string[] AssetFolders()
{
    var built = Path.Combine(AppContext.BaseDirectory, "assets");
    var source = System.Reflection.Assembly.GetExecutingAssembly().GetCustomAttributes(false)
        .OfType<System.Reflection.AssemblyMetadataAttribute>().FirstOrDefault(data => data.Key == "AssetSource")?.Value;
    return source != null && Directory.Exists(source) ? [built, source] : [built];
}
