/*
 * Shows two lists of players, one at a time: Show fills both from the caller's rows and selects
 * the friends' tab, and the tabs are built with Choose as their callback, which swaps the lists.
 */
using Engine;

namespace WordSort;

/// <summary>The player's friends, and who would like to be one. A page of the lobby to which no button leads.</summary>
public sealed class SocialUI : LobbyTabBaseUI
{
    const int Friends = 0, Requests = 1;

    FriendTabBtn[] tabs = [];

    public SceneObject friendsTab = null!, requestsTab = null!;
    public Button btnBack = null!;
    public SocialList friends = null!, requests = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        tabs = [new(friendsTab, Friends, Choose), new(requestsTab, Requests, Choose)];
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnBack, OnCloseBtnDown);
    }

    public override void OnCloseBtnDown() => CloseSelf();

    public void Show(IReadOnlyList<SocialRow> known, IReadOnlyList<SocialRow> asking)
    {
        friends.Show(known);
        requests.Show(asking);
        // Needs InitComponents to have run: until then tabs is empty and this index throws.
        tabs[Friends].SetSelected(true);
    }

    void Choose(int tab)
    {
        // The other tab: 1 - 0 is 1 and 1 - 1 is 0, which works for just two.
        tabs[1 - tab].SetSelected(false);
        (friends.Owner.ActiveSelf, requests.Owner.ActiveSelf) = (tab == Friends, tab == Requests);
    }
}
