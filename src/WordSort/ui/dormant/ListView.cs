/*
 * Keeps the copies made from itemAdded in the order they were added, and destroys a copy as it
 * leaves the list, so that the index of each later one drops by one.
 */
using Engine;

namespace WordSort;

/// <summary>A list of copies of one object.</summary>
public sealed class ListView : Component
{
    public SceneObject itemAdded = null!;
    readonly List<SceneObject> itemList = [];

    public int GetItemCount() => itemList.Count;

    public SceneObject? GetItemByIdx(int index) => index >= 0 && index < itemList.Count ? itemList[index] : null;

    public void AddItemFromAdded()
    {
        var item = itemAdded.Copy(Owner);
        (item.Box.Scale, item.Box.LocalPosition) = (new(1), default);
        item.ActiveSelf = true;
        itemList.Add(item);
    }

    public void RemoveItem(SceneObject item)
    {
        // An object that isn't in the list is left alone.
        if (itemList.Remove(item)) item.Destroy();
    }

    public void ClearList()
    {
        foreach (var item in itemList) item.Destroy();
        itemList.Clear();
    }
}
