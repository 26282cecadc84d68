using static WordSort.LocalGuideType;

namespace WordSort;

/// <summary>
/// Decides which guide runs. Screens ask whether it is a guide's time, start it, and tell when the player did what its step asks for.
/// At most one runs.
/// </summary>
public sealed partial class GuideMgr : Singleton<GuideMgr>
{
    readonly Dictionary<LocalGuideType, GuideBase> dicAllGuides = [];
    readonly GuideCache progress = new();
    GuideBase? curr;

    /// <summary>A step came while the player was asked something, and waits for the answer.</summary>
    bool stepWaits;

    static LocalGuideMgr Steps => LocalGuideMgr.Instance;

    GuideBase? Running => curr is { IsRunning: true } ? curr : null;

    /// <summary>Each time that the game is loaded.</summary>
    protected override void OnInitialize()
    {
        if (dicAllGuides.Count == 0)
        {
            EventDefine.OnNextStep.AddListener(FindTarget);
            EventDefine.OnTriggerGuide.AddListener(ShowStep);
            EventManager.Instance.finishGuide.AddListener(OnFinishGuide);
            EventManager.Instance.UIHide.AddListener(OnWindowClosed);
        }
        else Running?.End(false);
        curr = null;
        dicAllGuides.Clear();
        GuideBase[] all = [new Level10Guide(), new Level1Guide(), new Level2Guide(), new Level3Guide(), new Level5Guide(), new Level6Guide(), new Level8Guide(), new WeakHomeLevelBtnGuide()];
        foreach (var guide in all) dicAllGuides.Add(guide.type, guide);
        RestoreProgress();
    }

    void RestoreProgress()
    {
        progress.Reload();
        var (type, step) = (progress.Value.currGuideType, progress.Value.currGuideStep);
        if (dicAllGuides.GetValueOrDefault(type) is not { } guide) return;
        if (guide.FinishAtStep > 0 && step >= guide.FinishAtStep) guide.End(false);
        else if (guide.RestartStep >= 2) guide.MarkRestart();
    }

    // --- For the screens

    public bool CanTrigger(LocalGuideType type) =>
        dicAllGuides.GetValueOrDefault(type) is { IsRunning: false } guide && Steps.CanStart(type) && !guide.IsFinished() && guide.CanTrigger();

    /// <returns>false when it isn't its time</returns>
    public bool StartGuide(LocalGuideType type, Action? onFinish = null)
    {
        if (!CanTrigger(type) || Running is { IsWeak: false }) return false;
        Running?.End(false);
        var guide = curr = dicAllGuides[type];
        guide.Enter(onFinish);
        // One that only points leaves the screen as it is.
        if (!guide.IsWeak) ModuleCenter.GetAdsModule()?.SetBannerVisible(false);
        return Running == guide;
    }

    /// <summary>The player did what the guide's step asks for.</summary>
    public void Execute(LocalGuideType type)
    {
        if (IsGuiding(type)) curr!.Execute();
    }

    public void ExecuteAtStep(LocalGuideType type, int step)
    {
        if (IsAtStep(type, step)) Execute(type);
    }

    /// <param name="save">it doesn't come again, whatever it says itself</param>
    public void EndGuide(LocalGuideType type, bool save)
    {
        if (dicAllGuides.GetValueOrDefault(type) is { IsRunning: true } guide) guide.End(save);
    }

    /// <summary>The player needs it no more, also when it never ran.</summary>
    public void FinishGuide(LocalGuideType type)
    {
        if (dicAllGuides.GetValueOrDefault(type) is not { } guide || guide.IsFinished()) return;
        if (guide.IsRunning) guide.End(false);
        else if (guide.SaveOnFinish) Steps.SetGuideStatus(type, LocalGuideStatus.FINISH);
    }

    public void FinishCurrentGuide()
    {
        if (curr != null) FinishGuide(curr.type);
    }

    /// <summary>The player knows the game. Only the first level's guide comes again.</summary>
    public void FinishAll()
    {
        foreach (var type in dicAllGuides.Keys) FinishGuide(type);
    }

    public bool IsGuiding(LocalGuideType type) => Running?.type == type;

    /// <summary>That guide runs and shows that step.</summary>
    public bool IsAtStep(LocalGuideType type, int step) => IsGuiding(type) && curr!.currStep == step;

    /// <param name="includeWeak">also one that only points</param>
    public bool IsGuideRunning(bool includeWeak) => Running is { } guide && (includeWeak || !guide.IsWeak);

    // --- What the steps tell

    void FindTarget(LocalGuideStep step)
    {
        if (dicAllGuides.GetValueOrDefault(step.guideType) is not { } guide || guide.FindTarget(step)) return;
        Debuger.LogError($"{step.guideType} {step.guideStep} 找不到 guideWidet 对象, 请检查是否存在{step.guideWidgetPath}");
        OnFinishGuide(step.guideType);
        Debuger.LogError($"{step.guideType} {step.guideStep} 找不到 guideWidet 对象 引导强制结束");
    }

    void ShowStep(LocalGuideStep step)
    {
        if (dicAllGuides.GetValueOrDefault(step.guideType) is not { } guide) return;
        stepWaits = UIManager.Instance.ExistUI(UIDataDefine.AgainSureUI);
        if (stepWaits)
        {
            GuideUI.Close();
            return;
        }
        guide.ShowStep(step);
        progress.SaveProgress(step.guideType, step.guideStep);
    }

    void OnWindowClosed(eUIName window)
    {
        if (stepWaits && window == eUIName.AgainSureUI) Steps.TriggerCurrentStep();
    }

    /// <summary>Every way in which a guide ends leads here.</summary>
    void OnFinishGuide(LocalGuideType type)
    {
        if (dicAllGuides.GetValueOrDefault(type) is not { } guide || Steps.IsFinished(type)) return;
        if (curr == guide)
        {
            curr = null;
            // Else its room stays empty until the next level.
            ModuleCenter.GetAdsModule()?.SetBannerVisible(true);
        }
        progress.SaveProgress(NONE, 0);
        guide.Finish();
    }
}
