namespace WordSort;

/// <summary>The guide that runs, and where it is.</summary>
public sealed partial class LocalGuideImpl(LocalGuideType type, LocalGuideConfig config)
{
    public LocalGuideType GuideType => type;

    /// <summary>Always a step that exists.</summary>
    public int guideId { get; private set; } = 1;

    public LocalGuideStep CurrentStep => config.GetStep(guideId)!;

    /// <param name="target">a step, or 0 and less for the next one</param>
    /// <returns>false when there is none: the guide is over</returns>
    public bool MoveToStep(int target)
    {
        if ((target > 0 ? config.GetStep(target) : config.GetNextStep(guideId)) is not { } step) return false;
        guideId = step.guideStep;
        return true;
    }
}

public static class LocalGuideFactory
{
    public static LocalGuideImpl CreateGuideImpl(LocalGuideType type)
    {
        var steps = GuideSteps.All.Where(step => step.guideType == type).ToArray();
        return steps.Length > 0 ? new(type, new(steps)) : throw new ArgumentException("Please Create Guide Impl", nameof(type));
    }
}
