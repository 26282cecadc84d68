using Engine;

namespace WordSort;

/// <summary>One good of a reward: its picture and how much of it there is.</summary>
public abstract class RewardItemBase : Component
{
    public Image icon = null!;
    public UIText txtNum = null!;

    public void ShowReward(GoodsInfo goods) => ShowReward(goods.goodsId, goods.count, goods.count);
    public virtual void ShowReward(PropParam prop) => ShowReward((long)prop.PropId, prop.CountOrDuration, prop.CountOrDuration);

    /// <param name="duration">minutes, for what runs for a time</param>
    public virtual void ShowReward(long id, int count, int duration)
    {
        icon.Sprite = IconOf(id);
        icon.SetNativeSize();
        txtNum.Content = GoodsInfoHelper.GetCountText(id, count, duration);
    }

    protected virtual Sprite? IconOf(long id) => GoodsInfoHelper.GetGoodsIcon(id);
}
