using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Shows what a reward holds, above all pages of the lobby. There is one.</summary>
public sealed class PreviewHolder : Component
{
    static readonly PerWorldReference<PreviewHolder> instance = new();

    DailyChallengePreviewTip previewTip = null!;

    /// <summary>All around the tip.</summary>
    public Button closePreviewTipBtn = null!;

    /// <summary>Null outside the lobby.</summary>
    public static PreviewHolder? Instance => instance.Value;

    protected override void Created()
    {
        base.Created();
        instance.Value = this;
        previewTip = new(Owner);
        closePreviewTipBtn.Owner.ActiveSelf = false;
    }

    protected override void Activated()
    {
        base.Activated();
        this.Listen(closePreviewTipBtn, Hide);
        TakeBack(Hide);
    }

    /// <param name="position">of what holds it, in the world</param>
    public void ShowRewardTip(Vector3 position, IReadOnlyList<GoodsInfo> goods)
    {
        if (goods.Count == 0) return;
        previewTip.Show(position, goods);
        closePreviewTipBtn.Owner.ActiveSelf = previewTip.IsTipShown;
    }

    void Hide()
    {
        previewTip.Hide();
        closePreviewTipBtn.Owner.ActiveSelf = false;
    }
}

/// <summary>Hangs below what it explains, more to the middle of the screen.</summary>
public sealed class DailyChallengePreviewTip(SceneObject parent) : PreviewTipCtrBase(parent)
{
    const float offset = 62, towardMiddle = 0.84f;

    protected override Vector2 GetOffset(bool above) => new(0, above ? offset : -offset);
    protected override float GetListPivot() => LangMgr.Instance.IsArabic() ? 1 - towardMiddle : towardMiddle;

    public override void Show(Vector3 point, IReadOnlyList<GoodsInfo> goods)
    {
        if (!Closes(point)) ShowGoods(point, goods, above: false, goods.Count == 1 ? 0.5f : GetListPivot(), isShowPlusSign: true);
    }
}
