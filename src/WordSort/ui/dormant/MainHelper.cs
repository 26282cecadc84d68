using Engine;

namespace WordSort;

/// <summary>Slides a block of the screen in two steps, mostly a little too far and back.</summary>
public static class MainHelper
{
    /// <param name="previous">the last slide of the same block, which ends where it is</param>
    /// <returns>the slide, to be given to the next one</returns>
    public static Sequence MoveAnchorXTwoStep(Sequence? previous, Box target, float first, float firstDuration, float second, float secondDuration, Action? callback) =>
        Move(0, previous, target, first, firstDuration, second, secondDuration, callback);

    /// <inheritdoc cref="MoveAnchorXTwoStep"/>
    public static Sequence MoveAnchorYTwoStep(Sequence? previous, Box target, float first, float firstDuration, float second, float secondDuration, Action? callback) =>
        Move(1, previous, target, first, firstDuration, second, secondDuration, callback);

    static Sequence Move(int axis, Sequence? previous, Box target, float first, float firstDuration, float second, float secondDuration, Action? callback)
    {
        previous?.Kill();
        return new Sequence().Insert(0, target.MoveAnchored(axis, first, firstDuration))
            .Insert(firstDuration, target.MoveAnchored(axis, second, secondDuration)).OnComplete(callback);
    }
}
