using Engine;

namespace WordSort;

/// <summary>One of several buttons of which one is chosen.</summary>
public sealed class FriendTabBtn
{
    readonly SceneObject selected, unselected;
    readonly int index;

    public bool isSelected { get; private set; }

    /// <summary>Told the button's number when it becomes the chosen one.</summary>
    public Action<int>? OnSelected;

    public FriendTabBtn(SceneObject button, int index, Action<int> onSelected)
    {
        (this.index, OnSelected) = (index, onSelected);
        (selected, unselected) = (button.Find("Selected")!, button.Find("Unselected")!);
        var pressed = button.Get<Button>()!;
        pressed.Listen(pressed, () => SetSelected(true));
    }

    public void SetSelected(bool chosen)
    {
        if (chosen == isSelected) return;
        isSelected = selected.ActiveSelf = chosen;
        unselected.ActiveSelf = !chosen;
        if (chosen) OnSelected?.Invoke(index);
    }
}
