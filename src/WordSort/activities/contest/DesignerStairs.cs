using System.Numerics;
using Engine;
using wordmsg.activity;

namespace WordSort;

/// <summary>One landing of the stairs. Places are middles of portraits, from the upper left corner; the first one is the player's.</summary>
public sealed class DesignerLanding : Component
{
    public List<Vector2> places = [];

    /// <summary>How large a portrait is there.</summary>
    public float portrait;

    /// <summary>The height of its front edge.</summary>
    internal float Edge => -places[0].Y - 0.745f * portrait;
}

/// <summary>
/// The players on the stairs. Those whom one sees stand for all: the first of them last longest, so that a face that was there is there
/// again at the next visit, and on the place where it landed.
/// </summary>
public sealed class DesignerStairs : Component
{
    /// <summary>Who drops out at a step, as far as one sees it: more at the first one.</summary>
    const int FirstToFail = 6, ToFail = 3;

    DesignerHead[] headList = [];

    public List<DesignerLanding> landings = [];
    public SceneObject heads = null!;

    /// <summary>Where the player stood who is out.</summary>
    public SceneObject pot = null!;

    protected override void Created()
    {
        base.Created();
        headList = [.. heads.GetInChildren<DesignerHead>()];
    }

    /// <summary>Gives the heads their faces, and hides them. Those who are no longer among the first play others, who drop out next.</summary>
    public void Fill(IReadOnlyList<DesignerUserRecord> field, int landing)
    {
        var others = DesignerField.OthersOf(field);
        var first = landings[landing].places.Count;
        foreach (var (index, head) in headList.Index())
        {
            var other = index <= first ? index - 1 : others.Length - headList.Length * landing - index;
            if (index == 0) head.RefreshSelf();
            else if (other >= 0 && other < others.Length) head.RefreshHead(others[other].avatar, others[other].avatarType);
            else head.RefreshHead("", wordmsg.AvatarType.DEFAULT);
            head.Owner.ActiveSelf = false;
        }
        pot.ActiveSelf = false;
    }

    // --- Places

    /// <summary>How many stand on each landing up to one, at most as many as have room.</summary>
    int Standing(int landing, Func<int, int> left) => Math.Min(left(landing), landings[landing].places.Count);

    /// <summary>The place of each head that has come to a landing. From one to the next no paths cross.</summary>
    Vector2[] Arrange(int landing, int seed, Func<int, int> left)
    {
        if (landing == 0) return Gather(seed);
        var before = Arrange(landing - 1, seed, left);
        var places = landings[landing].places.Take(Standing(landing, left)).ToArray();
        var now = new Vector2[places.Length];
        now[0] = places[0];
        var climbing = Enumerable.Range(1, places.Length - 1).OrderBy(head => before[head].X);
        foreach (var (head, place) in climbing.Zip(places.Skip(1).OrderBy(place => place.X))) now[head] = place;
        return now;
    }

    /// <summary>Those who will fail first stand among the others.</summary>
    Vector2[] Gather(int seed)
    {
        var places = landings[0].places;
        var dice = new RandomSeed(seed);
        var doomed = new HashSet<int>();
        while (doomed.Count < 4) doomed.Add(2 * dice.Draw(1, 9) - 1);
        while (doomed.Count < FirstToFail) doomed.Add(2 * dice.Draw(1, 8));
        return [.. Enumerable.Range(0, places.Count).OrderBy(doomed.Contains).Select(place => places[place])];
    }

    static Vector2 Up(Vector2 place) => new(place.X, -place.Y);

    void Sort()
    {
        foreach (var head in headList.OrderByDescending(head => head.Depth).ThenBy(head => head.isSelf)) head.Owner.ToLast();
    }

    // --- What happens there

    /// <param name="left">players who are left after so many levels</param>
    /// <param name="withSelf">false: the player is out</param>
    public void Stand(int landing, int seed, Func<int, int> left, bool withSelf = true)
    {
        foreach (var (index, place) in Arrange(landing, seed, left).Index())
        {
            if (index > 0 || withSelf) headList[index].SetPos(Up(place), landings[landing].portrait);
        }
        Sort();
    }

    /// <summary>The field drops onto the lowest landing, the player first.</summary>
    public Tween Arrive(int seed, Func<int, int> left)
    {
        Stand(0, seed, left);
        var show = new Sequence();
        var order = headList.OrderBy(head => MathF.Abs(head.Box.AnchoredPosition.X - headList[0].Box.AnchoredPosition.X)).ThenBy(head => !head.isSelf);
        foreach (var (index, head) in order.Index()) show.Insert(0, head.BirthAni(0.025f * index, 0.16f));
        return show;
    }

    /// <summary>All who are left climb to a landing, the player first; the others drop out, he among them when he has lost.</summary>
    /// <param name="onStep">the player has landed</param>
    public Tween Climb(int landing, int seed, Func<int, int> left, bool isLost, Action? onStep = null)
    {
        var (from, to) = (Arrange(landing - 1, seed, left), Arrange(landing, seed, left));
        var (below, above) = (landings[landing - 1], landings[landing]);
        Stand(landing - 1, seed, left);
        var show = new Sequence();
        if (!isLost) show.Insert(0, headList[0].PromotedAni(Up(to[0]), above.portrait, 0, Sort, onStep));
        // The back row leaps first, or it would leap through the front one.
        var climbing = Enumerable.Range(1, to.Length - 1).OrderBy(head => from[head].Y).ThenBy(head => from[head].X).ToArray();
        var start = isLost ? 0 : 0.5f;
        foreach (var (index, head) in climbing.Index())
        {
            var beat = from[head].Y < below.places[0].Y ? 0 : 0.22f;
            show.Insert(0, headList[head].PromotedAni(Up(to[head]), above.portrait, start + beat + 0.02f * index, Sort));
        }
        var failing = headList[to.Length..from.Length].ToList();
        failing.AddRange(Reveal(climbing, from, to.Length, from.Length, below.portrait, (landing == 1 ? FirstToFail : ToFail) - failing.Count, left(landing - 1) - left(landing) - failing.Count));
        if (isLost) failing.Insert(0, headList[0]);
        foreach (var (index, head) in failing.Index()) show.Insert(0, head.FailAni((isLost ? 0.4f : 1.15f) + 0.15f * index, below.Edge));
        if (isLost) show.InsertCallback(1.7f, () => ShowPot(landing - 1));
        return show;
    }

    /// <summary>Some more who drop out: they stood behind those who leap away.</summary>
    IEnumerable<DesignerHead> Reveal(int[] climbing, Vector2[] from, int used, int shown, float portrait, int wanted, int dropped)
    {
        var spare = headList[Math.Max(used, shown)..].Take(Math.Min(wanted, dropped)).ToArray();
        foreach (var (index, head) in spare.Index().Where(spare => spare.Index < climbing.Length))
        {
            head.SetPos(Up(from[climbing[(2 * index + 1) % climbing.Length]]) + new Vector2(0, 2), portrait);
            yield return head;
        }
        Sort();
    }

    public void ShowPot(int landing)
    {
        var (place, size) = (landings[landing].places[0], landings[landing].portrait / 110);
        pot.Box.AnchoredPosition = Up(place) - new Vector2(0, 24 * size);
        pot.Box.Scale = new(size);
        pot.ActiveSelf = true;
    }
}
