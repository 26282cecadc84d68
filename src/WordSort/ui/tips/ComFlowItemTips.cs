using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The one tip of the game that explains what was tapped: a text, goods, a choice of buttons, or several of these.</summary>
public sealed partial class ComFlowItemTips : Component
{
    /// <summary>What closes it: only its caller, or any touch that ends.</summary>
    public enum CloseType { ControlYourself, AnyInputClose }

    /// <summary>What to show and where. A caller may use one again and again.</summary>
    public sealed partial class TipsData
    {
        /// <summary>At which the arrow points.</summary>
        public Vector3 worldPos;
        public Vector2 offset;

        /// <summary>The side of the tip on which the arrow stands.</summary>
        public ComFlowTipArrowDirectional arrowDirectional;
        public string tips = "";
        public IReadOnlyList<GoodsInfo> props = [];
        public IReadOnlyList<(string Name, Action? Click)> buttons = [];
        public CloseType closeType;

        /// <summary>Touches beside it reach nothing else.</summary>
        public bool isShowBg = true;
    }

    const string path = "Prefabs/Common/UICommon/ComFlowItemTips";
    const int RowMaxCount = 4;

    static readonly PerWorldReference<ComFlowItemTips> instance = new();

    TipsData _tipsData = new();
    int shownSince;

    public TipBubble tipsRect = null!;
    public UIText _tipsText = null!;
    public SceneObject _itemList1Trans = null!, _itemList2Trans = null!, _btnListTrans = null!;

    /// <summary>Both are copied.</summary>
    public SceneObject item = null!, button = null!;
    public Graphic _btnClose = null!;

    /// <summary>What the open tip is about, for callers who close it with the second tap.</summary>
    public static long Targetunit { get; set; }

    public static void ShowTips(TipsData request)
    {
        var tip = instance.Value ??= ResourcesManager.Instance.LoadAndInstUI(path, UIManager.Instance.GetFixedPopupNode())?.Get<ComFlowItemTips>();
        tip?.Show(request);
    }

    public static void Hide()
    {
        if (instance.Value is not { } tip) return;
        tip.Owner.ActiveSelf = false;
        Targetunit = 0;
    }

    void Show(TipsData request)
    {
        (_tipsData, shownSince) = (request, World.Current.Clock.FrameCount);
        Owner.ActiveSelf = true;
        _tipsText.Owner.ActiveSelf = request.tips != "";
        _tipsText.Content = request.tips;
        var first = request.props.Count <= RowMaxCount ? request.props.Count : (request.props.Count + 1) / 2;
        ShowGoods(_itemList1Trans, request.props.Take(first));
        ShowGoods(_itemList2Trans, request.props.Skip(first));
        Fill(_btnListTrans, button, request.buttons, static (shown, button) =>
        {
            shown.Find<UIText>("Caption")!.Content = button.Name;
            var clicked = shown.Get<Button>()!;
            clicked.RemoveAllClicked();
            clicked.Clicked += button.Click;
        });
        (_btnClose.Owner.ActiveSelf, _btnClose.Touchable) = (request.isShowBg, request.closeType == CloseType.AnyInputClose);
        World.Current.Layouts.Rebuild(tipsRect.Owner);
        tipsRect.PointAt(request.worldPos + new Vector3(request.offset, 0), request.arrowDirectional);
        tipsRect.ShowAin();
    }

    void ShowGoods(SceneObject row, IEnumerable<GoodsInfo> goods)
    {
        var shown = goods.ToList();
        Fill(row, item, shown, (made, good) =>
        {
            made.Get<ActivityPropItem>()!.Set(good);
            made.Get<ActivityPropItem>()!.SetAddImageShow(!ReferenceEquals(good, shown[^1]));
        });
    }

    /// <summary>A copy for each entry; those that are too many wait for the next time.</summary>
    static void Fill<T>(SceneObject row, SceneObject template, IReadOnlyList<T> entries, Action<SceneObject, T> show)
    {
        row.ActiveSelf = entries.Count > 0;
        while (row.Children.Count < entries.Count) template.Copy(row).ActiveSelf = true;
        foreach (var (index, child) in row.Children.Index())
        {
            child.ActiveSelf = index < entries.Count;
            if (index < entries.Count) show(child, entries[index]);
        }
    }

    protected override void Activated()
    {
        base.Activated();
        // The window that it belongs to may have been closed by a key.
        this.Listen(EventManager.Instance.UIHide, static _ => Hide());
    }

    protected override void Frame()
    {
        base.Frame();
        if (_tipsData.closeType == CloseType.AnyInputClose && World.Current.Touch.ReleasedNow && World.Current.Clock.FrameCount > shownSince) Hide();
    }
}
