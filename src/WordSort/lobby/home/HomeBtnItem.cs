using Engine;

namespace WordSort;

/// <summary>How a <see cref="HomeButton"/> looks: its icon on a plate, a label, a red dot or a green count. Now and then it hops.</summary>
public sealed class HomeBtnItem : Component
{
    const string HopClip = "Hop";

    /// <summary>Seconds between two hops.</summary>
    public float AnimationRandomMinTime = 9, AnimationRandomMaxTime = 23;

    public Image icon = null!;
    public DButton btnThis = null!;

    /// <summary>The label.</summary>
    public UIText txtTime = null!;
    public ActivityCommonTimer timer = null!;
    public SceneObject timeBg = null!;
    public SceneObject objRed = null!, objGreen = null!;
    public UIText txtGreenNum = null!;
    public Animator goldFlyAni = null!;

    string HopTask => $"hop {Id}";

    protected override void Activated()
    {
        base.Activated();
        WaitForHop();
        TakeBack(() => TimerUtil.Instance.RemoveEvent(HopTask));
    }

    void WaitForHop() => TimerUtil.Instance.AddOnce(HopTask, World.Current.Dice.Range(AnimationRandomMinTime, AnimationRandomMaxTime), () =>
    {
        goldFlyAni.Play(HopClip);
        WaitForHop();
    });

    /// <param name="text">empty = no label</param>
    public void SetTimeStr(string text)
    {
        ClearTimeTask();
        txtTime.Content = text;
        timeBg.ActiveSelf = text != "";
    }

    public void SetOpenDes() => SetTimeStr(LangMgr.Instance.GetUIText("activity_open"));
    public void SetFinishDes() => SetTimeStr(LangMgr.Instance.GetUIText(ActivityHelper.Finished));

    /// <summary>The label counts down.</summary>
    /// <param name="endTimeMs">of the server's clock, in milliseconds since 1970</param>
    public void SetTime(long endTimeMs, Action? onEnd)
    {
        timeBg.ActiveSelf = true;
        timer.SetTime(endTimeMs, onEnd);
    }

    public void ClearTimeTask() => timer.ClearTimeTask();

    public void SetRed(bool shown) => objRed.ActiveSelf = shown;

    /// <param name="count">0 = none is shown</param>
    public void SetGreen(int count)
    {
        objGreen.ActiveSelf = count > 0;
        txtGreenNum.Content = $"{count}";
    }
}
