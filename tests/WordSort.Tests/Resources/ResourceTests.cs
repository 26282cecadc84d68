/*
 * These tests follow names and addresses to the things they stand for: file names made from
 * outside text, built-in prefabs, sprites and sounds, and pictures loaded over HTTP. A picture
 * passes through three stages, the cache in memory, the Head folder on disk and the server. The
 * picture tests clear the first, damage the second and count requests at the third to tell which
 * one answered.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class ResourceTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    static ResourcesManager Resources => ResourcesManager.Instance;

    [Theory]
    [InlineData("support_7.png", true)]
    [InlineData("CfgVersionInfo", true)]
    [InlineData("", false)]
    [InlineData("..", false)]
    [InlineData(".hidden", false)]
    [InlineData("../NoDelete/deviceId", false)]
    [InlineData("a\\b", false)]
    [InlineData("C:x", false)]
    [InlineData("a\0b", false)]
    [InlineData("photo?id=7", false)]
    [InlineData("nul.png", false)]
    [InlineData("COM1", false)]
    [InlineData("ends.", false)]
    [InlineData("صورة", false)]
    public void A_name_from_outside_is_a_file_name_only_when_it_is_plain(string outside, bool plain)
    {
        var name = PathDefine.FileName(outside);
        Assert.Equal(plain, name == outside);
        Assert.True(PathDefine.IsPlain(name));
        // Different texts must get different names, also when both had to be replaced, or two
        // things from outside would share one file.
        Assert.NotEqual(name, PathDefine.FileName(outside + "x"));
    }

    [Fact]
    public void Built_in_things_are_found_by_path_and_what_is_missing_is_nothing()
    {
        Assert.NotNull(Resources.LoadAltasSprite("parts-windows", "loading-rail"));
        // Without a part's name the component found belongs to the object called Image; with one
        // it is that part's own.
        Assert.Equal("Image", Resources.Load<Image>("Prefabs/Game/UI/Words/Lamp", null)!.Owner.Name);
        Assert.Equal("Pot", Resources.Load<Image>("Prefabs/Game/UI/Words/Lamp", null, "Pot")!.Owner.Name);
        Assert.Null(Resources.Load<Image>("Prefabs/Nowhere", null));
        Assert.Null(Resources.LoadConfig("CDNConfig/Nowhere"));
        Assert.Null(Resources.LoadAltasSprite("parts-windows", "nothing"));
        Assert.Empty(game.Errors);
        // A missing sprite in a known atlas is silent, but a missing atlas is logged, so the check
        // for no errors has to come before this call.
        Assert.Null(Resources.LoadAltasSprite("nowhere", "nothing"));
        Assert.Equal(["cant find target atlas nowhere"], game.Errors);
    }

    [Fact]
    public void Every_named_sound_exists()
    {
        // The cast demands that each public field of SoundDefine is a string; the field's name is
        // passed along to tell which sound is missing.
        foreach (var constant in typeof(SoundDefine).GetFields())
            Assert.True(game.World.Assets.Find((string)constant.GetValue(null)!, ".sound") != null, constant.Name);
    }

    [Fact]
    public void A_picture_is_downloaded_once_kept_and_read_again()
    {
        // From the first frame on, awaited work comes back to the game and not to the test's runner.
        game.Step();
        SceneObject.Create("GameMain").Persist();
        using var server = new PictureServer();
        var shown = new List<ResCache>();
        var failed = 0;
        void Ask(string url) => Resources.GetRes(url, ResourceEnum.Head, shown.Add, () => failed++);

        // The address holds characters that a file name may not, so it can't be used as the name
        // on disk unchanged.
        var picture = server.Address + "photo?id=../7";
        Ask(picture);
        // Asked for while the first is still on its way: both get the same object from one
        // request.
        Ask(picture);
        game.RunUntil(() => shown.Count == 2);
        Assert.Same(shown[0], shown[1]);
        Assert.Equal((30, 20), (shown[0].Sprite.Size.Width, shown[0].Sprite.Size.Height));
        Assert.Equal(1, server.Requests);
        // The file must be written before the memory is cleared, or the next request would have
        // nowhere to read from but the server.
        game.RunUntil(() => game.World.Data.Files("Head").Count == 1);

        Resources.ClearCache();
        Ask(picture);
        game.RunUntil(() => shown.Count == 3);
        Assert.Equal(1, server.Requests);

        // A damaged file is replaced.
        File.WriteAllText(game.World.Data.Files("Head")[0], "half a pict");
        // Without this the picture would come from memory and the damaged file would not be read.
        Resources.ClearCache();
        Ask(picture);
        game.RunUntil(() => shown.Count == 4);
        Assert.Equal(2, server.Requests);

        // Each of the eight has to report failure once and show nothing, whether the address is no
        // web address, leads to a local file or gets an answer that is no picture.
        foreach (var wrong in new[] { "", "unkown", server.Address + "text", server.Address + "missing", "file:///etc/hostname", "/etc/hostname", "head.png", server.Address + "1025" }) Ask(wrong);
        game.RunUntil(() => failed == 8);
        Assert.Equal(4, shown.Count);
        // It is shown before it is written.
        game.RunUntil(() => game.World.Data.Files("Head") is [var file] && new FileInfo(file).Length > 100);
        // The damaged text was 11 bytes long, so a single file of more than 100 bytes is the new
        // download, and it decodes to the full width of 30.
        Assert.Equal(30, LoadManager.Decode(File.ReadAllBytes(game.World.Data.Files("Head")[0])).Width);
    }

    [Fact]
    public void Pictures_whose_addresses_end_alike_are_kept_apart()
    {
        // From the first frame on, awaited work comes back to the game and not to the test's runner.
        game.Step();
        SceneObject.Create("GameMain").Persist();
        using var server = new PictureServer();
        var shown = 0;
        // Two files must appear, so the name on disk has to depend on more than the last part of
        // the address.
        foreach (var player in new[] { "1", "2" }) Resources.GetRes($"{server.Address}{player}/face.png", ResourceEnum.Head, _ => shown++, null);
        game.RunUntil(() => shown == 2 && game.World.Data.Files("Head").Count == 2);
    }

    /// <summary>
    /// Reading Value gives 0 and setting it throws, so whoever fills in this component meets an
    /// exception from its own code.
    /// </summary>
    sealed class Fragile : Component
    {
        public int Value { get => 0; set => throw new InvalidOperationException("on purpose"); }
    }
}
