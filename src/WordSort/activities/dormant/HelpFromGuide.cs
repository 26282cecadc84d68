using Engine;

namespace WordSort;

// A guide may have opened the page: then its help is to be read, and can't be closed at once.

public sealed partial class RankActivityMgr
{
    public bool OpenFromGuide { get; set; }

    /// <summary>The button comes back in any case.</summary>
    public static void HoldClose(Button? close)
    {
        const float Seconds = 2.5f;
        if (close == null || !Instance.OpenFromGuide) return;
        (Instance.OpenFromGuide, close.Interactable) = (false, false);
        World.Current.Tweens.Call(Seconds, () => close.Interactable = true).TieTo(close);
    }
}

public sealed partial class RankWinSteakHelpUI
{
    protected override void Activated()
    {
        base.Activated();
        RankActivityMgr.HoldClose(m_close);
    }
}

public sealed partial class DailyChallengeHelpUI
{
    protected override void Activated()
    {
        base.Activated();
        RankActivityMgr.HoldClose(m_close);
    }
}
