using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Keeps fingers off while the game waits for an answer. Only a longer wait shows that it is one.</summary>
public sealed class NetLoadingUI : TransitionsBase
{
    /// <summary>Seconds until the wheel turns, and from then on until it says what for.</summary>
    const float Delay = 0.2f, TextDelay = 0.8f;

    public SceneObject loadingAnim = null!, textPlate = null!;
    public TextLocalize text = null!;
    string what = "";
    Tween? next;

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
        next = this.After(Delay, () =>
        {
            loadingAnim.ActiveSelf = true;
            if (what == "") return;
            text.SetTextKey(what);
            next = this.After(TextDelay, () => textPlate.ActiveSelf = true);
        });
    }

    void Rest()
    {
        loadingAnim.ActiveSelf = textPlate.ActiveSelf = false;
        next?.Kill();
    }
}
