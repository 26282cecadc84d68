using System.Globalization;

namespace Lobby;

/// <summary>One of the <see cref="ComputerPlayers"/>.</summary>
public sealed class ComputerPlayer
{
    readonly Place place;
    readonly double mood;

    internal ComputerPlayer(long id, Place place, long start)
    {
        (Id, this.place, Start) = (id, place, start);
        var dice = new Dice(id);
        mood = 2 * Math.PI * dice.Next();
        Portrait = dice.Next(1, 11).ToString(CultureInfo.InvariantCulture);
    }

    public long Id { get; }

    /// <summary>The first midnight, where he lives, in milliseconds since 1970.</summary>
    public long Start { get; }

    /// <summary>Two capital letters.</summary>
    public string Region => place.Home.Region;

    /// <summary>The number of a picture that comes with the game.</summary>
    public string Portrait { get; }

    public string Name
    {
        get
        {
            var dice = new Dice(~Id);
            var name = place.Home.Names[dice.Next(0, place.Home.Names.Length)];
            return dice.Next(0, 5) switch
            {
                0 => name + dice.Next(10, 100),
                1 => $"{name}_{dice.Next(1, 10)}",
                _ => name,
            };
        }
    }

    /// <summary>
    /// The level that he plays next. He plays by day, most around noon, and in some parts of the week more than in others; at least one
    /// level a day, and at most fifteen.
    /// </summary>
    public int LevelAt(long time)
    {
        var days = Math.Clamp((double)(time - Start) / ComputerPlayers.Day, 0, place.Days);
        var today = Math.Clamp((24 * (days - Math.Floor(days)) - place.Wakes) / 15, 0, 1);
        var played = Math.Floor(days) + today * today * (3 - 2 * today);
        const double Week = 2 * Math.PI / 7;
        var swing = 0.8 * Math.Min(place.Pace - 1, 15 - place.Pace) / Week;
        return 1 + (int)(place.Pace * played + swing * (Math.Sin(Week * played + mood) - Math.Sin(mood)));
    }

    /// <summary>When he came to a level that he had reached by some time.</summary>
    public long Reached(int level, long by)
    {
        var (before, from) = (Start, by);
        while (from - before > 1)
        {
            var middle = before + (from - before) / 2;
            if (LevelAt(middle) >= level) from = middle;
            else before = middle;
        }
        return level <= 1 ? Start : from;
    }

    /// <summary>Levels won at the first try: between five and nine in ten.</summary>
    public int FirstTriesAt(long time) => (int)((LevelAt(time) - 1) * Skill);

    /// <summary>The most wins in a row so far.</summary>
    public int StreakAt(long time)
    {
        var most = 0;
        for (var season = Season.At(Start); season.Start <= time; season = season.Next) most = Math.Max(most, RunsIn(season, time)[^1]);
        return most;
    }

    /// <summary>
    /// The most wins in a row in one season, up to a time: after none, one, two... wins. Most players lose nearly every second level, and
    /// each season others are in form.
    /// </summary>
    internal byte[] RunsIn(Season season, long time)
    {
        var dice = new Dice(Id + ((long)season.Number << 32));
        var form = Math.Min(0.98, 0.55 + 0.85 * Math.Pow(dice.Next(), 20));
        var most = new byte[1 + Wins(season.Start, Math.Min(time, season.End))];
        byte run = 0;
        for (var wins = 1; wins < most.Length; wins++)
        {
            run = (byte)(dice.Next() < form ? run + 1 : 1);
            most[wins] = Math.Max(most[wins - 1], run);
        }
        return most;
    }

    double Skill => 0.5 + 0.4 * new Dice(-Id).Next();

    public int Wins(long from, long to) => LevelAt(to) - LevelAt(from);
}
