namespace Lobby;

/// <summary>What the computer players do in one season. It is the same each time: make it anew whenever it is needed.</summary>
sealed class Race
{
    const long Minute = 60_000;

    readonly Dictionary<long, Racer> racers;
    long time = -1;

    public Race(ComputerPlayers players, Season season)
    {
        Season = season;
        racers = players.Between(season.Start, season.End).Select(player => new Racer(player, season)).ToDictionary(racer => racer.Player.Id);
    }

    public Season Season { get; }

    /// <summary>Null for people.</summary>
    public ComputerPlayer? Find(long id) => racers.GetValueOrDefault(id)?.Player;

    /// <summary>Who has won, as they stood at the beginning of a minute: pages that are asked for together fit together.</summary>
    public IEnumerable<Contestant> At(long now)
    {
        Run(now);
        return racers.Values.Where(racer => racer.Place.Score > 0).Select(racer => racer.Place);
    }

    /// <summary>The same for all their seasons.</summary>
    public IEnumerable<Contestant> AllTimeAt(long now)
    {
        Run(now);
        return racers.Values.Select(racer => new Contestant(racer.Player.Id, Math.Max(racer.Before, racer.Place.Score), racer.Player.Start))
            .Where(contestant => contestant.Score > 0);
    }

    void Run(long now)
    {
        now = now > Season.End ? Season.End : now / Minute * Minute;
        if (now == time) return;
        time = now;
        foreach (var racer in racers.Values) racer.Run(now);
    }

    sealed class Racer(ComputerPlayer player, Season season)
    {
        readonly byte[] runs = player.RunsIn(season, season.End);
        readonly int first = player.LevelAt(season.Start);

        public ComputerPlayer Player => player;

        /// <summary>The most wins in a row of earlier seasons.</summary>
        public int Before { get; } = player.StreakAt(season.Start - 1);

        public Contestant Place { get; private set; } = new(player.Id, 0, 0);

        public void Run(long now)
        {
            var score = runs[Math.Max(0, player.LevelAt(now) - first)];
            // When he got there takes a search; most are still where they were.
            if (score != Place.Score) Place = new(player.Id, score, player.Reached(first + Array.IndexOf(runs, score), now));
        }
    }
}
