using Engine;

namespace WordSort;

/// <summary>Lets a click through when the last one that passed is long enough ago. Counts real time, whatever the game's speed.</summary>
struct ClickInterval()
{
    double m_LastClickTime = double.NegativeInfinity;

    /// <param name="milliseconds">0 = all pass</param>
    public bool Passes(float milliseconds)
    {
        if (milliseconds <= 0) return true;
        var now = World.Current.Clock.RealTime * 1000;
        if (now - m_LastClickTime < milliseconds) return false;
        m_LastClickTime = now;
        return true;
    }
}
