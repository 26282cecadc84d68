using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Keeps fingers off while the game waits for an answer. Only a longer wait shows that it is one.</summary>
public sealed class NetLoadingUI : TransitionsBase
{
    const string _delayKey = "LoadingAnimDelay", TextKey = "LoadingTextDelay";
    const float Delay = 0.2f, TextDelay = 1;

    public SceneObject loadingAnim = null!, textPlate = null!;
    public TextLocalize text = null!;
    string what = "";

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.ImPenetrable;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        // While the player decides, nobody waits.
        this.Listen(EventManager.Instance.UIShow, window => { if (window == eUIName.TestStoreUI) Rest(); });
        this.Listen(EventManager.Instance.UIHide, window => { if (window == eUIName.TestStoreUI) Wait(); });
    }

    /// <param name="arg">the key of what a wait of more than a second is for; without one only the wheel turns</param>
    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        what = arg.ToString();
        Wait();
    }

    void Wait()
    {
        Rest();
        TimerUtil.Instance.AddOnce(_delayKey, Delay, () => loadingAnim.ActiveSelf = true);
        if (what == "") return;
        text.SetTextKey(what);
        TimerUtil.Instance.AddOnce(TextKey, TextDelay, () => textPlate.ActiveSelf = true);
    }

    void Rest()
    {
        loadingAnim.ActiveSelf = textPlate.ActiveSelf = false;
        StopTimers();
    }

    static void StopTimers()
    {
        TimerUtil.Instance.RemoveEvent(_delayKey);
        TimerUtil.Instance.RemoveEvent(TextKey);
    }

    protected override void Deactivated()
    {
        StopTimers();
        base.Deactivated();
    }
}
