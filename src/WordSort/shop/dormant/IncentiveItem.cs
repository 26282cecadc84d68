using Engine;

namespace WordSort;

/// <summary>One of several rewards: what it is, and whether the player has it already.</summary>
public sealed class IncentiveItem : Component
{
    public ActivityPropItem itemProp = null!;
    public SceneObject objMask = null!, objCheck = null!;

    public void SetData(GoodsInfo goods, bool isDone)
    {
        itemProp.Set(goods);
        objMask.ActiveSelf = objCheck.ActiveSelf = isDone;
    }
}
