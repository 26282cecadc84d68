/*
 * Turns one SVG file into baked pictures. Bake loads the XML, completes its gradients, has
 * Svg.Skia build the scene, and then bakes either the marked groups or the whole drawing. Both
 * ways end in Finish, which records the drawing anew through Replay and serializes it. What is
 * wrong with the source is thrown as InvalidDataException and ends up in the shared Problems, so
 * the remaining groups are still baked.
 */
using System.Xml;
using System.Xml.Linq;
using Engine;
using SkiaSharp;
using Svg.Skia;

namespace Pictures;

/// <summary>
/// Drawing is a serialized SKPicture whose length is also in Measures; Place is where a clash of
/// names is reported.
/// </summary>
record BakedPicture(string Atlas, string Name, PackedSprite Measures, byte[] Drawing, Place Place);

/// <summary>
/// One SVG file. Each group with a data-box (x y width height) is a picture of its own, called by the file and its id;
/// data-body (width height, from the group's own origin) is the part that it is placed by, all of it where that is missing;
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
            // Without the line info PlaceOf could not tell where an element stands.
            var root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
            // Must come before the tree is turned back into text below, since Svg.Skia sees only
            // that text.
            foreach (var gradient in root.Descendants().Where(e => e.Name.LocalName is "linearGradient" or "radialGradient")) FillUp(gradient);
            using var svg = new SKSvg();
            // Put first, so that these fonts are asked before the other providers.
            svg.Settings.TypefaceProviders!.Insert(0, new Fonts());
            if (svg.FromSvg(root.ToString(SaveOptions.DisableFormatting)) == null || !svg.TryEnsureRetainedSceneGraph(out _)) throw new InvalidDataException("it can't be drawn");
            // Only direct children of the root count; a data-box deeper down is not looked at.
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

    /// <summary>
    /// Gives a gradient a colour at both ends. A saved picture forgets those that are only implied: one that fades out
    /// half way would fade over its whole length.
    /// </summary>
    static void FillUp(XElement gradient)
    {
        var stops = gradient.Elements().Where(e => e.Name.LocalName == "stop").ToList();
        if (stops.Count == 0) return;
        // A missing offset counts as 0. Stops at 0.2 and 0.5 get a copy of the first at 0 and of
        // the last at 1; a single stop may get both.
        if (stops[0].Attribute("offset")?.Value is not (null or "0")) stops[0].AddBeforeSelf(CopyAt("0", stops[0]));
        if (stops[^1].Attribute("offset")?.Value != "1") stops[^1].AddAfterSelf(CopyAt("1", stops[^1]));

        static XElement CopyAt(string offset, XElement stop)
        {
            var copy = new XElement(stop);
            copy.SetAttributeValue("offset", offset);
            return copy;
        }
    }

    /// <summary>
    /// Turns a failure of one element into a problem at its line, under its id or else the file's
    /// name, and lets Bake go on with the next.
    /// </summary>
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
        var slice = part.Attribute("data-slice") == null ? default : Edges(Numbers(part, "data-slice"));
        if (box[2] <= 0 || box[3] <= 0) throw new InvalidDataException("its data-box is empty");
        // Borders must not be negative and must leave some of the box between them: in a box 40
        // wide, 20 and 20 are refused, 20 and 19 pass. A missing data-slice is all zeros and
        // passes.
        if (Math.Min(Math.Min(slice.Left, slice.Right), Math.Min(slice.Top, slice.Bottom)) < 0 || slice.Left + slice.Right >= box[2] || slice.Top + slice.Bottom >= box[3])
            throw new InvalidDataException("its data-slice leaves no middle to stretch");
        if (!svg.TryGetRetainedSceneNodeById(id, out var node) || svg.CreateRetainedSceneNodeModel(node!, null) is not { } drawing)
            throw new InvalidDataException("it draws nothing");
        return Finish(svg, name, id, drawing, new SKPoint(box[0], box[1]), new SKSize(box[2], box[3]), slice, Bleed(part, box), part);
    }

    BakedPicture BakeWhole(SKSvg svg, XElement root)
    {
        var area = svg.Picture!.CullRect;
        // The path below the source folder names the atlas: icon/a.svg is picture "a" of the atlas
        // "icon". A file directly in the source folder gives an empty path.
        var atlas = Path.GetDirectoryName(Path.GetRelativePath(folder, file))!;
        if (atlas == "") throw new InvalidDataException("it has no group with a data-box; single pictures lie in a folder that names their atlas");
        return Finish(svg, atlas, name, svg.CreateRetainedSceneGraphModel()!, area.Location, area.Size, default, default, root);
    }

    BakedPicture Finish(SKSvg svg, string atlas, string id, ShimSkiaSharp.SKPicture drawing, SKPoint origin, SKSize size, Borders slices, Borders bleed, XElement source)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(size));
        // Clipped before the shift, so the clip is in the picture's own coordinates: what stood at
        // the box's corner lands on 0, 0 and what lies outside the box is cut off.
        canvas.ClipRect(SKRect.Create(size));
        canvas.Translate(-origin.X, -origin.Y);
        using (var inner = Replay.Record(drawing, svg.SkiaModel)) canvas.DrawPicture(inner);
        using var picture = recorder.EndRecording();
        using var data = picture.Serialize();
        return new BakedPicture(atlas, id, new PackedSprite(size.Width, size.Height, slices, bleed, 0, (int)data.Size), data.ToArray(), PlaceOf(source));
    }

    /// <summary>How far the painted box reaches beyond the body on each side.</summary>
    static Borders Bleed(XElement part, float[] box)
    {
        if (part.Attribute("data-body") == null) return default;
        var body = Numbers(part, "data-body", 2);
        if (body[0] <= 0 || body[1] <= 0) throw new InvalidDataException("its data-body is empty");
        var origin = new float[2];
        if (part.Attribute("transform")?.Value is { } transform)
        {
            // The body is measured from the group's origin, and only a plain shift keeps its width
            // and height comparable with the box.
            if (!transform.StartsWith("translate(") || !transform.EndsWith(')')) throw new InvalidDataException("a group with a data-body may only be moved");
            origin = Read(transform[10..^1], 2) ?? throw new InvalidDataException($"its transform '{transform}' is not of the form: translate(x y)");
        }
        // With translate(10 10), box 6 4 30 40 and body 20 25, the left is 10 - 6 = 4, the top 10
        // - 4 = 6, the right 30 - 20 - 4 = 6 and the bottom 40 - 25 - 6 = 9. A side is negative
        // where the body reaches beyond the box.
        var (left, top) = (origin[0] - box[0], origin[1] - box[1]);
        return new Borders(left, top, box[2] - body[0] - left, box[3] - body[1] - top);
    }

    static Borders Edges(float[] numbers) => new(numbers[0], numbers[1], numbers[2], numbers[3]);

    /// <summary>
    /// The attribute must be there; callers check that first.
    /// </summary>
    static float[] Numbers(XElement element, string attribute, int count = 4) => Read(element.Attribute(attribute)!.Value, count)
        ?? throw new InvalidDataException($"its {attribute} '{element.Attribute(attribute)!.Value}' is not {count} numbers");

    /// <summary>
    /// Gives null unless the text is exactly count numbers with single spaces between them: "5,5"
    /// is one word, and a double space makes an empty one. Parsing follows the current culture,
    /// which the program sets to the invariant one at its start.
    /// </summary>
    static float[]? Read(string text, int count)
    {
        var words = text.Split(' ');
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
        {
            if (words.Length != count || !float.TryParse(words[i], out numbers[i])) return null;
        }
        return numbers;
    }

    Place PlaceOf(XElement element) => new(file, ((IXmlLineInfo)element).LineNumber);
}
