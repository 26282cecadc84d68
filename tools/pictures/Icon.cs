using SkiaSharp;

namespace Pictures;

/// <summary>One picture in several sizes, as Windows shows it for a program.</summary>
static class Icon
{
    public static void Write(string path, IEnumerable<BakedPicture> sizes)
    {
        var images = sizes.OrderBy(size => size.Measures.Width).Select(size => (Size: (int)size.Measures.Width, Data: Draw(size))).ToArray();
        using var file = new BinaryWriter(File.Create(path));
        // The file's kind and how many pictures it has, then the size and place of each, then the pictures.
        file.Write((short)0);
        file.Write((short)1);
        file.Write((short)images.Length);
        var start = 6 + 16 * images.Length;
        foreach (var (size, data) in images)
        {
            // A byte has no room for 256, which is written as 0.
            file.Write((byte)size);
            file.Write((byte)size);
            file.Write((short)0);
            file.Write((short)1);
            file.Write((short)32);
            file.Write(data.Length);
            file.Write(start);
            start += data.Length;
        }
        foreach (var (_, data) in images) file.Write(data);
    }

    static byte[] Draw(BakedPicture picture)
    {
        using var image = new SKBitmap((int)picture.Measures.Width, (int)picture.Measures.Height);
        using (var canvas = new SKCanvas(image))
        using (var drawing = SKPicture.Deserialize(picture.Drawing)) canvas.DrawPicture(drawing);
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
