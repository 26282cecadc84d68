using Engine;

namespace WordSort;

public sealed partial class WordTxtItem
{
    public void SetBtnEnable(bool on) => txtBtn.Interactable = on;

    public void SetTip() => tipImage.Owner.ActiveSelf = true;

    /// <param name="sequence">of the start hint</param>
    public void SetMatchStartHint(Sequence sequence)
    {
        Highlight();
        SetTip();
    }

    /// <summary>Goes by the length of the word alone, until its text is fitted anew.</summary>
    public void FitFontSize() => itemText.Size = itemText.Content.Length switch { <= 7 => 26, <= 10 => 21, <= 12 => 18, <= 16 => 23, _ => 18 };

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
