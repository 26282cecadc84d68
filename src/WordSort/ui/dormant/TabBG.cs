using Engine;

namespace WordSort;

/// <summary>Places the head and the content of a lobby page, lower where a notch is higher than the head's own margin.</summary>
public class TabBG : Component
{
    public float TopY = -146, ContentT = -288, ContentB;
    public bool _isMainUI = true;

    protected override void Created()
    {
        base.Created();
        if (Part("Content") is not { } content || Part("Top") is not { } top) return;
        var notch = OSUtils.GetNotchHeight() / FitDefine.ScreenWidthScale;
        var lower = Math.Max(0, notch + TopY);
        if (_isMainUI) content.OffsetMin = new(0, ContentB);
        top.AnchoredPosition = new(0, TopY - lower);
        content.OffsetMax = new(0, ContentT - lower);
    }

    Box? Part(string name)
    {
        if (Owner.Find(name) is { } part) return part.Box;
        Debug.LogError(name + " no found!");
        return null;
    }
}
