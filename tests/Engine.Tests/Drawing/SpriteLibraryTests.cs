using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine.Tests.Drawing;

public sealed class SpriteLibraryTests : IDisposable
{
    static readonly string Sources = Path.Combine(ProjectFolder(), "assets", "Atlas");
    readonly SpriteLibrary library = SpriteLibrary.Open(SpriteLibrary.BuiltInFile);

    public void Dispose() => library.Dispose();

    [Fact]
    public void EveryPictureOfTheSheetsIsThereInItsSizeAndDrawsSomething()
    {
        using var raster = new SpriteRaster { WindowDensity = .25f };
        var sheets = Directory.GetFiles(Sources, "*.svg");
        Assert.NotEmpty(sheets);
        foreach (var sheet in sheets)
        {
            foreach (var group in XDocument.Load(sheet).Root!.Elements().Where(e => e.Attribute("data-box") != null))
            {
                var id = group.Attribute("id")!.Value;
                var box = group.Attribute("data-box")!.Value.Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
                var sprite = library.Find(Path.GetFileNameWithoutExtension(sheet), id);
                Assert.True(sprite != null, $"{sheet} {id} is missing");
                Assert.Equal(new SKSize(box[2], box[3]), sprite.Painted);
                Assert.Equal(group.Attribute("data-body")!.Value, FormattableString.Invariant($"{sprite.Size.Width:0.##} {sprite.Size.Height:0.##}"));
                using var pixels = raster.Get(sprite, .25f).Image.PeekPixels();
                Assert.True(pixels.GetPixelSpan().ContainsAnyExcept((byte)0), $"{sheet} {id} is empty");
            }
        }
    }

    [Fact]
    public void EveryTableLineLeadsToThePictureItNames()
    {
        var lines = 0;
        foreach (var table in Directory.GetFiles(Sources, "*.atlas"))
        {
            foreach (var line in File.ReadLines(table).Where(l => l.Contains('=')))
            {
                var words = line.Split('=', StringSplitOptions.TrimEntries);
                var sprite = library.Find(Path.GetFileNameWithoutExtension(table), words[0]);
                Assert.True(sprite != null && sprite == library.Find(words[1]), $"{table}: {line}");
                lines++;
            }
        }
        Assert.True(lines > 0);
    }

    [Fact]
    public void LettersInPicturesArriveWithoutTheirFont()
    {
        using var raster = new SpriteRaster();
        using var pixels = raster.Get(library.Find("parts-windows/emblem-raw")!, 1).Image.PeekPixels();
        var ink = 0;
        for (var x = 0; x < pixels.Width; x++)
        {
            if (pixels.GetPixelColor(x, 126) == new SKColor(0xff204857)) ink++;
        }
        Assert.InRange(ink, 80, 250); // W and O, cut through their middle
    }

    [Theory]
    [InlineData("parts/tile-normal", true)]
    [InlineData("PARTS/Tile-Normal", true)]
    [InlineData("game/PANELBG_1", true)]
    [InlineData("pictures/icon", true)]
    [InlineData("Game/panelbg_12", false)]
    [InlineData("Nowhere/panelbg_1", false)]
    [InlineData("panelbg_1", false)]
    [InlineData("", false)]
    public void NamesAreFoundInAnyCaseAndMissingOnesAreNull(string path, bool found) => Assert.Equal(found, library.Find(path) != null);

    [Fact]
    public void AnotherFileIsRefused()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "no pictures in here");
        Assert.Throws<InvalidDataException>(() => SpriteLibrary.Open(file));
        File.Delete(file);
    }

    static string ProjectFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "WordSort.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
