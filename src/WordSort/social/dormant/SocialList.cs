using Engine;

namespace WordSort;

/// <summary>A list of players, or a word that there are none.</summary>
public sealed class SocialList : Component
{
    public InfiniteListView list = null!;
    public SceneObject none = null!;

    public void Show(IReadOnlyList<SocialRow> rows)
    {
        none.ActiveSelf = rows.Count == 0;
        list.ItemCallback = (item, row) => ((SocialListItem)item).Show(rows[row]);
        list.RowCount = rows.Count;
    }
}

/// <summary>A window with such a list.</summary>
public abstract class SocialListUI : PopupUIBase
{
    public SocialList players = null!;

    /// <param name="arg">its rows; without one it is empty</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        players.Show(arg.ToObject() as IReadOnlyList<SocialRow> ?? []);
    }
}

public sealed class SearchFriendUI : SocialListUI;
public sealed class InteractLogUI : SocialListUI;
