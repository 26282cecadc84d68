namespace Engine;

public class Button : Control, IPointerClick
{
    public event Action? Clicked;

    public void RemoveAllClicked() => Clicked = null;

    /// <summary>Calls the click handlers, whatever the state.</summary>
    public void Click() => Signal.Raise(Clicked);

    public virtual void OnClick(PointerEvent pointer)
    {
        if (IsInteractable) Click();
    }
}
