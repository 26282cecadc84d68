using Engine;

namespace WordSort;

/// <summary>How a <see cref="HomeButton"/> looks: its icon on a plate, a label, a red dot or a green count. Now and then it hops.</summary>
public sealed partial class HomeBtnItem : Component
{
    const string HopClip = "Hop";

    /// <summary>Seconds between two hops.</summary>
    public float AnimationRandomMinTime = 9, AnimationRandomMaxTime = 23;

    /// <summary>A label is as wide as its words need, and has one width while it counts down.</summary>
    const float LabelWidth = 136, LabelMostWidth = 172, LabelEnds = 32;

    /// <summary>White on gold needs an edge.</summary>
    const float GoldLabelEdge = 3;

    public Image icon = null!;
    public DButton btnThis = null!;

    /// <summary>The label.</summary>
    public UIText txtTime = null!;
    public ActivityCommonTimer timer = null!;
    public SceneObject timeBg = null!;
    public SceneObject objRed = null!, objGreen = null!;
    public UIText txtGreenNum = null!;
    public Animator goldFlyAni = null!;

    protected override void Activated()
    {
        base.Activated();
        WaitForHop();
    }

    void WaitForHop() => this.After(World.Current.Dice.Range(AnimationRandomMinTime, AnimationRandomMaxTime), () =>
    {
        goldFlyAni.Play(HopClip);
        WaitForHop();
    });

    /// <param name="text">empty = no label</param>
    public void SetTimeStr(string text)
    {
        ClearTimeTask();
        txtTime.Content = text;
        SetLabelWidth(txtTime.PreferredWidth + LabelEnds);
        timeBg.ActiveSelf = text != "";
    }

    public void SetFinishDes() => SetTimeStr(LangMgr.Instance.GetUIText(ActivityHelper.Finished));

    /// <summary>The label counts down.</summary>
    /// <param name="endTimeMs">of the server's clock, in milliseconds since 1970</param>
    public void SetTime(long endTimeMs, Action? onEnd)
    {
        timeBg.ActiveSelf = true;
        SetLabelWidth(LabelWidth);
        timer.SetTime(endTimeMs, onEnd);
    }

    void SetLabelWidth(float width) => timeBg.Box.SizeDelta = timeBg.Box.SizeDelta with { X = Math.Clamp(width, LabelWidth, LabelMostWidth) };

    /// <summary>Gold says that there is something to take.</summary>
    public void SetLabelGold(bool isGold)
    {
        timeBg.Get<Image>()!.Sprite = World.Current.Assets.Sprite(isGold ? "parts-offers/side-label-gold" : "parts/activity-label");
        txtTime.Outline = isGold ? GoldLabelEdge : 0;
    }

    public void ClearTimeTask() => timer.ClearTimeTask();

    /// <summary>In the place of the count.</summary>
    public void SetRed(bool shown)
    {
        objRed.ActiveSelf = shown;
        if (shown) objGreen.ActiveSelf = false;
    }

    /// <param name="count">0 = none is shown</param>
    public void SetGreen(int count)
    {
        objGreen.ActiveSelf = count > 0;
        if (count > 0) objRed.ActiveSelf = false;
        txtGreenNum.Content = $"{count}";
    }
}
