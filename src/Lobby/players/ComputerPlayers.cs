using System.Globalization;
using Messages;

namespace Lobby;

/// <summary>
/// The players with whom one shares the lobby. Nothing is kept about them: each is a formula of his number and the time. 1,200 play at any
/// time; who has had enough makes room for a newcomer, so that the field keeps its shape for years.
/// </summary>
public sealed class ComputerPlayers
{
    public const int Count = 1200;

    const long FirstId = PlayerNumbers.FirstComputer;

    /// <summary>A Monday in 2020. Nobody has played before.</summary>
    const long Begin = 1_578_268_800_000;

    internal const long Day = 86_400_000, Hour = 3_600_000;

    /// <summary>
    /// At which level players have had enough, and up to which part of the field. At any moment this leaves one in five below level 10,
    /// half below 50, and one in eight above 500.
    /// </summary>
    static readonly (double Part, double Level)[] ends = [(0.125, 10), (0.458, 50), (0.833, 500), (1, 2000)];

    readonly Place[] places;

    /// <param name="region">where the player lives, and a fifth of them with him</param>
    public ComputerPlayers(string region)
    {
        using var names = new StreamReader(typeof(ComputerPlayers).Assembly.GetManifestResourceStream("Names")!);
        var homes = names.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(Home.Read).ToList();
        var own = homes.Find(home => home.Region == region) ?? homes[0] with { Region = region };
        homes.Remove(own);
        places = [.. Enumerable.Range(0, Count).Select(number => NewPlace(number, number % 5 == 0 ? own : homes[number % homes.Count]))];
    }

    /// <summary>Who plays at a moment, in no order.</summary>
    public IEnumerable<ComputerPlayer> At(long time) =>
        places.Select(place => Create(place, Career(place, time)));

    /// <summary>Who plays at any moment between two, in no order.</summary>
    public IEnumerable<ComputerPlayer> Between(long from, long to) => places.SelectMany(place =>
        Enumerable.Range((int)Career(place, from), (int)(Career(place, to) - Career(place, from)) + 1).Select(career => Create(place, career)));

    /// <summary>Also who doesn't play any more. Null when nobody can have that number.</summary>
    public ComputerPlayer? Find(long id) =>
        id is >= FirstId and < Accounts.FirstId ? Create(places[(id - FirstId) % Count], (id - FirstId) / Count) : null;

    static long Career(Place place, long time) => Math.Max(0, ((time - Begin + place.Home.Ahead) / Day + place.Phase) / place.Days);

    static ComputerPlayer Create(Place place, long career) => new(FirstId + career * Count + place.Number, place,
        Begin + (career * place.Days - place.Phase) * Day - place.Home.Ahead);

    static Place NewPlace(int number, Home home)
    {
        var dice = new Dice(number);
        var kind = dice.Next();
        var last = Math.Min(1980, ends.First(end => kind < end.Part).Level * (0.8 + 0.4 * dice.Next()));
        var pace = Math.Min(1.5 + 12 * dice.Next(), last / 3);
        var days = Math.Max(1, (long)(last / pace));
        return new Place(number, home, days, (long)(days * dice.Next()), pace, 5 + 4 * dice.Next());
    }
}

/// <summary>All who follow each other on a place live alike: they play as many levels a day, and for as many days.</summary>
/// <param name="Phase">how long the first of them had played when all began</param>
/// <param name="Wakes">the hour</param>
sealed record Place(int Number, Home Home, long Days, long Phase, double Pace, double Wakes);

/// <param name="Ahead">of UTC, in milliseconds</param>
sealed record Home(string Region, long Ahead, string[] Names)
{
    public static Home Read(string line) => line.Split(' ') is [var region, var hours, .. var names]
        ? new(region, (long)(double.Parse(hours, CultureInfo.InvariantCulture) * ComputerPlayers.Hour), names)
        : throw new InvalidDataException(line);
}

/// <summary>Numbers from 0 to 1 that are the same in every version of the lobby.</summary>
struct Dice(long seed)
{
    ulong state = (ulong)seed;

    public double Next()
    {
        var mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return ((mixed ^ mixed >> 31) >> 11) * (1.0 / (1UL << 53));
    }

    public int Next(int from, int below) => from + (int)(Next() * (below - from));
}
