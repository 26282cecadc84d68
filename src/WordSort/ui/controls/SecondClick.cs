using Engine;

namespace WordSort;

/// <summary>Knows the second click of two: where the first one has changed what a button does, it was not meant for that.</summary>
public struct SecondClick
{
    const double Longest = 0.4;

    double until;

    public readonly bool IsIt => World.Current.Clock.UnscaledTime < until;

    /// <summary>A click has just done something.</summary>
    public void Expect() => until = World.Current.Clock.UnscaledTime + Longest;
}
