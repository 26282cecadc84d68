using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A tip that a screen has for itself: goods in rows of four, closed by whoever opened it.</summary>
public sealed class ComFlowTips : Component
{
    const string path = "Prefabs/Common/UICommon/ComFlowTips";

    const int RowMaxCount = 4;

    readonly List<ActivityPropItem> items = [];

    public TipBubble tipsRect = null!;
    public GridGroup layoutGroup = null!;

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
    /// <param name="along">where on the tip the arrow stands, from 0 to 1</param>
    /// <param name="animated">off: it is there at once</param>
    public void ShowPos(Vector3 point, ComFlowTipArrowDirectional side, Vector2 offset = default, float along = 0.5f, bool animated = true)
    {
        Show();
        layoutGroup.ConstraintCount = Math.Clamp(items.Count(static item => item.Owner.ActiveSelf), 1, RowMaxCount);
        World.Current.Layouts.Rebuild(tipsRect.Owner);
        tipsRect.PointAt(point + new Vector3(offset, 0), side, along);
        tipsRect.ShowAin(animated ? 0.2f : 0);
    }

    public void Show() => Owner.ActiveSelf = true;
    public void Hide() => Owner.ActiveSelf = false;
}

/// <summary>The rewards that are doubled now, and how much.</summary>
public static class DoubleBuffTip
{
    const int MaxShow = 9;

    /// <returns>false when nothing is doubled, as ever in this game: then there is no tip</returns>
    public static bool Show(ComFlowTips tip, Vector3 point) => Show(tip, point, 0.5f);

    /// <summary>Below a button at the right edge of the home page.</summary>
    public static bool ShowHome(ComFlowTips tip, Vector3 point) => Show(tip, point, 0.87f);

    static bool Show(ComFlowTips tip, Vector3 point, float along)
    {
        var shown = ShowLevelPlayUI(tip);
        if (shown) tip.ShowPos(point, ComFlowTipArrowDirectional.Up, along: along);
        return shown;
    }

    /// <summary>Where the tip has its place already.</summary>
    public static bool ShowLevelPlayUI(ComFlowTips tip)
    {
        eDoubleShowType[] active = [.. Enum.GetValues<eDoubleShowType>().Where(kind => DoubleBuffHelp.IsActive(kind) && DoubleBuffHelp.GetMultiplier(kind) > 1).Take(MaxShow)];
        tip.Fill(active.Length, (item, index) =>
        {
            item.txtNum.Content = $"x{DoubleBuffHelp.GetMultiplier(active[index])}";
            item.SetAddImageShow(false);
        });
        tip.Owner.ActiveSelf = active.Length > 0;
        return active.Length > 0;
    }
}
