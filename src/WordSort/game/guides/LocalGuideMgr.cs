namespace WordSort;

public enum LocalGuideStatus { NONE, FINISH, SKIP }

public sealed class GuideInfo
{
    public LocalGuideType guideType;
    public LocalGuideStatus guideStatus;
}

public sealed class CacheGuideInfo : CacheWithKey<List<GuideInfo>>
{
    protected override string RawKey => PPDefine.GuideInfo;
    protected override string DefaultJson => "[]";
}

/// <summary>
/// Leads the one guide that runs from step to step, and keeps which ones the player has seen. Each step is told twice: first
/// <see cref="EventDefine.OnNextStep"/>, to find what it points at, then <see cref="EventDefine.OnTriggerGuide"/>, to show it.
/// </summary>
public sealed partial class LocalGuideMgr : Singleton<LocalGuideMgr>
{
    public LocalGuideImpl? guideImpl { get; private set; }
    public CacheGuideInfo guideInfo { get; } = new();

    public void Init() => guideInfo.Reload();

    // --- What the player has seen

    public LocalGuideStatus GetGuideStatus(LocalGuideType type) => Find(type)?.guideStatus ?? LocalGuideStatus.NONE;
    public bool IsFinished(LocalGuideType type) => GetGuideStatus(type) == LocalGuideStatus.FINISH;

    public void SetGuideStatus(LocalGuideType type, LocalGuideStatus status)
    {
        if (Find(type) is { } known) known.guideStatus = status;
        else guideInfo.Value.Add(new() { guideType = type, guideStatus = status });
        guideInfo.Save();
    }

    GuideInfo? Find(LocalGuideType type) => guideInfo.Value.Find(info => info.guideType == type);

    // --- The one that runs

    public bool IsGuideActive(LocalGuideType type) => guideImpl?.GuideType == type;

    /// <summary>Nobody is taught a game that he is about to leave.</summary>
    public bool CanStart(LocalGuideType type) => !LoginMgr.Instance.IsDeletionPending() && !IsFinished(type);

    public void StartGuide(LocalGuideType type, int step)
    {
        if (!CanStart(type)) return;
        guideImpl = LocalGuideFactory.CreateGuideImpl(type);
        guideImpl.MoveToStep(step);
        TellStep();
    }

    /// <param name="target">a step, or 0 and less for the next one; where there is none the guide ends</param>
    public void GotoStep(int target)
    {
        if (guideImpl == null) return;
        if (guideImpl.MoveToStep(target)) TellStep();
        else EventManager.Instance.finishGuide.Invoke(guideImpl.GuideType);
    }

    void TellStep()
    {
        EventDefine.OnNextStep.Invoke(guideImpl!.CurrentStep);
        // It ends when there is nothing to point at.
        TriggerCurrentStep();
    }

    /// <summary>Shows the step, also once more.</summary>
    public void TriggerCurrentStep()
    {
        if (guideImpl != null) EventDefine.OnTriggerGuide.Invoke(guideImpl.CurrentStep);
    }

    public void ClearGuide() => guideImpl = null;
}
