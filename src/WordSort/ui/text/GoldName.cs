using Engine;

namespace WordSort;

/// <summary>A player's name in a precious look, over which a light runs from time to time.</summary>
public sealed class GoldName : EmojiText
{
    const double SweepTime = 1.1, Pause = 3.4;
    const float Slope = 35;

    protected override void Frame()
    {
        base.Frame();
        // By the world's clock: all names on a screen shine together.
        var share = (float)(World.Current.Clock.Time % (SweepTime + Pause) / SweepTime);
        var arabic = LangMgr.Instance.IsArabic();
        LightAngle = arabic ? -Slope : Slope;
        LightPosition = share >= 1 ? -1 : arabic ? 1 - share : share;
    }
}
