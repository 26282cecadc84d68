using Engine;

namespace WordSort;

/// <summary>One guide: when it may run, and what it does beyond showing its steps.</summary>
public abstract class GuideBase(LocalGuideType type)
{
    Action? finishCallback;
    bool isRestart, forcedSaveStatus;

    public LocalGuideType type { get; } = type;

    /// <summary>The last one that was shown; 0 before the first.</summary>
    public int currStep { get; private set; }

    /// <summary>What the step points at.</summary>
    protected SceneObject? guideWidgetGo { get; private set; }

    protected static WordPlayerDataMgr Player => WordPlayerDataMgr.Instance;
    protected static GuideUI? Overlay => UIManager.GetInstance()?.GetUI<GuideUI>(UIDataDefine.GuideUI);
    static LocalGuideMgr Steps => LocalGuideMgr.Instance;

    // --- What a guide decides

    public virtual bool CanTrigger() => true;
    public virtual bool IsFinished() => Steps.IsFinished(type);

    /// <summary>Off: it comes again whenever its time is there.</summary>
    public virtual bool SaveOnFinish => true;

    /// <summary>It only points, keeps nothing from the player, and gives way to any other.</summary>
    public virtual bool IsWeak => false;

    /// <summary>Who has seen this step has seen enough; -1 = none.</summary>
    public virtual int FinishAtStep => -1;

    /// <summary>Where it goes on after the game was left in the middle of it.</summary>
    public virtual int RestartStep => 1;

    protected virtual void OnStepShown(LocalGuideStep step) { }
    protected virtual void OnFinished() { }

    // --- Its run

    public bool IsRunning => Steps.IsGuideActive(type);

    public void MarkRestart() => isRestart = true;

    public void Enter(Action? onFinish)
    {
        (finishCallback, forcedSaveStatus, currStep) = (onFinish, false, 0);
        Steps.StartGuide(type, isRestart ? RestartStep : 1);
    }

    public void Execute() => Steps.GotoStep(-1);

    /// <param name="save">it doesn't come again, whatever it says itself</param>
    public void End(bool save)
    {
        forcedSaveStatus = save;
        EventManager.Instance.finishGuide.Invoke(type);
    }

    /// <returns>false when the step points at nothing</returns>
    internal bool FindTarget(LocalGuideStep step)
    {
        guideWidgetGo = string.IsNullOrEmpty(step.guideWidgetPath) ? null : World.Current.Find(step.guideWidgetPath);
        return guideWidgetGo != null || string.IsNullOrEmpty(step.guideWidgetPath);
    }

    internal void ShowStep(LocalGuideStep step)
    {
        if (!IsWeak) UIManager.Instance.ShowUIForms(UIDataDefine.GuideUI, SValue.FromObject(new GuideUIData(step, guideWidgetGo)));
        currStep = step.guideStep;
        OnStepShown(step);
    }

    internal void Finish()
    {
        if (SaveOnFinish || forcedSaveStatus) Steps.SetGuideStatus(type, LocalGuideStatus.FINISH);
        if (IsRunning) Steps.ClearGuide();
        if (!IsWeak) GuideUI.Close();
        guideWidgetGo = null;
        OnFinished();
        var callback = finishCallback;
        finishCallback = null;
        callback?.Invoke();
    }
}
