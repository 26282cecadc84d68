/*
 * Fills two kinds of tip that share a TipBubble plate: a grid of goods, and a line of text.
 * PreviewTipCtrBase creates each from its template, calls SetRewardItem or SetText, then points
 * the plate at a spot. The filling has to come first, because PointAt reads the plate's size.
 */
using Engine;

namespace WordSort;

/// <summary>What a chest or a prize holds: up to three goods in one row, more in two, with plus signs between them.</summary>
public sealed partial class PreviewTip : Component
{
    public const string path = "Prefabs/Common/UICommon/PreviewTip";

    const float Spacing = 200, NearSpacing = 180, RowOffset = 65, Side = 33, Above = 30;
    const int OneRow = 3;

    /// <summary>
    /// Both lists grow together and never shrink, so one index fits both; copies beyond the current
    /// goods are hidden and used again later.
    /// </summary>
    readonly List<IntegratedItem> rewardList = [];
    readonly List<SceneObject> addList = [];

    public TipBubble content = null!;

    /// <summary>Both are copied.</summary>
    public IntegratedItem rewardItem = null!;
    public SceneObject objAdd = null!;

    /// <summary>Null when there is no such template.</summary>
    public static PreviewTip? Create(SceneObject parent) => ResourcesManager.Instance.LoadAndInstUI(path, parent)?.Get<PreviewTip>();

    public void SetRewardItem(IReadOnlyList<GoodsInfo> goods, bool isShowPlusSign = true)
    {
        // The upper row takes the odd one: 5 goods give 3 columns, 180 apart, with 2 goods below;
        // 4 goods give 2 columns, 200 apart.
        var columns = goods.Count > OneRow ? (goods.Count + 1) / 2 : goods.Count;
        var spacing = columns >= 3 && goods.Count > OneRow ? NearSpacing : Spacing;
        while (rewardList.Count < goods.Count) rewardList.Add(rewardItem.Owner.Copy(rewardItem.Owner.Parent).Get<IntegratedItem>()!);
        while (addList.Count < goods.Count) addList.Add(objAdd.Copy(objAdd.Parent));
        foreach (var (index, item) in rewardList.Index())
        {
            item.Owner.ActiveSelf = index < goods.Count;
            addList[index].ActiveSelf = false;
            // With no goods this also keeps DivRem from dividing by zero columns.
            if (index >= goods.Count) continue;
            item.ShowReward(goods[index]);
            var (row, column) = Math.DivRem(index, columns);
            var inRow = row == 0 ? columns : goods.Count - columns;
            // Centres each row by its own count: at 180 apart, three stand at -180, 0 and 180, two
            // at -90 and 90.
            var x = (column - (inRow - 1) / 2f) * spacing;
            var y = goods.Count > OneRow ? row == 0 ? RowOffset : -RowOffset : 0;
            item.Box.AnchoredPosition = new(x, y);
            addList[index].ActiveSelf = isShowPlusSign && column < inRow - 1;
            addList[index].Box.AnchoredPosition = new(x + spacing / 2, y);
        }
        var size = rewardItem.Box.Size;
        content.Box.SizeDelta = new(size.X + (columns - 1) * Spacing + 2 * Side, size.Y + (goods.Count > OneRow ? 2 * RowOffset : 0) + 2 * Above);
    }
}

/// <summary>One line in place of goods.</summary>
public sealed class DescribeTip : Component
{
    public const string path = "Prefabs/Common/UICommon/DescribeTip";

    public TipBubble content = null!;
    public UIText txtDesc = null!;

    /// <summary>Null when there is no such template.</summary>
    public static DescribeTip? Create(SceneObject parent) => ResourcesManager.Instance.LoadAndInstUI(path, parent)?.Get<DescribeTip>();

    public void SetText(string text)
    {
        txtDesc.Content = text;
        // Brings the layout up to date with the new text before PointAt measures the plate.
        World.Current.Layouts.Rebuild(content.Owner);
    }
}
