/*
 * Checks that CameraMgr converts one point consistently between screen, world and canvas, and that
 * the number of active effects stays as QualityMgr.Init set it.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public partial class QualityTests
{
    [Fact]
    public void Points_of_world_screen_and_canvas_meet()
    {
        using var game = new Headless();
        SceneObject.Create("Manager");
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        game.Step();
        var cameras = CameraMgr.Instance;
        var pixel = new Vector2(100, 200);
        var world = cameras.ScreenPointToWorldPointInRectangle(pixel);
        Assert.Equal(pixel, cameras.WorldToScreenPoint(world));
        Assert.Equal(pixel, cameras.WorldPointToUILocalPoint(world));
        // This conversion measures from the middle of the 1080 by 2405 canvas, giving (-440,
        // -1002.5), while the one above keeps the pixel's own numbers.
        Assert.Equal(new Vector2(100 - 540, 200 - 2405 / 2f), cameras.ScreenPointToUILocalPoint(pixel));
        Assert.Equal((1080, 2405), (cameras.GetCanvasWidth(), cameras.GetCanvasHeight()));
    }

    [Fact]
    public void Effects_keep_the_number_that_they_began_with()
    {
        using var game = Computer(6144);
        var quality = QualityMgr.Instance;
        quality.Init();
        Assert.Equal((false, 8), (quality.IsLowQuality, quality.GetProfile().activeNum));
        quality.ApplySetting(QualityMgr.CreateSetting(QualityLevel.Low));
        // The new setting changes IsLowQuality at once, but activeNum remains 8.
        Assert.Equal((true, 8), (quality.IsLowQuality, quality.GetProfile().activeNum));
    }
}
