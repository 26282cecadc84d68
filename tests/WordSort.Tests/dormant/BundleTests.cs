/*
 * Loads assets out of bundle files: downloaded from a local PictureServer, written by hand into
 * module folders under PathDefine.Updates, or named by plain paths such as Sound/level_continue.
 * The load managers are singletons, so the tests create no loader themselves; they step the
 * KeptGame until the callbacks have filled a local list. Fetch carries the download case and runs
 * once with the server up and once after it is gone. The later tests count callbacks to tell who
 * is served at once, who waits and who gets nothing.
 */
using Engine;
using SkiaSharp;

namespace WordSort.Tests;

public sealed class BundleTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    /// <summary>Asks for a bundle and lets the game go on until it is there.</summary>
    SKImage Fetch(string url)
    {
        // The listener is added before the request, so the bundle can't arrive unheard. The first
        // LoadBundle must return null, which after a restart also proves that nothing was left in
        // memory; the second returns the very instance the event delivered.
        BaseBundle? loaded = null;
        EventManager.Instance.onLoadBundle.AddListener(bundle => loaded = bundle);
        Assert.Null(AssetBundleManager.Instance.LoadBundle(url));
        kept.Game.RunUntil(() => loaded != null);
        Assert.Same(loaded, AssetBundleManager.Instance.LoadBundle(url));
        return AssetBundleManager.Instance.LoadAssetBundleFile<SKImage>(loaded, "Icon")!;
    }

    [Fact]
    public void A_picture_comes_from_a_published_bundle_and_offline_at_the_next_start()
    {
        string url;
        // The server ends with this block while the url outlives it, so the Fetch after the
        // restart can be served from the disk alone.
        using (var server = new PictureServer())
        {
            url = server.Address + "../heads.ab";
            Assert.Equal(30, Fetch(url).Width);
            // An error page is no bundle.
            AssetBundleManager.Instance.LoadBundle(server.Address + "missing");
            AssetBundleManager.Instance.LoadBundle(server.Address + "text");
            // Three requests are the bundle, "missing" and "text". The error text is matched
            // letter by letter, with the spelling the game logs.
            kept.Game.RunUntil(() => server.Requests == 3 && kept.Game.Errors.Contains("assetbunlde is null"));
        }
        kept.Restart();
        Assert.Equal(30, Fetch(url).Width);

        // A damaged file goes, and is downloaded again.
        var file = Assert.Single(Directory.GetFiles(PathDefine.Updates));
        // Exactly one file lay in the folder, so neither error page was stored as a bundle. With
        // the server gone, the sign to wait for is that the damaged file disappears.
        kept.Restart(() => File.WriteAllText(file, "half a bun"));
        AssetBundleManager.Instance.LoadBundle(url);
        kept.Game.RunUntil(() => !File.Exists(file));
    }

    [Fact]
    public void Assets_of_a_module_come_from_its_folder_alone()
    {
        kept.Game.Step();
        void Write(string file, byte[] bytes) => SafeFile.Write(PathDefine.Updates + file, bytes);
        // The manifest names what "note" depends on, relative to the parent of the module's
        // folder: common/wheel.ab is written to cars/common. The second entry climbs upward, and
        // the deviceId file written below must keep its content.
        Write("cars/5/manifest.dp", """{"note": ["common/wheel.ab", "../../deviceId"]}"""u8.ToArray());
        Write("cars/common/wheel.ab", PictureServer.Bundle());
        Write("cars/5/resources/note.ab", PictureServer.Bundle(("note.txt", "wheels"u8.ToArray())));
        // The second asset bears the bundle's own name but is no picture, so the texture and
        // sprite loaders have to pick icon.png by its kind.
        Write("cars/5/resources/icon_3.ab", PictureServer.Bundle(("icon.png", PictureServer.Picture(7)), ("icon_3.xml", "<Node/>"u8.ToArray())));
        Write("cars/5/resources/broken.ab", "no bundle"u8.ToArray());
        var outside = PathDefine.NoDelete + "deviceId";
        SafeFile.Write(outside, "mine");
        static PathInfo Car(string path) => new("cars/5", path, LoadMethod.AssetBundle);

        var told = new List<object?>();
        // "Note" and "note" both find note.ab, so the case of the name doesn't matter.
        EngineObjectLoadMgr.Instance.Load(Car("Note"), told.Add);
        TextLoadMgr.Instance.Load(Car("note"), told.Add);
        TextureLoadMgr.Instance.Load(Car("icon_3"), texture => told.Add(texture?.Width));
        SpriteLoadMgr.Instance.LoadAsync(Car("icon_3"), sprite => told.Add(sprite?.Size.Width));
        kept.Game.RunUntil(() => told.Count == 4);
        // The list holds objects, so the types count too: the texture's width is the int 7, the
        // sprite's the float 7.
        Assert.Equal(["wheels", "wheels", 7, 7f], told);
        Assert.Equal("mine", File.ReadAllText(outside));

        var unreadable = 0;
        TextureLoadMgr.Instance.Load(Car("broken"), told.Add, () => unreadable++);
        TextureLoadMgr.Instance.Load(Car("nothing"), told.Add, () => unreadable++);
        // Both calls still report to told, 4 + 2 = 6, but just one of them also runs the last
        // callback. No step lies between call and check, so Load has to finish before it returns.
        Assert.Equal((1, 6), (unreadable, told.Count));
        Assert.False(File.Exists(PathDefine.Updates + "cars/5/resources/broken.ab"));
        // The same name in another module is another thing.
        TextLoadMgr.Instance.Load(new PathInfo("cars/6", "note", LoadMethod.AssetBundle), told.Add);
        Assert.Null(told[^1]);
    }

    [Fact]
    public void All_who_ask_for_an_asset_get_it_also_when_the_first_one_leaves()
    {
        kept.Game.Step();
        var told = new List<string>();
        SoundClip? clip = null;
        AudioClipLoader? Ask(string name) => AudioClipLoadMgr.Instance.LoadAsync(new PathInfo("Sound/level_continue"), loaded =>
        {
            told.Add(name);
            clip = loaded;
        });
        // All three ask before the clip has arrived. Disposing the first loader withdraws its
        // callback alone, so two names are heard, in the order of asking.
        var (first, second, third) = (Ask("first"), Ask("second"), Ask("third"));
        first!.Dispose();
        kept.Game.RunUntil(() => told.Count == 2);
        Assert.Equal(["second", "third"], told);
        Assert.NotNull(clip);
        // As long as somebody holds it, it is there at once.
        second!.Dispose();
        var fourth = Ask("fourth");
        Assert.Equal("fourth", told[^1]);
        third!.Dispose();
        fourth!.Dispose();
        // With the third and fourth gone nobody holds the clip, so the fifth has to wait: told
        // stays at second, third and fourth.
        Ask("fifth");
        Assert.Equal(3, told.Count);

        var copies = new List<SceneObject?>();
        var lamp = new PathInfo("Prefabs/Game/UI/Words/Lamp");
        GameObjectLoadMgr.Instance.LoadAsync(lamp, copies.Add);
        GameObjectLoadMgr.Instance.LoadAsync(lamp, copies.Add);
        kept.Game.RunUntil(() => copies.Count == 2);
        // Unlike the clip, a prefab is delivered as a separate copy to each caller. An unknown
        // path delivers null, and at once.
        Assert.NotSame(copies[0]!, copies[1]);
        GameObjectLoadMgr.Instance.Load(new PathInfo("Prefabs/Nowhere"), copies.Add);
        Assert.Null(copies[2]);
        // What nobody knows how to read is not delivered.
        GameObjectLoadMgr.Instance.Load(new PathInfo("", "Prefabs/Nowhere", (LoadMethod)7), copies.Add);
        Assert.Equal(3, copies.Count);
    }

    [Fact]
    public void A_picture_that_is_loaded_at_once_ends_the_waiting_of_others()
    {
        kept.Game.Step();
        var rail = new PathInfo("Atlas/parts-windows/loading-rail");
        var widths = new List<int>();
        void Told(SKImage? picture) => widths.Add(picture!.Width);
        TextureLoadMgr.Instance.LoadAsync(rail, Told);
        TextureLoadMgr.Instance.LoadAsync(rail, Told);
        Assert.Empty(widths);
        TextureLoadMgr.Instance.Load(rail, Told);
        // The direct load tells its own caller and at least one of the two who wait. Half a second
        // later the count is exactly three, so nobody was left out or told twice.
        Assert.InRange(widths.Count, 2, 3);
        Assert.True(widths[0] > 0);
        kept.Game.Run(0.5);
        Assert.Equal(3, widths.Count);
    }
}
