using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Between points of the world, pixels of the screen and the scene's root canvas.</summary>
public sealed class CameraMgr : MgrSingleton<CameraMgr>
{
    public Camera uiCamera { get; private set; } = null!;

    /// <summary>Null in a scene without one.</summary>
    public SceneObject? canvas { get; private set; }

    public Box? canvasRtm => canvas?.Box;

    protected override void Created()
    {
        base.Created();
        // All cameras see the same: a scene need not have one of its own.
        uiCamera = World.Current.Find("UICamera")?.Get<Camera>() ?? Owner.GetOrAdd<Camera>();
        canvas = World.Current.Find("Canvas");
    }

    public float GetCanvasWidth() => canvasRtm?.Width ?? 0;
    public float GetCanvasHeight() => canvasRtm?.Height ?? 0;
    public float GetCanvasScale() => canvasRtm?.Scale.X ?? 1;

    /// <summary>Units of the canvas for each pixel.</summary>
    public Vector2 screenUiOffset => new(GetCanvasWidth() / World.Current.Screen.Width, GetCanvasHeight() / World.Current.Screen.Height);

    public Vector2 WorldToScreenPoint(Vector3 point) => uiCamera.WorldToScreen(point);
    public Vector2 WorldToScreenPoint(Camera camera, Vector3 point) => camera.WorldToScreen(point);

    /// <summary>From the canvas's lower left corner, in its units.</summary>
    public Vector2 WorldPointToUILocalPoint(Vector3 point) => WorldToScreenPoint(point) * screenUiOffset;

    public Vector3 ScreenPointToWorldPointInRectangle(Vector2 pixel) => uiCamera.ScreenToWorld(pixel);

    /// <summary>From the canvas's pivot.</summary>
    public Vector2 ScreenPointToUILocalPoint(Vector2 pixel) => canvasRtm == null ? default : ScreenPointToLocalPointInRectangle(canvasRtm, pixel);

    public Vector2 ScreenPointToLocalPointInRectangle(Box box, Vector2 pixel) => uiCamera.ScreenToLocal(pixel, box);
}
