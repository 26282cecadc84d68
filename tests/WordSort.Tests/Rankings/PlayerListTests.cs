/*
 * Checks an InfiniteListView of player cards in a small scene of its own, without the home page.
 * The constructor builds a view ten rows high and a row template with a card inside, and the list
 * fills a card through ItemCallback, which asks the player field for the data of that row. A test
 * that wants other data replaces the field and refreshes the list. As 400 rows share about a dozen
 * objects, a card is filled again for one row after another, and many checks look for what an
 * earlier filling has left behind.
 */
using Engine;
using wordmsg;

namespace WordSort.Tests;

/// <summary>Players in a long list: the rows, the cards on them and the portraits that arrive late.</summary>
public sealed partial class PlayerListTests : IDisposable
{
    /// <summary>
    /// The distance from one row's top to the next: 150 for the row and 16 between rows.
    /// </summary>
    const int Rows = 400, Stride = 166;

    readonly Headless game = new();
    readonly SceneObject place;
    readonly InfiniteListView list;
    /// <summary>
    /// Asked anew whenever the list fills a row, so a replacement shows after a Refresh. By default
    /// the 15 portraits repeat: row 17 has portrait "2".
    /// </summary>
    Func<int, UserInfoShowData> player = row => new() { avatarId = $"{row % 15}", avatarType = AvatarType.BUILT_IN, nickStr = $"Player {row}" };

