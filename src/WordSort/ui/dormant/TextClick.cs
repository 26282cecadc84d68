using Engine;

namespace WordSort;

/// <summary>Tells which link of the text on its object was tapped.</summary>
public sealed class TextClick : Component, IPointerClick
{
    Action<int>? _callback;

    /// <summary>In place of the last one.</summary>
    /// <param name="action">gets the number of the link in the text, from 0</param>
    public void AddClickCallBack(Action<int> action) => _callback = action;

    public void OnClick(PointerEvent pointer)
    {
        if (Get<Text>()?.LinkAt(pointer.WorldPosition) is >= 0 and var link) _callback?.Invoke(link);
    }
}
