using Engine;

namespace WordSort;

/// <summary>A gift box that stands open, with the goods that came out of it: up to three lean over its edge, and gold fills it.</summary>
public sealed class OpenGift : Component
{
    public List<Image> goods = [];
    public SceneObject coins = null!;

    /// <param name="content">nothing = no box</param>
    public void Show(IReadOnlyList<PropParam> content)
    {
        Owner.ActiveSelf = content.Count > 0;
        var others = content.Where(static prop => !PropAssetHelper.IsGold(prop.PropId)).ToList();
        coins.ActiveSelf = others.Count < content.Count;
        foreach (var (index, image) in goods.Index())
        {
            image.Owner.ActiveSelf = index < others.Count;
            if (index < others.Count) image.Sprite = GoodsInfoHelper.GetGoodsIcon(others[index].PropId);
        }
    }
}
