using Engine;

namespace WordSort;

/// <summary>A good in a tip: how many there are, and a plus sign when others follow.</summary>
public sealed partial class ActivityPropItem : RewardItemBase
{
    public SceneObject AddImg = null!;

    public void Set(GoodsInfo goods) => ShowReward(goods);
    public void SetAddImageShow(bool shown) => AddImg.ActiveSelf = shown;
}
