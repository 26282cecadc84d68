using wordmsg;

namespace Lobby;

/// <param name="Since">when he got there: it decides between equal ones</param>
readonly record struct Contestant(long Id, int Score, long Since);

/// <summary>Who stands where, the highest score first.</summary>
sealed class Ranking
{
    /// <summary>The last place that is shown.</summary>
    public const int Last = 1000;

    const int LongestPage = 100;

    readonly Contestant[] places;

    public Ranking(IEnumerable<Contestant> contestants)
    {
        places = [.. contestants];
        Array.Sort(places, Compare);
    }

    static int Compare(Contestant one, Contestant other) =>
        one.Score != other.Score ? other.Score.CompareTo(one.Score)
        : one.Since != other.Since ? one.Since.CompareTo(other.Since)
        : one.Id.CompareTo(other.Id);

    /// <summary>How many places are shown.</summary>
    public int Total => Math.Min(places.Length, Last);

    /// <summary>Also beyond the last that is shown; 0 for none.</summary>
    public int PlaceOf(long id) => Array.FindIndex(places, contestant => contestant.Id == id) + 1;

    public IEnumerable<(int Place, Contestant Who)> Page(PageRequest? asked)
    {
        var count = Math.Clamp(asked?.count ?? 0, 1, LongestPage);
        var first = (Math.Max(asked?.page ?? 1, 1) - 1L) * count;
        for (var index = first; index < Math.Min(first + count, Total); index++) yield return ((int)index + 1, places[index]);
    }
}
