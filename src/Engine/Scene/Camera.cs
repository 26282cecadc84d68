using System.Numerics;

namespace Engine;

/// <summary>Sees the scene as the screen shows it: straight from the front, with the world's origin in the middle.</summary>
public class Camera : Component
{
    public Vector2 WorldToScreen(Vector3 point) => World.Current.Screen.FromWorld(point);

    public Vector3 ScreenToWorld(Vector2 pixel) => World.Current.Screen.ToWorld(pixel);

    /// <summary>The point of a box under a pixel of the screen, seen from its pivot.</summary>
    public Vector2 ScreenToLocal(Vector2 pixel, Box box)
    {
        var point = box.PointFromWorld(ScreenToWorld(pixel));
        return new Vector2(point.X, point.Y);
    }
}
