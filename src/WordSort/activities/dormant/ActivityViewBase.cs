/*
 * Gives activity windows shared helpers for localized labels and atlas sprites.
 */
using Engine;

namespace WordSort;

/// <summary>A window of an activity.</summary>
public abstract class ActivityViewBase : PopupUIBase
{
    protected static string GetReverseString(string key) => LangMgr.Instance.GetUIText(key);
    protected static void SetReverseString(string key, Text label) => label.Content = GetReverseString(key);

    protected static void SetAtlasSprite(Image image, string atlas, string name)
    {
        // When the atlas lacks the name, the image keeps its former sprite and the error is
        // logged.
        if (ResourcesManager.Instance.LoadAltasSprite(atlas, name) is { } sprite) image.Sprite = sprite;
        else Debug.LogError($"{atlas}图集不存在该元素，iconName:{name}");
    }
}
