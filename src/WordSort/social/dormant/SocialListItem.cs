namespace WordSort;

/// <summary>A player, and a few words about him.</summary>
public sealed record SocialRow(UserInfoShowData Player, string Text);

/// <summary>A row of a list of players.</summary>
public abstract class SocialListItem : InfiniteListViewItem
{
    public UserInfoShowItem player = null!;
    public UIText text = null!;

    public void Show(SocialRow row)
    {
        player.OnShowInfo(row.Player);
        text.Content = row.Text;
    }
}

public sealed class SocialFriendListItem : SocialListItem;
public sealed class SearchFriendListItem : SocialListItem;
public sealed class FriendRequestListItem : SocialListItem;
public sealed class InteractLogListItem : SocialListItem;