    public PlayerListTests()
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        place = SceneObject.Create("View", canvas);
        // Ten strides are 1660, so about ten rows are in view; the bounds on ObjectCount rest on
        // this.
        place.Box.SizeDelta = new(1000, 10 * Stride);
        place.Add<ScrollArea>().Content = SceneObject.Create("Content", place).Box;
        var row = SceneObject.Create("Row", place);
        row.Box.SizeDelta = new(1000, 150);
        row.Add<SlidingRow>();
        // Card finds the component by this name in each copy of the row, so the two must stay the
        // same.
        game.World.Assets.Instantiate("Prefabs/UserInfo/UI/UserInfoShowItem", row)!.Name = "Player";
        list = place.Add<InfiniteListView>();
        (list.Templates, list.Spacing) = ([row], Stride - 150);
        list.ItemCallback = (item, index) => Card(item).OnShowInfo(player(index));
        // The count comes last, when template, spacing and callback are there for the rows it
        // brings.
        list.RowCount = Rows;
        game.Step();
    }

    public void Dispose()
    {
        // Copied before the game is disposed of and asserted after, so that a failure doesn't keep
        // the game alive.
        var errors = game.Errors.ToList();
        game.Dispose();
        Assert.Empty(errors);
    }

    static UserInfoShowItem Card(InfiniteListViewItem item) => item.Owner.Find<UserInfoShowItem>("Player")!;

    IEnumerable<InfiniteListViewItem> Seen => list.GetShowItems().Where(item => item.Owner.Active);

    /// <summary>A row that slides in from the side.</summary>
    sealed class SlidingRow : InfiniteListViewItem
    {
        /// <summary>
        /// Starts at 1080, outside the view of 1000, and reaches 0 after 0.3 seconds. Rows that
        /// have arrived are therefore known by an X of 0.
        /// </summary>
        public override Tween PlayMoveAni()
        {
            Box.AnchoredPosition = Box.AnchoredPosition with { X = 1080 };
            return Box.MoveAnchored(0, 0, 0.3f);
        }
    }

    [Fact]
    public void A_slow_picture_never_shows_on_somebody_elses_card()
    {
        GameDefine.Init();
        SceneObject.Create("GameMain").Persist();
        using var server = new PictureServer { IsSlow = true };
        // Each third row has a built-in portrait, the others one from the server. Row 90 gets "0",
        // row 40 the picture 140.
        player = row => new() { avatarId = row % 3 == 0 ? $"{row % 15}" : $"{server.Address}{100 + row}", avatarType = row % 3 == 0 ? AvatarType.BUILT_IN : AvatarType.FB };
        list.Refresh(toTop: true);
        // Jumps to and fro while no picture has come yet, so that cards change rows with downloads
        // for their former rows still under way.
        foreach (var to in (int[])[40, 7, 90, 0, 41, 3])
        {
            list.JumpTo(to);
            game.Step(3);
        }
        Check(all: false);
        server.IsSlow = false;
        // Checks on each pass of the wait and not just at its end, so a wrong picture that shows
        // for a moment fails too.
        game.RunUntil(() =>
        {
            Check(all: false);
            return Seen.All(item => item.CurrentRow % 3 == 0 || Face(item).StartsWith("http"));
        });
        Check(all: true);
        // Lets the downloads for rows long out of view end as well, before the server is disposed
        // of.
        game.RunUntil(() => game.World.Data.Files("Head").Count == server.Requests);

        void Check(bool all)
        {
            foreach (var item in Seen)
            {
                var (row, waits) = (item.CurrentRow, UserMgr.Instance.DefaultHeadSprite!.Name);
                var own = row % 3 == 0 ? UserMgr.Instance.GetBuiltInHeadSprite($"{row % 15}")!.Name : $"{server.Address}{100 + row}";
                // A built-in portrait has to be there at once. A row with a picture from the
                // server may show the default one until its own has come, unless all is set.
                Assert.Contains(Face(item), all || row % 3 == 0 ? [own] : (string[])[own, waits]);
            }
        }

        static string Face(InfiniteListViewItem item) => Card(item).m_head.headIcon.Sprite!.Name;
    }

    [Fact]
    public void A_frame_that_moves_takes_the_place_of_its_picture_and_gives_it_back()
    {
        var head = Card(list.GetItem(0)!).m_head;
        // Lists the moving frames and the still picture together. The checks expect one name, so
        // both at once fail just as none does.
        string[] Shown() => [.. head.Owner.GetInChildren<EffectsRectClip>().Where(effect => effect.Owner.Active).Select(effect => effect.Owner.Name.Replace("(Clone)", "")), .. head.headFrame.Owner.Active ? [head.headFrame.Sprite!.Name] : (string[])[]];
        var plain = UserMgr.Instance.DefaultHeadFrameSprite!.Name;
        Assert.Equal([plain], Shown());
        // The order matters: from picture to effect, back by way of 77, which has no look of its
        // own here, to the effect again, straight to another effect and back to the picture.
        foreach (var (frame, expected) in new[] { (1000, "HeadFrameEffects_3_1"), (77, plain), (1000, "HeadFrameEffects_3_1"), (270001, "HeadFrameEffects_2_270001"), (HeadHelper.DefaultHeadBgId, plain) })
        {
            head.RefreshHeadBg(frame);
            Assert.Equal([expected], Shown());
        }
    }

    [Fact]
    public void The_lobbys_computer_players_wear_all_that_there_is_and_always_the_same()
    {
        var looks = Enumerable.Range(150_000, 1200).Select(id => HeadHelper.LooksOf(id)).ToList();
        // The looks passed in are ignored for these numbers, which is what makes them the same at
        // each call.
        Assert.Equal(looks, Enumerable.Range(150_000, 1200).Select(id => HeadHelper.LooksOf(id, (7, 7, 7))));
        Assert.Equal(HeadBgCfgLoader.Instance.GetConfig().Select(frame => (long)frame.headFrameId).Order(), looks.Select(look => look.Frame).Distinct().Order());
        Assert.Equal(NameFacadeCfgLoader.Instance.GetConfig().Select(name => name.nameFacadeId).Order(), looks.Select(look => look.NameFacade).Distinct().Order());
        // 0 is put before the configured badges, because some of these players wear none. 1200
        // numbers are enough for each value to turn up.
        Assert.Equal(BadgeCfgLoader.Instance.GetConfig().Select(badge => badge.badgeId).Prepend(0).Order(), looks.Select(look => look.Badge).Distinct().Order());
        // People wear what the lobby says.
        Assert.Equal((1015, 2, 1001), HeadHelper.LooksOf(300_000_000, (1015, 2, 1001)));
    }

    [Fact]
    public void A_card_clicks_only_where_something_happens()
    {
        var clicked = new List<string>();
        // The badge can be clicked in every row, the head just in row 0, and the name has no
        // action, so its tap must add nothing.
        player = row => new() { nickStr = "Ida", badgeId = 1001, badgeBtnAction = () => clicked.Add("badge"), headBtnAction = row == 0 ? () => clicked.Add("head") : null };
        list.Refresh(toTop: true);
        game.Step();
        void Tap(int row, string part) => game.Tap($"Canvas/View/Content/{list.GetItem(row)!.Owner.Name}/Player/{part}");
        Tap(0, "UserHeadNode");
        Tap(0, "BadgeNode");
        Tap(0, "NickNode/CommonNickText");
        Assert.Equal(["head", "badge"], clicked);
        // Empty data has to take away the actions and the badge of the filling before, so the next
        // tap leaves the count at 2.
        Card(list.GetItem(0)!).OnShowInfo(new());
        game.Step();
        Tap(0, "UserHeadNode");
        Assert.Equal(2, clicked.Count);
        Assert.False(Card(list.GetItem(0)!).m_badgeNode.Active);
    }

    [Theory]
    [InlineData(1001, false, true, false)]
    [InlineData(1001, true, false, true)]
    [InlineData(7, false, false, false)]
    public void A_badge_stands_beside_the_portrait_or_is_worn_at_it(int badge, bool atPortrait, bool beside, bool worn)
    {
        var card = Card(list.GetItem(0)!);
        // Fills the card with another badge first, so that one left over would show up in the
        // checks. Badge 7 must leave both places empty.
        card.OnShowInfo(new() { nickStr = "Ida", badgeId = 1002 });
        card.OnShowInfo(new() { nickStr = "Ida", badgeId = badge, badgeIsShowInHead = atPortrait });
        game.Step();
        Assert.Equal((beside, worn), (Shows(card.m_badge), Shows(card.m_head.badge)));
        // What the badge doesn't take is there for the name.
        Assert.Equal(560 - 166 - (beside ? 78 : 0), card.m_nickText.Box.Width);

        static bool Shows(CommonBadge place) => place.m_badgePanel.GetInChildren<Badge>(includeInactive: false).Any();
    }

    [Fact]
    public void A_ranking_finds_its_way_in_the_list()
    {
        Assert.InRange(list.ObjectCount, 10, 13);
        list.JumpTo(200, RowPlace.Center);
        game.Step();
        Assert.Equal(200, list.GetItem(200)!.CurrentRow);
        // Row 0 is far out of view and has no item. GetDirection gives true for row 204, below the
        // middle, and false for 196 above it.
        Assert.Equal((null, true, false), (list.GetItem(0), list.GetItem(204)!.GetDirection(), list.GetItem(196)!.GetDirection()));
        Assert.InRange(list.ObjectCount, 10, 13);

        var last = list.GetItem(200)!;
        // Three rows take 3 * 150 + 2 * 16 = 482 of the 1660 in view, so there is nothing to
        // scroll.
        list.RowCount = 3;
        Assert.Equal((3, false), (Seen.Count(), list.IsCanScroll));
        list.RowCount = 0;
        // The item kept from row 200 stands for no row any more and says so with -1.
        Assert.Equal(-1, last.CurrentRow);
    }

    [Fact]
    public void Rows_that_slide_in_are_not_disturbed_by_a_new_count()
    {
        list.SetRowAddAni(20, toTop: true);
        game.Run(0.1);
        // Row 0 is ahead of row 5, so the rows set off one after another.
        Assert.True(list.GetItem(0)!.Box.AnchoredPosition.X < list.GetItem(5)!.Box.AnchoredPosition.X);
        list.SetRowCount(30, toTop: false);
        // The new count waits while rows are moving and takes effect once they have arrived, so
        // none stops halfway.
        Assert.Equal(20, list.RowCount);
        game.Run(0.5);
        Assert.Equal(30, list.RowCount);
        Assert.All(Seen, item => Assert.Equal(0, item.Box.AnchoredPosition.X));
    }
}
