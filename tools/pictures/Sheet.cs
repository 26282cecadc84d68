using System.Xml;
using System.Xml.Linq;
using Engine;
using SkiaSharp;
using Svg.Skia;

namespace Pictures;

record BakedPicture(string Atlas, string Name, PackedSprite Measures, byte[] Drawing, Place Place);

/// <summary>
/// One SVG file. Each group with a data-box (x y width height) is a picture of its own, called by the file and its id;
/// data-slice gives the borders that keep their size. A file without such groups is one picture, called by its folder and name.
/// </summary>
class Sheet(string folder, string file, Problems problems)
{
    readonly string name = Path.GetFileNameWithoutExtension(file);

    public List<BakedPicture> Bake()
    {
        var baked = new List<BakedPicture>();
        try
        {
            var root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
            using var svg = new SKSvg();
            svg.Settings.TypefaceProviders!.Insert(0, new Fonts());
            if (svg.Load(file) == null || !svg.TryEnsureRetainedSceneGraph(out _)) throw new InvalidDataException("it can't be drawn");
            var parts = root.Elements().Where(e => e.Attribute("data-box") != null).ToList();
            foreach (var part in parts) Guard(part, () => baked.Add(BakePart(svg, part)));
            if (parts.Count == 0) Guard(root, () => baked.Add(BakeWhole(svg, root)));
        }
        catch (Exception failure) when (failure is XmlException or InvalidDataException)
        {
            problems.Add(new Place(file, (failure as XmlException)?.LineNumber ?? 1), failure.Message);
        }
        return baked;
    }

    void Guard(XElement element, Action bake)
    {
        try { bake(); }
        catch (InvalidDataException failure)
        {
            problems.Add(PlaceOf(element), $"{element.Attribute("id")?.Value ?? name}: {failure.Message}");
        }
    }

    BakedPicture BakePart(SKSvg svg, XElement part)
    {
        var id = part.Attribute("id")?.Value ?? throw new InvalidDataException("a group with a data-box needs an id");
        var box = Numbers(part, "data-box");
        var slice = part.Attribute("data-slice") == null ? [0, 0, 0, 0] : Numbers(part, "data-slice");
        if (box[2] <= 0 || box[3] <= 0) throw new InvalidDataException("its data-box is empty");
        if (slice.Any(edge => edge < 0) || slice[0] + slice[2] >= box[2] || slice[1] + slice[3] >= box[3])
            throw new InvalidDataException("its data-slice leaves no middle to stretch");
        if (!svg.TryGetRetainedSceneNodeById(id, out var node) || svg.CreateRetainedSceneNodeModel(node!, null) is not { } drawing)
            throw new InvalidDataException("it draws nothing");
        return Finish(svg, name, id, drawing, new SKPoint(box[0], box[1]), new SKSize(box[2], box[3]), new Borders(slice[0], slice[1], slice[2], slice[3]), part);
    }

    BakedPicture BakeWhole(SKSvg svg, XElement root)
    {
        var area = svg.Picture!.CullRect;
        var atlas = Path.GetDirectoryName(Path.GetRelativePath(folder, file))!;
        if (atlas == "") throw new InvalidDataException("it has no group with a data-box; single pictures lie in a folder that names their atlas");
        return Finish(svg, atlas, name, svg.CreateRetainedSceneGraphModel()!, area.Location, area.Size, default, root);
    }

    BakedPicture Finish(SKSvg svg, string atlas, string id, ShimSkiaSharp.SKPicture drawing, SKPoint origin, SKSize size, Borders borders, XElement source)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(size));
        canvas.ClipRect(SKRect.Create(size));
        canvas.Translate(-origin.X, -origin.Y);
        using (var inner = Replay.Record(drawing, svg.SkiaModel)) canvas.DrawPicture(inner);
        using var picture = recorder.EndRecording();
        using var data = picture.Serialize();
        return new BakedPicture(atlas, id, new PackedSprite(size.Width, size.Height, borders, 0, (int)data.Size), data.ToArray(), PlaceOf(source));
    }

    static float[] Numbers(XElement element, string attribute)
    {
        var words = element.Attribute(attribute)!.Value.Split(' ');
        var numbers = new float[4];
        for (var i = 0; i < 4; i++)
        {
            if (words.Length != 4 || !float.TryParse(words[i], out numbers[i]))
                throw new InvalidDataException($"its {attribute} '{element.Attribute(attribute)!.Value}' is not four numbers");
        }
        return numbers;
    }

    Place PlaceOf(XElement element) => new(file, ((IXmlLineInfo)element).LineNumber);
}
