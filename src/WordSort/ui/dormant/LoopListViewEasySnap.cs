using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Lets a row of pages come to rest on one of them; a short swipe is enough for the next. Stands beside the scroll area.</summary>
public sealed class LoopListViewEasySnap : Component, IBeginDrag, IEndDrag
{
    public ScrollRectPro m_view = null!;

    /// <summary>How long a swipe must be, at least, to turn the page.</summary>
    public float mEasySnapThreshold = 200;
    public bool canSnap = true;

    int startPage;

    public void SetCanEasySnap(bool can) => canSnap = can;

    public void OnBeginDrag(PointerEvent pointer) => startPage = NearestPage();

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!canSnap || m_view.Content is not { Owner.Children: { Count: > 0 } pages }) return;
        var (way, page) = (PlaceOf(pointer.PressPosition) - PlaceOf(pointer.Position), NearestPage());
        // A long drag may have reached the next page already.
        if (way > mEasySnapThreshold) page = Math.Max(page, startPage + 1);
        else if (way < -mEasySnapThreshold) page = Math.Min(page, startPage - 1);
        m_view.Nevigate(pages[Math.Clamp(page, 0, pages.Count - 1)].Box);
    }

    float PlaceOf(Vector2 finger) => m_view.Box.PointFromWorld(World.Current.Screen.ToWorld(finger)).X;

    int NearestPage()
    {
        var middle = m_view.Offset.X + m_view.ViewSize.X / 2;
        return m_view.Content?.Owner.Children.Index().MinBy(page => Math.Abs(m_view.MiddleOf(page.Item.Box).X - middle)).Index ?? 0;
    }
}
