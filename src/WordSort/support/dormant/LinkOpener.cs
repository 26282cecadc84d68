using Engine;

namespace WordSort;

public sealed partial class WebUI
{
    string m_extra = "";

    /// <summary>The page that is opened when the window is told none.</summary>
    public void SetBasicInfos(string address, string extra) => (m_url, m_extra) = (address, extra);
}

public enum LinkType { Normal, Email }

/// <summary>Opens the address behind the link that was tapped in the text on its object.</summary>
public sealed class LinkOpener : Component, IPointerClick
{
    ClickInterval interval = new();

    public LinkType linkType;

    /// <summary>Seconds in which a second tap is none.</summary>
    public float IntervalTime = 0.35f;

    public void OnClick(PointerEvent pointer)
    {
        if (!interval.Passes(IntervalTime * 1000) || linkType != LinkType.Normal) return;
        var text = Get<Text>()!;
        if (text.LinkAt(pointer.WorldPosition) is >= 0 and var link) OSUtils.OpenUrl(text.Layout.Links[link]);
    }
}
