/*
 * Indexes a guide's steps by number, so that each can name its successor through nextStep.
 */
namespace WordSort;

/// <summary>The steps of one guide, by their numbers.</summary>
public sealed class LocalGuideConfig
{
    public Dictionary<int, LocalGuideStep> steps { get; } = [];

    public LocalGuideConfig(IEnumerable<LocalGuideStep> all)
    {
        foreach (var step in all) AddStep(step);
    }

    public void AddStep(LocalGuideStep step)
    {
        // The first step with a number stays; a later duplicate is only logged.
        if (!steps.TryAdd(step.guideStep, step)) Debuger.LogError($"LocalGuideConfig.AddStep() guideStep key is exists. key = {step.guideStep}");
    }

    public LocalGuideStep? GetStep(int id) => steps.GetValueOrDefault(id);
    /// <summary>
    /// Null for an unknown id or a successor without a step, such as 9999.
    /// </summary>
    public LocalGuideStep? GetNextStep(int id) => GetStep(id) is { } step ? GetStep(step.nextStep) : null;
}
