using Engine;

namespace WordSort;

public enum PopBgColor { Blue = 1, Red = 2, Purple = 3, Green = 4, Other = 4 }

/// <summary>The plate of a popup with its title.</summary>
public class PopBg : Component
{
    public Image? popBg;
    public UIText? Title;
    public PopBgColor BgColor = PopBgColor.Blue;
    public string DefaultTitle = "Title";

    protected override void Created()
    {
        base.Created();
        if (Title != null) Title.Content = DefaultTitle;
    }
}
