using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A way to draw: one of the shaders in "Shaders/", with its named values. A shader gets the picture as "picture", its size in
/// "size", and gives the colour at a point, in units of the graphic's box from its upper left corner.
/// </summary>
public sealed class Material(string shader)
{
    readonly Dictionary<string, float[]> values = [];

    public string Shader { get; } = shader;

    internal int Version { get; private set; }

    public float this[string name]
    {
        get => values.TryGetValue(name, out var value) ? value[0] : 0;
        set => Set(name, value);
    }

    public void Set(string name, Vector2 value) => Set(name, value.X, value.Y);
    public void Set(string name, Color value) => Set(name, value.R * value.A, value.G * value.A, value.B * value.A, value.A);

    public void Set(string name, params ReadOnlySpan<float> value)
    {
        if (values.TryGetValue(name, out var old) && value.SequenceEqual(old)) return;
        values[name] = value.ToArray();
        Version++;
        World.Current.Redraw();
    }

    public Material Copy()
    {
        var copy = new Material(Shader);
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }

    /// <summary>Null when the shader is missing or wrong, which is logged once.</summary>
    internal SKShader? Make(SKShader picture, Vector2 size)
    {
        if (World.Current.Assets.Shader(Shader) is not { } effect) return null;
        using var uniforms = new SKRuntimeEffectUniforms(effect);
        if (uniforms.Contains("size")) uniforms["size"] = new[] { size.X, size.Y };
        foreach (var (name, value) in values)
            if (uniforms.Contains(name)) uniforms[name] = value.Length == 1 ? value[0] : value;
        using var children = new SKRuntimeEffectChildren(effect) { ["picture"] = picture };
        return effect.ToShader(uniforms, children);
    }
}
