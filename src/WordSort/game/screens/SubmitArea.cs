using Engine;

namespace WordSort;

/// <summary>A hollow with a lamp for each word to choose. When all are lit the button fills it.</summary>
public sealed class SubmitArea : Component
{
    Tween? rise;

    public Button verifyButton = null!;
    public SceneObject verifyLock = null!;
    public List<Image> lamps = [];
    public Sprite? lampOn, lampOff;

    public void Show(int selected, bool canSubmit)
    {
        for (var i = 0; i < lamps.Count; i++) lamps[i].Sprite = i < selected ? lampOn : lampOff;
        var button = verifyButton.Owner;
        if (canSubmit && !button.ActiveSelf)
        {
            button.Box.Scale = new(0.9f);
            rise?.Kill();
            rise = button.Box.ScaleTo(1, 0.17f).Ease(Ease.OutBack);
        }
        button.ActiveSelf = canSubmit;
        verifyLock.ActiveSelf = !canSubmit;
    }
}
