using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Keeps fingers off while the game waits for an answer. Only a longer wait shows that it is one.</summary>
public sealed class NetLoadingUI : TransitionsBase
{
    const string _delayKey = "LoadingAnimDelay";
    const float Delay = 0.2f;

    public SceneObject loadingAnim = null!;

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.ImPenetrable;
    }

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        loadingAnim.ActiveSelf = false;
        TimerUtil.Instance.RemoveEvent(_delayKey);
        TimerUtil.Instance.AddOnce(_delayKey, Delay, () => loadingAnim.ActiveSelf = true);
    }

    protected override void Deactivated()
    {
        TimerUtil.Instance.RemoveEvent(_delayKey);
        base.Deactivated();
    }
}
