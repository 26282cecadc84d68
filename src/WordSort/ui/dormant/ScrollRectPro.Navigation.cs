using System.Numerics;
using Engine;

namespace WordSort;

public partial class ScrollRectPro
{
    const float NavigationTime = 0.8f;

    Tween? dotweenRes;

    /// <summary>Scrolls a part of the content to the middle of the view, as far as the ends allow it.</summary>
    public void Nevigate(Box target)
    {
        if (Content == null) return;
        dotweenRes?.Complete();
        World.Current.Layouts.Rebuild(Content.Owner);
        var (middle, end) = (MiddleOf(target), End);
        var offset = Vector2.Clamp(middle - ViewSize / 2, Vector2.Zero, end);
        var to = new Vector2(end.X > 0 ? offset.X / end.X : 0, end.Y > 0 ? 1 - offset.Y / end.Y : 1);
        dotweenRes = this.ScrollTo(to, NavigationTime).Ease(Ease.OutQuad);
        BeginDrag -= LeaveToFinger;
        BeginDrag += LeaveToFinger;
    }

    void LeaveToFinger(PointerEvent pointer) => dotweenRes?.Kill();

    /// <summary>The middle of a part, seen from the upper left corner of the content.</summary>
    public Vector2 MiddleOf(Box part)
    {
        var (rect, content) = (part.Rect, Content!.Rect);
        var middle = Content.PointFromWorld(part.PointToWorld(new(rect.X + rect.Width / 2, rect.Y + rect.Height / 2, 0)));
        return new(middle.X - content.X, content.Top - middle.Y);
    }
}
