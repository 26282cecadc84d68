/*
 * Stores the win streaks that games report, season by season, and answers from them who stands
 * where and who may have a prize. Serve ties each request to its handler, and a season's number
 * from the game mostly passes through Find, which refuses unknown ones. Writes for one player go
 * through Change, which loads the whole season, alters one Result and puts it back. The lists are
 * built anew for each request, from the computer players of a Race and the people's results; races
 * and the table's text are kept between requests.
 */
using wordmsg;
using wordmsg.activity;

namespace Lobby;

/// <summary>The race for the most wins in a row: a new one each week, and one of all time.</summary>
sealed partial class Seasons(Lobby lobby) : Feature
{
    /// <summary>What people have done in a season, under its number.</summary>
    sealed class SeasonResults
    {
        public Dictionary<long, Result> Of { get; set; } = [];
    }

    /// <summary>Wins in a row: now, the most, and when there were so many.</summary>
    sealed class Result
    {
        public int Now { get; set; }
        public int Most { get; set; }
        /// <summary>
        /// Lobby time at which Most last rose, handed to Contestant beside the score.
        /// </summary>
        public long Since { get; set; }

        /// <summary>The claim that got the prize, by the name that the game gave it; null for none.</summary>
        public string? Claim { get; set; }
    }

    /// <summary>That of this season, and that of which somebody has asked last.</summary>
    Race? race, other;

    (Season Season, string Text) table;

    /// <summary>
    /// Worked out from the clock at each use, so a new week needs no reset.
    /// </summary>
    Season Current => Season.At(lobby.Now);

    public override void Serve()
    {
        lobby.Get<Files>().Publish(TableList.Activities, SeasonTable.Type, SeasonTable.Name, () =>
        {
            // The text names the last, this and the next season, so it holds for one season and is
            // written again when Current changes.
            if (table.Season != Current) table = (Current, SeasonTable.Write(Current));
            return (table.Season.Number, table.Text);
        });
        Answer<WinSteakSycReq, CommonResp>("api/WordWinningService/WinSteakSync", Keep);
        Answer<WinSteakQueryUserCurrentWinSteakReq, WinSteakQueryUserCurrentWinSteakResponse>("api/WordWinningService/WinSteakQueryUserCurrentWinSteak", (player, asked) =>
        {
            var own = ResultOf(player, Find(asked.activityId));
            return new() { result = new() { currentWinSteakNum = own.Now, maxWinSteakNum = own.Most } };
        });
        Answer<WinSteakQueryUserIndexReq, WinSteakQueryUserIndexResponse>("api/WordWinningService/WinSteakQueryUserIndex", TellPlace);
        Answer<WinSteakConfigUpReceivedReq, WinSteakConfigUpReceivedResponse>("api/WordWinningService/WinSteakConfigUpReceived", (player, asked) =>
        {
            var season = Find(asked.activityId);
            // Any claim that isn't null counts as received, even an empty one.
            return new() { result = new() { hasFinal = IsOver(season), hasReceived = ResultOf(player, season).Claim != null, accessDetailTime = lobby.Now } };
        });
        Answer<WinSteakReceiveV2Req, CommonResp>("api/WordWinningService/WinSteakReceiveV2", GivePrize);
        Answer<WinSteakRankPageReq, WinSteakRankPageResponse>("api/WordWinningService/WinSteakRankPage", (player, asked) =>
        {
            var season = Find(asked.activityId);
            return Show(player, RaceOf(season), Rank(season), asked);
        });
        // The season asked for plays no part here: the current race supplies the computer players
        // and their names.
        Answer<WinSteakRankPageReq, WinSteakRankPageResponse>("api/WordWinningService/WinSteakAllRankPage", (player, asked) =>
            Show(player, RaceOf(Current), RankAllTime(), asked));
    }

    /// <summary>
    /// At the very millisecond of End the season still runs, and no prize is given yet.
    /// </summary>
    bool IsOver(Season season) => season.End < lobby.Now;

    /// <summary>One that is known: the game's clock may be a little ahead.</summary>
    Season Find(int number) => number >= 1 && number <= Current.Next.Number
        ? new(number) : throw new Refusal((int)HttpCode.ActivityWinSteakQueryError, "There is no such season");

    // --- What people do

    SeasonResults ResultsOf(Season season) => lobby.Store.Find<SeasonResults>(season.Number) ?? new();
    /// <summary>
    /// For a player without an entry this is a blank Result that isn't stored; to keep a change, go
    /// through Change.
    /// </summary>
    Result ResultOf(Account player, Season season) => ResultsOf(season).Of.GetValueOrDefault(player.Id) ?? new();

    /// <summary>A season that is over doesn't change. What comes too late is taken all the same, or the game would send it for ever.</summary>
    CommonResp Keep(Account player, WinSteakSycReq asked)
    {
        if (asked.winSteakNum < 0) throw new Refusal((int)HttpCode.ActivityWinSteakSyncError, "Nobody wins less than never");
        // A number still to come gets the same empty answer, and nothing is stored; Find isn't
        // asked, so it can't refuse.
        if (asked.activityId != Current.Number) return new();
        return Change(player, Current, result =>
        {
            result.Now = asked.winSteakNum;
            // Only a higher streak counts: after reports of 3, 5, 0 and 5, Most is 5 and Since is
            // the time of the first 5.
            if (result.Now > result.Most) (result.Most, result.Since) = (result.Now, lobby.Now);
        });
    }

