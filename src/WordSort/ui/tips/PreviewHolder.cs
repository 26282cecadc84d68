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
        // What it explains may be left by that key.
        World.Current.Touch.Back += Hide;
        TakeBack(() => World.Current.Touch.Back -= Hide);
    }

    /// <param name="position">of what holds it, in the world</param>
    /// <param name="above">where there is no room below it</param>
    public void ShowRewardTip(Vector3 position, IReadOnlyList<GoodsInfo> goods, bool above = false)
    {
        if (goods.Count == 0) return;
        previewTip.ShowReward(position, goods, above);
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

    public override void Show(Vector3 point, IReadOnlyList<GoodsInfo> goods) => ShowReward(point, goods, above: false);

    public void ShowReward(Vector3 point, IReadOnlyList<GoodsInfo> goods, bool above)
    {
        if (!Closes(point)) ShowGoods(point, goods, above, goods.Count == 1 ? 0.5f : GetListPivot(), isShowPlusSign: true);
    }
}
