using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A tip that a screen has for itself: goods in a row, closed by whoever opened it.</summary>
public class ComFlowTips : Component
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

    protected void Fill(int count, Action<ActivityPropItem, int> show)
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

/// <summary>The rewards that are doubled now, and how much. In this game none ever is: then there is no tip.</summary>
public sealed class DoubleBuffTip : ComFlowTips
{
    const int MaxShow = 9;

    /// <returns>false when nothing is doubled</returns>
    public bool Refresh()
    {
        eDoubleShowType[] active = [.. Enum.GetValues<eDoubleShowType>().Where(kind => DoubleBuffHelp.IsActive(kind) && DoubleBuffHelp.GetMultiplier(kind) > 1).Take(MaxShow)];
        Fill(active.Length, (item, index) =>
        {
            item.txtNum.Content = $"x{DoubleBuffHelp.GetMultiplier(active[index])}";
            item.SetAddImageShow(false);
        });
        if (active.Length == 0) Hide();
        return active.Length > 0;
    }
}
