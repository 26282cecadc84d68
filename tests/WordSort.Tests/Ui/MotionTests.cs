/*
 * Checks the speed and direction of the LoadingAnim hand and that PlayAnim starts it from zero.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class MotionTests : IDisposable
{
    readonly Stage stage = new();

    Headless Game => stage.Game;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_hand_turns_clockwise_at_its_speed()
    {
        var spinner = stage.Add<LoadingAnim>("Spinner", set: made => (made.point, made.repeatCircle) = (made.Get<Image>(), 2));
        Game.Run(0.5);
        // One turn takes 2 s, so 0.5 s make a quarter, and clockwise is negative.
        Assert.Equal(-90, spinner.point!.Box.Rotation.Z, 0.1f);
        spinner.PlayAnim();
        Assert.Equal(0, spinner.point.Box.Rotation.Z);
    }
}