    /// <summary>
    /// Must run within the lobby's piece of work, or Store.Put throws. If the change itself throws,
    /// nothing has been put.
    /// </summary>
    CommonResp Change(Account player, Season season, Action<Result> change)
    {
        var results = ResultsOf(season);
        if (!results.Of.TryGetValue(player.Id, out var result)) results.Of[player.Id] = result = new();
        change(result);
        lobby.Store.Put(season.Number, results);
        return new();
    }

    public override void Drop(Account player)
    {
        // All gives a finished array, so putting records back doesn't disturb the loop. Seasons
        // without the player aren't written.
        foreach (var (key, results) in lobby.Store.All<SeasonResults>())
            if (results.Of.Remove(player.Id)) lobby.Store.Put(key, results);
    }

    // --- Places and prizes

    WinSteakQueryUserIndexResponse TellPlace(Account player, WinSteakQueryUserIndexReq asked)
    {
        var allTime = asked.rankType == WinSteakRankType.WIN_STEAK_RANK_TYPE_TOTAL;
        var season = allTime ? Current : Find(asked.activityId);
        // The all-time streak comes from the player's archive, not from the season results;
        // without level data it is 0.
        var most = allTime ? lobby.Get<Archives>().Of(player).Levels?.data?.max_streak ?? 0 : ResultOf(player, season).Most;
        return new()
        {
            result = new()
            {
                index = (allTime ? RankAllTime() : Rank(season)).PlaceOf(player.Id), maxWinSteakNum = most,
                activityId = season.Number, accessDetailTime = lobby.Now,
            },
        };
    }

    /// <summary>One for each account and season. Who asks again because no answer came, with the same claim, has it.</summary>
    CommonResp GivePrize(Account player, WinSteakReceiveV2Req asked)
    {
        var (season, claim) = (Find(asked.activityId), asked.reward?.syncJson ?? "");
        var before = ResultOf(player, season).Claim;
        // An empty claim can't be recognised as a repetition, so asking twice with one is refused
        // the second time.
        if (before == claim && claim != "") return new();
        // The ranking is built last, only when no prize was claimed and the season is over. Places
        // 1 to 50 have a prize.
        if (before != null || !IsOver(season) || !SeasonTable.HasPrize(Rank(season).PlaceOf(player.Id)))
            throw new Refusal((int)HttpCode.ActivityWinSteakReceiveError, before != null ? "There is one prize for each" : "There is no prize");
        // Only the claim is recorded; no coins or tools are booked here.
        return Change(player, season, result => result.Claim = claim);
    }

    // --- The lists

    Race RaceOf(Season season)
    {
        // When the week turns, the kept race no longer matches and a new one takes its place. Past
        // seasons share one slot: asking for two of them by turns builds a race each time.
        if (season == Current) return race?.Season == season ? race : race = new Race(lobby.Players, season);
        return other?.Season == season ? other : other = new Race(lobby.Players, season);
    }

    /// <summary>
    /// Ranks by Most, not by the present streak. Who has only reported 0 is left out, and so are
    /// results whose account is gone.
    /// </summary>
    Ranking Rank(Season season) => new(
    [
        .. RaceOf(season).At(lobby.Now),
        .. from result in ResultsOf(season).Of
           where result.Value.Most > 0 && lobby.Get<Accounts>().Find(result.Key) != null
           select new Contestant(result.Key, result.Value.Most, result.Value.Since),
    ]);

    /// <summary>
    /// Archives are read for the streak alone, so the account's creation time goes where Rank
    /// passes Since.
    /// </summary>
    Ranking RankAllTime() => new(
    [
        .. RaceOf(Current).AllTimeAt(lobby.Now),
        .. from one in lobby.Get<Archives>().All()
           let most = one.Owned.Levels?.data?.max_streak ?? 0
           where most > 0
           select new Contestant(one.Player.Id, most, one.Player.Info.createTime),
    ]);

    WinSteakRankPageResponse Show(Account player, Race race, Ranking ranking, WinSteakRankPageReq asked)
    {
        // A missing, zero or negative page is reported as 1. userPageIndex is the player's place
        // in the whole list, not a page.
        var page = new UserWinSteakRankInfoPage
        {
            activityId = race.Season.Number, page = Math.Max(asked.page?.page ?? 1, 1), accessDetailTime = lobby.Now, userPageIndex = ranking.PlaceOf(player.Id),
        };
        page.record.AddRange(ranking.Page(asked.page).Select(row =>
        {
            var place = new UserWinSteakRankRecordPage { userId = row.Who.Id, winSteakNum = row.Who.Score, index = row.Place };
            // Computer players are looked up first, in the race; an id found in neither keeps its
            // row, without name and avatar.
            if (race.Find(row.Who.Id) is { } computer) (place.userName, place.avatar) = (computer.Name, computer.Portrait);
            else if (lobby.Get<Accounts>().Find(row.Who.Id) is { Info: var info }) (place.userName, place.avatar) = (info.nickName, info.avatar);
            return place;
        }));
        // Rows on this page; the length of the whole list goes into total.
        page.count = page.record.Count;
        return new() { result = page, pageInfo = new() { total = ranking.Total } };
    }
}
