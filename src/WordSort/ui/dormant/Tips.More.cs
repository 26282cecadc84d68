using System.Numerics;
using Engine;

namespace WordSort;

public sealed partial class PreviewTip
{
    int? _propNum;

    /// <summary>A line below the goods.</summary>
    public UIText? txtDesc;

    /// <summary>How many goods it shows, unless somebody has said another number.</summary>
    public int PropNum => _propNum ?? rewardList.Count(static item => item.Owner.ActiveSelf);

    public void SetPropNum(int number) => _propNum = number;
    public void SetDescContent(string text) => txtDesc?.Content = text;
    public void ShowDesc(bool on) => txtDesc?.Owner.ActiveSelf = on;

    /// <summary>Makes room for that line, when it is seen.</summary>
    public void CorrectionPos(float up)
    {
        if (txtDesc is not { Owner.ActiveSelf: true }) return;
        foreach (var part in rewardList.Select(static item => item.Owner).Concat(addList)) part.Box.AnchoredPosition += new Vector2(0, up);
    }
}

public partial class PreviewTipCtrBase
{
    public enum ShowType { Left, LeftCenter, Center, Right, RightCenter }

    public ActivityTypeBg activityTypeBg { get; private set; }

    /// <summary>For tips in the colours of an event.</summary>
    public void SetActivityTypeBg(ActivityTypeBg type) => activityTypeBg = type;

    /// <summary>Of the tip with several goods.</summary>
    public void SetTipScale(Vector3 scale)
    {
        if (!previewTip.Alive())
        {
            previewTip = PreviewTip.Create(parent);
            previewTip?.Owner.ActiveSelf = false;
        }
        previewTip?.Box.Scale = scale;
    }

    // For screens that know their goods by a number.
    public virtual void ShowById(Vector3 point, long id, bool flag) { }
    public virtual void Show(Vector3 point, long id, ShowType type, string text) { }
    protected virtual Vector2 GetIdOffset(bool flag) => Vector2.Zero;
}

/// <summary>One that also tells which rewards are doubled.</summary>
public class BuffPreviewTipCtr(SceneObject parent) : PreviewTipCtrBase(parent)
{
    readonly SceneObject parent = parent;
    ComFlowTips? buffTip;

    public new bool IsTipShown => base.IsTipShown || buffTip?.Owner is { Active: true };

    public void ShowBuffTip(Vector3 point)
    {
        Hide();
        buffTip = buffTip.OrNull() ?? ComFlowTips.Create(parent);
        if (buffTip != null) DoubleBuffTip.Show(buffTip, point + new Vector3(GetOffset(above: false), 0));
    }

    public override void Hide()
    {
        base.Hide();
        if (buffTip.Alive()) buffTip.Hide();
    }
}

public sealed partial class ButtonTip
{
    /// <summary>Where the player comes from, and as whom he is shown there.</summary>
    public string referPageName = "";
    public long showId;

    /// <summary>In the world.</summary>
    public Vector3 GetPos() => content.Box.WorldPosition;

    public void SetPivot(Vector2 pivot) => content.Box.Pivot = pivot;

    /// <summary>Draws it by an order of its own.</summary>
    public void SetOrder(int order)
    {
        var depth = Owner.GetOrAdd<UIDepth>();
        depth.order = order;
        depth.SetCanvasOverride(true);
    }
}
