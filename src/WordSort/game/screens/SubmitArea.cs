/*
 * Show lights one lamp per selected word and swaps the lock for the button, which rises from below
 * only when it was hidden.
 */
using Engine;

namespace WordSort;

/// <summary>A hollow with a lamp for each word to choose. When all are lit the button fills it.</summary>
public sealed class SubmitArea : Component
{
    const float Depth = 16;

    Tween? rise;
    float top;

    public Button verifyButton = null!;
    public SceneObject verifyLock = null!;
    public List<Image> lamps = [];
    public Sprite? lampOn, lampOff;

    protected override void Created()
    {
        base.Created();
        // Where each rise ends; read later, it could catch the button halfway up.
        top = verifyButton.Box.AnchoredPosition.Y;
    }

    public void Show(int selected, bool canSubmit)
    {
        for (var i = 0; i < lamps.Count; i++) lamps[i].Sprite = i < selected ? lampOn : lampOff;
        var button = verifyButton.Owner;
        // Asked before ActiveSelf is set below, or the button would never rise.
        if (canSubmit && !button.ActiveSelf)
        {
            rise?.Kill();
            button.Box.AnchoredPosition = new(0, top - Depth);
            rise = button.Box.MoveAnchored(1, top, 0.17f).Ease(Ease.OutBack);
        }
        button.ActiveSelf = canSubmit;
        verifyLock.ActiveSelf = !canSubmit;
    }
}
