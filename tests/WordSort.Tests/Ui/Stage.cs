using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>A game with an empty canvas, on which tests put what they need.</summary>
public sealed class Stage : IDisposable
{
    public Stage(int height = VirtualScreen.DesignHeight, int notch = 0)
    {
        Game = new Headless(new WorldSettings { Screen = new VirtualScreen(height: height) { NotchHeight = notch } });
        Canvas = SceneObject.Create("Canvas");
        Canvas.Add<Canvas>();
        Canvas.Add<TouchReceiver>();
    }

    public Headless Game { get; }
    public SceneObject Canvas { get; }

    /// <summary>A picture of 200 x 100 with a component, which is set up before its hooks run.</summary>
    public T Add<T>(string name, Vector2 at = default, Action<T>? set = null, SceneObject? parent = null) where T : Component, new()
    {
        var node = new SceneObject(name);
        (node.Box.SizeDelta, node.Box.AnchoredPosition) = (new(200, 100), at);
        node.Add<Image>();
        var made = node.Add<T>();
        set?.Invoke(made);
        node.SetParent(parent ?? Canvas);
        return made;
    }

    public void Dispose()
    {
        // Nothing may go wrong on the way.
        var errors = Game.Errors.ToList();
        Game.Dispose();
        Assert.Empty(errors);
    }
}
