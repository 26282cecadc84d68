using Engine;

namespace WordSort;

/// <summary>A row of an <see cref="InfiniteListView"/>: shows now this, now that entry of the list.</summary>
public partial class InfiniteListViewItem : Component
{
    public InfiniteListView? ParentList { get; private set; }

    /// <summary>-1 while it shows none.</summary>
    public int CurrentRow { get; private set; } = -1;

    /// <summary>From now on it shows this row, or shows it anew.</summary>
    public virtual void NotifyCurrentAssignment(InfiniteListView list, int row) => (ParentList, CurrentRow) = (list, row);

    internal void Recycle()
    {
        OnRecycle();
        CurrentRow = -1;
    }

    /// <summary>It isn't needed for now.</summary>
    protected virtual void OnRecycle() { }

    /// <summary>Whether a tip at this row has more room above it than below.</summary>
    public virtual bool GetDirection()
    {
        if (ParentList is not { ScrollArea: var area }) return false;
        var view = area.View ?? area.Box;
        return view.PointFromWorld(Box.PointToWorld(new(Box.Rect.Center, 0))).Y < view.Rect.Center.Y;
    }

    // --- The entrance

    /// <summary>How it comes in; null: it is simply there.</summary>
    public virtual Tween? PlayMoveAni() => null;

    public virtual void ClearAni() => World.Current.Tweens.Kill(Box);
}
