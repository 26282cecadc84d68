namespace WordSort;

/// <summary>Runs the guides.</summary>
public sealed class GuideMgr : Singleton<GuideMgr>
{
    public void FinishCurrentGuide() { }
    public void FinishGuide(LocalGuideType type) { }
    public bool CanTrigger(LocalGuideType type) => false;

    /// <returns>false when it isn't its time</returns>
    public bool StartGuide(LocalGuideType type, Action? onFinish = null) => false;

    /// <summary>The player did what the guide's step asks for.</summary>
    public void Execute(LocalGuideType type) { }

    /// <summary>That guide runs and shows that step.</summary>
    public bool IsAtStep(LocalGuideType type, int step) => false;

    public void ExecuteAtStep(LocalGuideType type, int step)
    {
        if (IsAtStep(type, step)) Execute(type);
    }

    public bool IsGuideRunning(LocalGuideType type) => false;

    /// <param name="includeWeak">also one that only points</param>
    public bool IsGuideRunning(bool includeWeak) => false;
}
