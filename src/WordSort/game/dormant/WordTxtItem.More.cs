using Engine;

namespace WordSort;

public sealed partial class WordTxtItem
{
    public void SetBtnEnable(bool on) => txtBtn.Interactable = on;

    public void CancelHighlight()
    {
        World.Current.Tweens.Kill(Box);
        tipImage.Owner.ActiveSelf = false;
        ClearState();
    }

    /// <summary>Trembles on the spot.</summary>
    public void ShakeItem2(float duration, float strength) => body.ShakePosition(duration, new(strength, strength, 0));

    /// <summary>Takes the tile off the board at once.</summary>
    public void ResetState()
    {
        CancelHighlight();
        Owner.Destroy();
    }
}
