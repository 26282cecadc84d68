using wordmsg;
using wordmsg.rank;

namespace Lobby;

/// <summary>Who has passed most levels, in the world and in each region.</summary>
sealed class Rankings(Lobby lobby) : Feature
{
    const long Minute = 60_000;

    /// <summary>The computer players as they stood at the beginning of a minute: pages that are asked for together fit together.</summary>
    (long Time, Dictionary<long, (ComputerPlayer Who, Contestant Place)> Players) field = (-1, []);

    public override void Serve() => Answer<PlayerRequest, PlayerResponse>("api/WordRankService/UserLevelRank", Show);

    PlayerResponse Show(Account player, PlayerRequest asked)
    {
        var computers = Field();
        var people = lobby.Get<Archives>().All().ToDictionary(one => one.Player.Id);
        // Who hasn't played yet comes last.
        people.TryAdd(player.Id, (player, new() { LevelSince = lobby.Now }));
        var ranking = new Ranking([
            .. computers.Values.Where(one => IsIn(asked.area, one.Who.Region)).Select(one => one.Place),
            .. people.Values.Where(one => IsIn(asked.area, one.Player.Info.area))
                .Select(one => new Contestant(one.Player.Id, one.Owned.Levels?.data?.level ?? 0, one.Owned.LevelSince)),
        ]);
        var reply = new PlayerResponse { pageInfo = new() { total = ranking.Total }, UserRankId = ranking.PlaceOf(player.Id) };
        reply.result.AddRange(ranking.Page(asked.page).Select(row => computers.TryGetValue(row.Who.Id, out var computer)
            ? new PlayerInfo
            {
                rankId = row.Place, userId = row.Who.Id, passLevel = row.Who.Score, userNickname = computer.Who.Name,
                avatarType = AvatarType.BUILT_IN, avatar = computer.Who.Portrait,
            }
            : Describe(people[row.Who.Id].Player, row.Place, row.Who.Score)));
        return reply;
    }

    static PlayerInfo Describe(Account player, int place, int level) => new()
    {
        rankId = place, userId = player.Id, passLevel = level,
        userNickname = player.Info.nickName, avatarType = player.Info.avatarType, avatar = player.Info.avatar,
    };

    /// <param name="area">empty for the world</param>
    static bool IsIn(string area, string region) => area == "" || area == region;

    Dictionary<long, (ComputerPlayer Who, Contestant Place)> Field()
    {
        var now = lobby.Now / Minute * Minute;
        if (field.Time == now) return field.Players;
        var before = field.Players;
        field = (now, lobby.Players.At(now).ToDictionary(player => player.Id, player =>
        {
            var passed = player.LevelAt(now) - 1;
            // When he got there takes a search; most are still where they were.
            var known = before.TryGetValue(player.Id, out var old) && old.Place.Score == passed;
            return (player, known ? old.Place : new(player.Id, passed, player.Reached(passed + 1, now)));
        }));
        return field.Players;
    }
}
