namespace Lobby;

/// <summary>What the computer players do in one season. It is the same each time: make it anew whenever it is needed.</summary>
sealed class Race
{
    readonly (ComputerPlayer Player, byte[] Runs, int Before)[] racers;

    public Race(ComputerPlayers players, Season season)
    {
        Season = season;
        racers = [.. players.Between(season.Start, season.End).Select(player =>
            (player, player.RunsIn(season, season.End), player.StreakAt(season.Start - 1)))];
    }

    public Season Season { get; }

    /// <summary>Who has won, and how often in a row.</summary>
    public IEnumerable<(ComputerPlayer Player, int Streak)> At(long time) => racers
        .Select(racer => (racer.Player, Streak: RunAt(racer, time))).Where(racer => racer.Streak > 0);

    /// <summary>The same for all their seasons, of those who play at this moment.</summary>
    public IEnumerable<(ComputerPlayer Player, int Streak)> AllTimeAt(long time) => racers
        .Select(racer => (racer.Player, Streak: Math.Max(racer.Before, RunAt(racer, time)))).Where(racer => racer.Streak > 0);

    int RunAt((ComputerPlayer Player, byte[] Runs, int Before) racer, long time) => racer.Runs[racer.Player.Wins(Season.Start, time)];
}
