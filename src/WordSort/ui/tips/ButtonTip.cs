using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>What can be done with a player, beside his portrait.</summary>
public sealed partial class ButtonTip : Component
{
    /// <summary>What closes it: nothing, a press that does nothing else, any press, or only its owner.</summary>
    public enum CloseType { None, AnyWithConsume, AnyWithoutConsume, Hosted }

    public const string path = "Prefabs/Common/UICommon/ButtonTip";

    const float Along = 0.24f, offset = 75, interval = 15, frameDis = 47, buttonW = 332;

    CloseType closeType = CloseType.Hosted;
    UIData? closeUiData;
    long guildId, userId, activityId;
    string batchId = "";
    int shownSince;

    /// <summary>Takes presses on all of the screen.</summary>
    public Graphic bgImage = null!;
    public TipBubble content = null!;
    public Button btnVisit = null!, btnGuild = null!;

    /// <summary>The player goes to the card.</summary>
    public Action? Visiting { get; set; }

    /// <summary>Null when there is no such template.</summary>
    public static ButtonTip? Create(SceneObject parent)
    {
        var tip = ResourcesManager.Instance.LoadAndInstUI(path, parent)?.Get<ButtonTip>();
        tip?.Hide();
        return tip;
    }

    /// <param name="closeUiData">a window that gives way when a button is used</param>
    public void SetData(long guildId, long userId, UIData? closeUiData = null, long activityId = 0, string batchId = "", CloseType closeType = CloseType.Hosted) =>
        (this.guildId, this.userId, this.closeUiData, this.activityId, this.batchId, this.closeType) = (guildId, userId, closeUiData, activityId, batchId, closeType);

    /// <param name="point">the portrait, in the world</param>
    public void SetPos(Vector3 point, bool above)
    {
        btnVisit.Owner.ActiveSelf = userId > 0 && userId != LoginMgr.Instance.LoginInfo.Value.userId;
        btnGuild.Owner.ActiveSelf = guildId > 0;
        Button[] shown = [.. new[] { btnVisit, btnGuild }.Where(button => button.Owner.ActiveSelf)];
        foreach (var (index, button) in shown.Index()) button.Box.AnchoredPosition = new((index - (shown.Length - 1) / 2f) * (buttonW + interval), button.Box.AnchoredPosition.Y);
        content.Box.Width = 2 * frameDis + interval * Math.Max(0, shown.Length - 1) + buttonW * Math.Max(1, shown.Length);
        (Owner.ActiveSelf, shownSince) = (shown.Length > 0, World.Current.Clock.FrameCount);
        Owner.SiblingIndex = Owner.Parent!.Children.Count - 1;
        bgImage.Touchable = closeType == CloseType.AnyWithConsume;
        content.PointAt(point + new Vector3(0, above ? offset : -offset, 0), above ? ComFlowTipArrowDirectional.Down : ComFlowTipArrowDirectional.Up,
            LangMgr.Instance.IsArabic() ? 1 - Along : Along);
        content.ShowAin();
    }

    public bool IsShow() => Owner.ActiveSelf;
    public void Hide() => Owner.ActiveSelf = false;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(btnVisit, OnVisitClick);
        this.Listen(btnGuild, () => Use());
    }

    protected override void Frame()
    {
        base.Frame();
        // A button of its own hears of the press first.
        if (closeType is not (CloseType.AnyWithConsume or CloseType.AnyWithoutConsume) || World.Current.Clock.FrameCount <= shownSince) return;
        if (World.Current.Touch.PressedNow && !IsPressed(btnVisit) && !IsPressed(btnGuild)) Hide();

        static bool IsPressed(Button button) => button.State == ControlState.Pressed;
    }

    void OnVisitClick()
    {
        if (!Use()) return;
        Visiting?.Invoke();
        UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(userId, activityId, batchId, closeUiData)));
    }

    /// <returns>false without a network, which the player is told</returns>
    bool Use()
    {
        Hide();
        if (LoginMgr.Instance.IsOffline())
        {
            UIManager.Instance.ShowNoNetworkWnd();
            return false;
        }
        if (closeUiData != null) UIManager.Instance.DestroyUIForms(closeUiData);
        return true;
    }
}
