using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A tip that a screen has for itself: goods in a row, closed by whoever opened it.</summary>
public sealed class ComFlowTips : Component
{
    const string path = "Prefabs/Common/UICommon/ComFlowTips";

    readonly List<ActivityPropItem> items = [];

    public TipBubble tipsRect = null!;

    /// <summary>It is copied.</summary>
    public ActivityPropItem propItem = null!;

    public static ComFlowTips? Create(SceneObject parent) => ResourcesManager.Instance.LoadAndInstUI(path, parent)?.Get<ComFlowTips>();

    public void SetProp(IReadOnlyList<GoodsInfo> goods, bool plusSigns = true) => Fill(goods.Count, (item, index) =>
    {
        item.Set(goods[index]);
        item.SetAddImageShow(plusSigns && index < goods.Count - 1);
    });

    internal void Fill(int count, Action<ActivityPropItem, int> show)
    {
        while (items.Count < count) items.Add(propItem.Owner.Copy(propItem.Owner.Parent).Get<ActivityPropItem>()!);
        foreach (var (index, item) in items.Index())
        {
            item.Owner.ActiveSelf = index < count;
            if (index < count) show(item, index);
        }
    }

    /// <param name="point">in the world</param>
    public void ShowPos(Vector3 point, ComFlowTipArrowDirectional side)
    {
        Show();
        World.Current.Layouts.Rebuild(tipsRect.Owner);
        tipsRect.PointAt(point, side);
        tipsRect.ShowAin();
    }

    public void Show() => Owner.ActiveSelf = true;
    public void Hide() => Owner.ActiveSelf = false;
}

/// <summary>The rewards that are doubled now, and how much.</summary>
public static class DoubleBuffTip
{
    const int MaxShow = 9;

    /// <returns>false when nothing is doubled, as ever in this game: then there is no tip</returns>
    public static bool Show(ComFlowTips tip, Vector3 point)
    {
        eDoubleShowType[] active = [.. Enum.GetValues<eDoubleShowType>().Where(kind => DoubleBuffHelp.IsActive(kind) && DoubleBuffHelp.GetMultiplier(kind) > 1).Take(MaxShow)];
        tip.Fill(active.Length, (item, index) =>
        {
            item.txtNum.Content = $"x{DoubleBuffHelp.GetMultiplier(active[index])}";
            item.SetAddImageShow(false);
        });
        if (active.Length > 0) tip.ShowPos(point, ComFlowTipArrowDirectional.Up);
        else tip.Hide();
        return active.Length > 0;
    }
}
