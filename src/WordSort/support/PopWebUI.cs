using Engine;

namespace WordSort;

/// <summary>A page that the player should read before he goes on. The browser shows it; this window waits for his answer.</summary>
public sealed class PopWebUI : PopupUIBase
{
    string m_url = "";

    public Button agreeBtn = null!, cancelBtn = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(agreeBtn, () =>
        {
            DestroySelf();
            UIManager.Instance.ShowUIForms(UIDataDefine.DeleteAccountUI);
        });
        this.Listen(cancelBtn, DestroySelf);
    }

    /// <param name="arg">the page's address; without one it is that of the last time</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        if ((arg.Type == SValue.eType.String ? arg.ToString() : "") is { Length: > 0 } address) m_url = address;
        UIManager.Instance.OpenPage(m_url);
    }
}
