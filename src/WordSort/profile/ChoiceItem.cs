using Engine;

namespace WordSort;

/// <summary>Something to choose in the <see cref="UserInfoUI"/>. It shows now this, now that entry of its page.</summary>
public abstract class ChoiceItem : Component
{
    public Button btn = null!;

    /// <summary>Tells that this one is chosen.</summary>
    public SceneObject _checkObj = null!;

    protected UserInfoUI Editor { get; private set; } = null!;

    protected abstract bool IsChosen { get; }

    protected override void Activated()
    {
        base.Activated();
        Editor = Owner.GetInParents<UserInfoUI>()!;
        this.Listen(btn, OnItemClick);
    }

    /// <param name="index">in the list of the page; beyond its end it shows nothing</param>
    public void Show(int index)
    {
        Owner.ActiveSelf = true;
        Owner.ActiveSelf = Fill(index);
        if (Owner.ActiveSelf) ShowCheck();
    }

    public virtual void ShowCheck() => _checkObj.ActiveSelf = IsChosen;

    /// <returns>false when there is no such entry</returns>
    protected abstract bool Fill(int index);

    protected abstract void OnItemClick();
}

/// <summary>A few choices side by side.</summary>
public sealed class ChoiceRow : InfiniteListViewItem
{
    public List<ChoiceItem> itemList = [];

    public override void NotifyCurrentAssignment(InfiniteListView list, int row)
    {
        base.NotifyCurrentAssignment(list, row);
        foreach (var (index, item) in itemList.Index()) item.Show(row * itemList.Count + index);
    }
}
