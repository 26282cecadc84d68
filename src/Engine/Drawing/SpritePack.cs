using System.Text;

namespace Engine;

/// <summary>
/// A picture's measures in the pack: the size of its painting in units, the edges that keep their size, how far it reaches
/// beyond the body, where its drawing lies.
/// </summary>
public readonly record struct PackedSprite(float Width, float Height, Borders Slices, Borders Bleed, long Start, int Length);

/// <summary>The names of one atlas, each with the number of its picture. Several names may lead to one picture.</summary>
public readonly record struct PackedAtlas(string Name, KeyValuePair<string, int>[] Sprites);

/// <summary>
/// The file that holds every picture of the game: the index first, then the drawings, each read only when it is asked for.
/// The build writes it, the game reads it; both compile this file.
/// </summary>
public sealed record SpritePack(PackedSprite[] Sprites, PackedAtlas[] Atlases)
{
    const uint Mark = 0x32_43_49_50; // "PIC2"

    /// <summary>The drawings follow in the order of the sprites, whose starts are set here.</summary>
    public void Write(Stream file, IEnumerable<byte[]> drawings)
    {
        var index = new MemoryStream();
        var writer = new BinaryWriter(index, Encoding.UTF8);
        long start = 0;
        writer.Write(Sprites.Length);
        foreach (var (width, height, slices, bleed, _, length) in Sprites)
        {
            writer.Write(width);
            writer.Write(height);
            Write(writer, slices);
            Write(writer, bleed);
            writer.Write(start);
            writer.Write(length);
            start += length;
        }
        writer.Write(Atlases.Length);
        foreach (var atlas in Atlases)
        {
            writer.Write(atlas.Name);
            writer.Write(atlas.Sprites.Length);
            foreach (var (name, sprite) in atlas.Sprites)
            {
                writer.Write(name);
                writer.Write(sprite);
            }
        }
        var head = new BinaryWriter(file);
        head.Write(Mark);
        head.Write((int)index.Length);
        index.WriteTo(file);
        foreach (var drawing in drawings) file.Write(drawing);
    }

    public static SpritePack Read(Stream file)
    {
        var head = new BinaryReader(file);
        if (head.ReadUInt32() != Mark) throw new InvalidDataException("this is no pack of pictures, or one of another version");
        var length = head.ReadInt32();
        var reader = new BinaryReader(new MemoryStream(head.ReadBytes(length)), Encoding.UTF8);
        var drawings = sizeof(uint) + sizeof(int) + length;
        var sprites = new PackedSprite[reader.ReadInt32()];
        for (var i = 0; i < sprites.Length; i++)
        {
            sprites[i] = new PackedSprite(reader.ReadSingle(), reader.ReadSingle(), ReadBorders(reader), ReadBorders(reader),
                drawings + reader.ReadInt64(), reader.ReadInt32());
        }
        var atlases = new PackedAtlas[reader.ReadInt32()];
        for (var i = 0; i < atlases.Length; i++)
        {
            atlases[i] = new PackedAtlas(reader.ReadString(), new KeyValuePair<string, int>[reader.ReadInt32()]);
            foreach (ref var sprite in atlases[i].Sprites.AsSpan()) sprite = new(reader.ReadString(), reader.ReadInt32());
        }
        return new SpritePack(sprites, atlases);
    }

    static void Write(BinaryWriter writer, Borders borders)
    {
        writer.Write(borders.Left);
        writer.Write(borders.Top);
        writer.Write(borders.Right);
        writer.Write(borders.Bottom);
    }

    static Borders ReadBorders(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}
