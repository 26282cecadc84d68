using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Shows what is in a chest beside it, and closes that with the second tap. Where its tips stand is up to the screen that has them.</summary>
/// <param name="parent">where they are made, in front of what it holds</param>
public partial class PreviewTipCtrBase(SceneObject parent)
{
    PreviewTip? previewTip;
    DescribeTip? describeTip;
    Vector3 shownAt;

    // --- For screens

    /// <summary>From the point to the tip of the arrow.</summary>
    protected virtual Vector2 GetOffset(bool above) => Vector2.Zero;

    /// <summary>Where on a tip with several goods the arrow stands, from 0, left, to 1, right.</summary>
    protected virtual float GetAbovePivot() => 0.5f;
    protected virtual float GetBelowPivot() => 0.5f;
    protected virtual float GetListPivot() => GetBelowPivot();

    /// <summary>Said in place of fewer than two goods.</summary>
    protected virtual string GetDescribeText() => "";

    // ---

    public bool IsTipShown => previewTip?.Owner is { Active: true } || describeTip?.Owner is { Active: true };

    /// <param name="point">in the world</param>
    public void Show(Vector3 point, IReadOnlyList<GoodsInfo> goods, bool above, bool isShowPlusSign = true)
    {
        if (Closes(point)) return;
        if (goods.Count >= 2)
        {
            ShowGoods(point, goods, above, above ? GetAbovePivot() : GetBelowPivot(), isShowPlusSign);
            return;
        }
        describeTip = describeTip.OrNull() ?? DescribeTip.Create(parent);
        describeTip?.SetText(GetDescribeText());
        Open(describeTip?.content, point, above, 0.5f);
    }

    /// <summary>Below the point, and nothing for fewer than two goods.</summary>
    public virtual void Show(Vector3 point, IReadOnlyList<GoodsInfo> goods)
    {
        if (!Closes(point) && goods.Count >= 2) ShowGoods(point, goods, above: false, GetListPivot(), isShowPlusSign: true);
    }

    protected void ShowGoods(Vector3 point, IReadOnlyList<GoodsInfo> goods, bool above, float along, bool isShowPlusSign)
    {
        previewTip = previewTip.OrNull() ?? PreviewTip.Create(parent);
        previewTip?.SetRewardItem(goods, isShowPlusSign);
        Open(previewTip?.content, point, above, along);
    }

    /// <summary>Hides what is open.</summary>
    /// <returns>whether it was open at this very point</returns>
    protected bool Closes(Vector3 point)
    {
        var same = IsTipShown && Vector3.Distance(point, shownAt) < 0.001f;
        Hide();
        return same;
    }

    void Open(TipBubble? tip, Vector3 point, bool above, float along)
    {
        if (tip == null) return;
        shownAt = point;
        tip.Owner.Parent!.ActiveSelf = true;
        tip.PointAt(point + new Vector3(GetOffset(above), 0), above ? ComFlowTipArrowDirectional.Down : ComFlowTipArrowDirectional.Up, along, margin: 20);
        tip.ShowAin();
    }

    public virtual void Hide()
    {
        if (previewTip.Alive()) previewTip.Owner.ActiveSelf = false;
        if (describeTip.Alive()) describeTip.Owner.ActiveSelf = false;
    }
}
