using Engine;

namespace WordSort;

/// <summary>Fits a scroll area to what is in it: its rows to the width, and no scrolling where everything is seen.</summary>
public sealed class ScrollViewAdapter : Component
{
    /// <summary>Left free beside each row.</summary>
    public float offsetX;

    /// <summary>Makes the area as wide as its parent and as high as its content.</summary>
    public bool forceAdaptWidth;

    protected override void Created()
    {
        base.Created();
        if (Get<ScrollArea>()?.Content is not { } content) return;
        foreach (var row in content.Owner.Children) row.Box.Width = content.Width - offsetX;
    }

    protected override void Started()
    {
        base.Started();
        if (Get<ScrollArea>() is not { Content: { } content } area) return;
        World.Current.Layouts.Rebuild(content.Owner);
        area.Horizontal &= content.Width > area.ViewSize.X;
        area.Vertical &= content.Height > area.ViewSize.Y;
        if (forceAdaptWidth && Owner.Parent is { } parent) (Box.Width, Box.Height) = (parent.Box.Width, content.Height);
    }
}
