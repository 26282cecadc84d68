using Engine;

namespace WordSort;

/// <summary>A page of support. The browser shows it; this window only stays when there is none, and tells the address.</summary>
public sealed partial class WebUI : PopupUIBase
{
    /// <summary>As an argument: the page that no browser has opened.</summary>
    sealed record Unopened(string Address);

    string m_url = "";

    public UIText m_text = null!;
    public Button m_webclose = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(m_webclose, DestroySelf);
    }

    /// <param name="arg">the page's address; without one it is that of the last time</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        if (arg.Type == SValue.eType.Object)
        {
            TellAddress(((Unopened)arg.ToObject()!).Address);
            return;
        }
        if ((arg.Type == SValue.eType.String ? arg.ToString() : "") is { Length: > 0 } address) m_url = address;
        var page = m_url;
        if (OSUtils.OpenUrl(page, () => UIManager.Instance?.ShowUIForms(UIDataDefine.WebUI, SValue.FromObject(new Unopened(page))))) DestroySelf();
        else TellAddress(page);
    }

    /// <summary>As players type it.</summary>
    void TellAddress(string address)
    {
        ModuleCenter.GetAdsModule()?.HideBannerBehind(this);
        m_text.Content = Uri.TryCreate(address, UriKind.Absolute, out var page) ? page.Authority + page.AbsolutePath : address;
    }
}
