/*
 * A fake ranking answers each page request from fields that a test changes between requests, so
 * the player moves, the ranking shrinks or a request fails at a chosen moment. The base class
 * merges those answers into its rows. The tests then read the rows, the own rank and the list of
 * pages asked for. A player must be signed in before a source is set up, which the constructor
 * sees to for each test. The last test stands apart and looks up the parts of a row in a small
 * scene.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>A ranking whose pages come at different times, while the player moves in it.</summary>
public sealed class RankingSourceTests : IDisposable
{
    readonly KeptGame kept = new();

    public RankingSourceTests() => Begin();

    public void Dispose() => kept.Dispose();

    static void Begin()
    {
        KeptGame.SignIn("a player");
        UserAssetHub.LevelAsset.SetLevel(10);
    }

    sealed class Row
    {
        public long User { get; set; }
        public int Place { get; set; }
    }

    /// <summary>120 players, the last of whom is the one who plays here until he moves.</summary>
    sealed class Source : RankingDataV2Base<Row>
    {
        public int Own = 120, Players = 120, Score, RowsSent = 50;
        public readonly List<int> Asked = [];
        public Task Answering = Task.CompletedTask;

        protected override string CacheKey => "a ranking";
        protected override string LogTag => "test";
        public override RankingTab GetRankingTab() => RankingTab.Cash;
        public override RankingType GetRankingType() => RankingType.None;
        protected override (long User, int Place) Describe(Row row) => (row.User, row.Place);
        public override Row BuildSelfRow() => new() { User = UserMgr.Instance.UserId, Place = SelfRank() };
        protected override int SelfScore => Score;

        protected override async Task<Answer> Ask(int page)
        {
            Asked.Add(page);
            // The own place is read before the wait and the number of players after it, so an
            // answer that is held back still tells the place of the moment it was asked for.
            var own = Own;
            await Answering;
            // The others keep their order.
            var others = new Queue<int>(Enumerable.Range(1000, 119));
            // The 119 others and the player fill 120 places exactly. With 120 players, an own
            // place outside 1 to 120 would leave the queue one short, and Dequeue would throw.
            var all = Enumerable.Range(1, Players).Select(place => new Row { Place = place, User = place == own ? UserMgr.Instance.UserId : others.Dequeue() }).ToList();
            // Page 3 of 120 players skips 100 rows and has only 20 left. With RowsSent at 70, page
            // 1 reaches to place 70 and so overlaps page 2, which starts at 51.
            return new([.. all.Skip((page - 1) * 50).Take(RowsSent)], own, Players);
        }

        /// <summary>
        /// Places count from 1, so the index in this array is the place less one. A gap in the
        /// loaded rows would throw here.
        /// </summary>
        public long[] Users => [.. Enumerable.Range(1, LoadedRowCount()).Select(place => GetRow(place)!.User)];
    }

    static Source Loaded(int pages)
    {
        var source = new Source();
        source.Init();
        // Answering is already completed, so a request has to finish within the call, without a
        // frame of the game.
        for (var page = 1; page <= pages; page++) Assert.True(source.RequestPage(page, force: true).IsCompletedSuccessfully);
        return source;
    }

    /// <summary>
    /// Two pages hold places 1 to 100. In the first case the player comes from 120 to 60, but page
    /// 1 brings only places 1 to 50, so his row can't be among the rows sent and has to be placed
    /// by the own rank in the answer.
    /// </summary>
    [Theory]
    // Into what is loaded, within it, out of it, and up to the first place.
    [InlineData(2, 120, 60, 1)]
    [InlineData(2, 60, 20, 1)]
    [InlineData(2, 20, 90, 1)]
    [InlineData(2, 60, 110, 1)]
    [InlineData(3, 120, 1, 2)]
    [InlineData(3, 1, 120, 3)]
    public void The_own_row_stands_at_the_own_place_and_only_there_whichever_page_tells_of_it(int pages, int before, int after, int told)
    {
        var source = new Source { Own = before };
        source.Init();
        for (var page = 1; page <= pages; page++) Assert.True(source.RequestPage(page, force: true).IsCompletedSuccessfully);
        source.Own = after;
        Assert.True(source.RequestPage(told, force: true).IsCompletedSuccessfully);
        Check();
        // What was kept says the same.
        source = new Source();
        // Own is back at 120 in this new source, so in the cases that end elsewhere the right
        // place can only come from what the first source kept.
        source.Init();
        Check();

        void Check()
        {
            var users = source.Users;
            Assert.Equal(users.Length, users.Distinct().Count());
            // IndexOf gives -1 for a missing user, which becomes 0. At place 110 with about 100
            // rows loaded, the player must not be among them.
            Assert.Equal(after <= source.LoadedRowCount() ? after : 0, Array.IndexOf(users, UserMgr.Instance.UserId) + 1);
            Assert.Equal(after, source.SelfRank());
            // One row may be missing: when the player leaves the loaded part, the row that moves
            // up into its last place has not been sent yet.
            Assert.InRange(source.LoadedRowCount(), Math.Min(pages * 50, 120) - 1, Math.Min(pages * 50, 120));
        }
    }

    [Fact]
    public void Of_an_answer_no_more_counts_than_a_page()
    {
        var source = new Source { RowsSent = 70 };
        source.Init();
        for (var page = 1; page <= 2; page++) source.RequestPage(page, force: true);
        Assert.Equal(100, source.Users.Distinct().Count());
    }

    /// <summary>
    /// All 120 rows are loaded before the ranking shrinks. In the second case page 2 brings places
    /// 51 to 60, so rows past 60 must go while those of page 1 stay without being sent again.
    /// </summary>
    [Theory]
    [InlineData(1, 30)]
    [InlineData(2, 60)]
    public void A_ranking_that_has_become_shorter_ends_with_its_last_player(int told, int players)
    {
        var source = Loaded(3);
        (source.Own, source.Players) = (5, players);
        source.RequestPage(told, force: true);
        Assert.Equal(players, source.Users.Distinct().Count());
    }

    [Fact]
    public void It_asks_ahead_in_time_and_never_for_nothing()
    {
        var source = Loaded(1);
        source.Asked.Clear();
        // With 50 rows loaded, places up to 29 are too far from the end to ask, and 121 lies
        // behind the last player. Place 30 is the first here that asks for page 2, 95 asks for
        // page 3, and 120 finds nothing more to ask for.
        foreach (var place in (int[])[0, 1, 29, 121]) source.Prefetch(place, scrollingDown: true);
        Assert.Empty(source.Asked);
        source.Prefetch(30, scrollingDown: true);
        source.Prefetch(95, scrollingDown: true);
        source.Prefetch(120, scrollingDown: true);
        Assert.Equal([2, 3], source.Asked);
        Assert.Equal(120, source.LoadedRowCount());
        // A page that is known is only asked for again after a new visit, and not at once.
        source.Prefetch(60, scrollingDown: false);
        source.MarkPagesForRetry();
        source.Prefetch(60, scrollingDown: false);
        source.Prefetch(60, scrollingDown: false);
        // Of the three upward looks from place 60, only the first one after MarkPagesForRetry adds
        // page 1.
        Assert.Equal([2, 3, 1], source.Asked);

        source.Asked.Clear();
        for (var look = 0; look < 2; look++) source.RequestPage(1, force: false);
        source.Score++;
        source.RequestPage(1, force: false);
        kept.Game.Time.Advance(TimeSpan.FromMinutes(5.1));
        source.RequestPage(1, force: false);
        // Four looks without force make three requests. The score changes before the third look
        // and 5.1 minutes pass before the fourth.
        Assert.Equal([1, 1, 1], source.Asked);
    }

    [Fact]
    public void After_a_failure_of_any_kind_the_next_look_asks_again()
    {
        var source = Loaded(0);
        var told = new List<bool>();
        EventDefine.OnRankPageRefresh.AddListener((_, _, succeeded) => told.Add(succeeded));
        foreach (var answer in (Task[])[Task.FromException(new FormatException("on purpose")), Task.FromException(new LobbyFailure("")), Task.CompletedTask])
        {
            source.Answering = answer;
            // Without force, a failed page that counted as freshly asked for would swallow the
            // next look, and fewer than three outcomes would be told.
            source.RequestPage(1, force: false);
        }
        Assert.Equal([false, false, true], told);
        // A lobby that can't be reached is no fault of ours.
        Assert.Contains("on purpose", Assert.Single(kept.Game.Errors));
    }

    [Fact]
    public void An_answer_for_another_player_is_dropped()
    {
        var answer = new TaskCompletionSource();
        var source = Loaded(1);
        // Set only after page 1 has loaded, because Loaded demands that its requests finish at
        // once.
        source.Answering = answer.Task;
        var asked = source.RequestPage(2, force: true);
        KeptGame.SignIn("another player");
        source.Init();
        Assert.Equal(0, source.LoadedRowCount());
        answer.SetResult();
        kept.Game.RunUntil(() => asked.IsCompleted);
        // The request itself still completes, but its rows don't reach the new player's list; 9999
        // is the rank as long as none is known.
        Assert.Equal((0, 9999), (source.LoadedRowCount(), source.SelfRank()));
    }

    [Fact]
    public void Parts_of_a_row_are_found_by_their_path()
    {
        var row = SceneObject.Create("Row");
        var text = SceneObject.Create("Text", row).Add<UIText>();
        var parts = new Components<eRoleInfo>();
        Assert.Same(text, parts.GetOrAdd<UIText>(row, eRoleInfo.indexTxt, "Text"));
        // Adding creates a missing component, not a missing object: a path that leads nowhere
        // gives null even with add.
        Assert.Null(parts.GetOrAdd<UIText>(row, eRoleInfo.levelDesc, "Nowhere", add: true));
        Assert.Null(parts.GetOrAdd<Image>(row, eRoleInfo.imgBg));
        Assert.NotNull(parts.GetOrAdd<Image>(row, eRoleInfo.imgBg, add: true));
        Assert.Null(parts.Get<Image>(eRoleInfo.indexTxt));
        text.Owner.Destroy();
        // The image sits on the row itself and outlives the text, whose entry stops counting once
        // its object is destroyed.
        Assert.Equal((false, true), (parts.Has(eRoleInfo.indexTxt), parts.Has(eRoleInfo.imgBg)));
    }
}
