using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class MotionTests
{
    [Fact]
    public void A_new_slide_takes_the_place_of_the_last()
    {
        var done = new List<string>();
        var box = stage.Add<Image>("Bar").Box;
        var slide = MainHelper.MoveAnchorYTwoStep(null, box, 120, 0.2f, 100, 0.1f, () => done.Add("out"));
        Game.Run(0.1);
        MainHelper.MoveAnchorYTwoStep(slide, box, -20, 0.2f, 0, 0.1f, () => done.Add("in"));
        Game.Run(0.25);
        Assert.InRange(box.AnchoredPosition.Y, -20, -1);
        Game.Run(0.2);
        Assert.Equal(0, box.AnchoredPosition.Y);
        Assert.Equal(["in"], done);
    }
}
