using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <param name="Position">from the box's pivot, y upward</param>
/// <param name="Texture">0,0 = the lower left corner of all that is painted, 1,1 = its upper right</param>
public record struct Vertex(Vector2 Position, Vector2 Texture, Color Color);

/// <summary>Changes a graphic's vertices before they are drawn: flips, bends, shades. It sits on the graphic's object and is asked when the graphic changed.</summary>
public interface IMeshEffect
{
    void Change(Mesh mesh);
}

/// <summary>A picture laid over triangles.</summary>
public sealed class Mesh
{
    public List<Vertex> Vertices { get; } = [];
    public List<ushort> Triangles { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    public void AddQuad(Vector2 from, Vector2 to, Vector2 textureFrom, Vector2 textureTo, Color color)
    {
        var first = (ushort)Vertices.Count;
        Vertices.Add(new(from, textureFrom, color));
        Vertices.Add(new(new(from.X, to.Y), new(textureFrom.X, textureTo.Y), color));
        Vertices.Add(new(to, textureTo, color));
        Vertices.Add(new(new(to.X, from.Y), new(textureTo.X, textureFrom.Y), color));
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    public void AddTriangle(int a, int b, int c)
    {
        Triangles.Add((ushort)a);
        Triangles.Add((ushort)b);
        Triangles.Add((ushort)c);
    }

    /// <summary>For one draw: positions from the box's upper left corner, texture places in pixels of the picture.</summary>
    internal SKVertices ToSkia(Rect box, SKRect painted, Color tint)
    {
        var count = Vertices.Count;
        var positions = new SKPoint[count];
        var textures = new SKPoint[count];
        var colors = new SKColor[count];
        var vertices = CollectionsMarshal.AsSpan(Vertices);
        for (var i = 0; i < count; i++)
        {
            ref var vertex = ref vertices[i];
            positions[i] = new(vertex.Position.X - box.X, box.Top - vertex.Position.Y);
            textures[i] = new(painted.Left + vertex.Texture.X * painted.Width, painted.Bottom - vertex.Texture.Y * painted.Height);
            colors[i] = (vertex.Color * tint).ToSkia();
        }
        return SKVertices.CreateCopy(SKVertexMode.Triangles, positions, textures, colors, [.. Triangles]);
    }
}
