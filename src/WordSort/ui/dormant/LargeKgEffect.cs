using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// What was collected flies to its counter as stars: a single one, or groups that gather at a spot on their way. Groups that have arrived
/// are used again.
/// </summary>
public sealed class LargeKgEffect(SceneObject place) : DotweenEffectBase(place)
{
    const string Star = "Prefabs/GetReward/UI/Star", Tag = "LargeKgEffect -> ";
    const float StarSize = 110, Afterglow = 0.7f;

    /// <summary>Of the far stars, those in the middle and the last one.</summary>
    static readonly float[] scales = [0.7f, 0.9f, 1.1f];

    static readonly int[] groupSizes = [3, 5, 8, 12];

    readonly List<LargeStar> largeStars = [];
    readonly SceneObject place = place;
    StarItem? star;
    Vector3 endPos;
    int shownCount;

    /// <summary>The single star has arrived.</summary>
    public Action? onIconArrived;

    public int GroupCount => largeStars.Count;

    /// <summary>How large a group shows a number: 0 for none, up to 3.</summary>
    public static int GetCountType(float count) => count switch { < 0 => 0, <= 10 => 1, <= 100 => 2, _ => 3 };

    /// <param name="count">is written on the single star</param>
    public void SetTargetCount(Vector3 end, int count) => (endPos, shownCount) = (end, count);

    // --- One star

    public override void Play()
    {
        var show = Begin();
        var flying = star = new StarItem(place);
        var box = flying.Box;
        var start = box.WorldPosition;
        flying.Begin(start, 0);
        flying.Write($"{shownCount}");
        Sound(1);
        show.Append(box.ScaleTo(2, 0.25f).Ease(Ease.OutBack)).AppendInterval(0.25f).AppendCallback(() =>
        {
            Sound(2);
            flying.Trail.ActiveSelf = true;
        });
        show.Append(DoTweenUtils.FlyCurveTo(box, start + new Vector3(300, 50, 0), endPos, 0.8f, 0, null, Ease.InOutQuad))
            .Join(box.RotateTo(new(0, 0, 215), 0.8f).Ease(Ease.InSine)).Join(box.ScaleTo(1, 0.77f).Ease(Ease.InBack));
        show.AppendCallback(() =>
        {
            Sound(3);
            flying.Land();
            onIconArrived?.Invoke();
        }).AppendInterval(Afterglow);
    }

    protected override void Cleanup()
    {
        star?.Box.Owner.OrNull()?.Destroy();
        star = null;
    }

    // --- Groups

    /// <param name="start">all three in the world</param>
    /// <param name="stack">zero = where the effect has its place</param>
    /// <param name="done">run when the whole group has arrived; the other with each star</param>
    /// <param name="scale">of the stars while they are gathered</param>
    /// <param name="isLevel">as in a level, where they take less time</param>
    public void NewPlay(Vector3 start, Vector3 stack, Vector3 end, float count, Action? done = null, Action<int>? onStarComplete = null, float scale = 1, bool isLevel = false)
    {
        Debug.Log(Tag + "NewPlay");
        if (count <= 0) return;
        var kind = GetCountType(count);
        var group = largeStars.Find(idle => !idle.IsPlaying && idle.Kind == kind);
        if (group == null) largeStars.Add(group = new(kind, [.. Enumerable.Range(0, groupSizes[kind]).Select(_ => new StarItem(place))]));
        if (stack == Vector3.Zero) stack = place.Box.WorldPosition;
        Debug.Log(Tag + (isLevel ? "LevelPlay" : "Play"));
        group.Play(start, stack, end, scale, isLevel ? new(0.007f, 0.6f, 1) : new(0.005f, 0.65f, 3), CountText(count), done, onStarComplete);
    }

    static string CountText(float count)
    {
        var arabic = LangMgr.Instance.IsArabic();
        var text = LangMgr.Instance.GetUIText("fish_kg_info", $"{count:0.00}{(arabic ? "+" : "")}");
        return arabic ? text : "+" + text;
    }

    /// <param name="callbacks">run what would follow the ends of those that play</param>
    public void StopGroups(bool callbacks = false)
    {
        foreach (var group in largeStars) group.Stop(callbacks);
    }

    static void Sound(int step) => SoundManager.Instance.PlayTempSound($"Sound/lobby_star_collect_{step}");

    /// <param name="Lag">seconds that each star leaves after the one before</param>
    /// <param name="Leg">seconds to the stack, and from there on</param>
    /// <param name="DiveLag">how many times its own lag a star takes longer to the end</param>
    readonly record struct Pace(float Lag, float Leg, float DiveLag);

    sealed class StarItem
    {
        readonly Image icon, shadow;
        readonly SceneObject burst;
        readonly UIText count;

        public readonly Box Box;
        public readonly SceneObject Trail;

        public StarItem(SceneObject parent)
        {
            var made = ResourcesManager.Instance.LoadAndInstUI(Star, parent)!;
            (Box, Trail, burst) = (made.Box, made.Find("trail")!, made.Find("burst")!);
            (icon, shadow, count) = (made.Find<Image>("icon")!, made.Find<Image>("shadow")!, made.Find<UIText>("count")!);
        }

        public void Begin(Vector3 from, float scale)
        {
            (Box.WorldPosition, Box.Scale, icon.Alpha, shadow.Alpha) = (from, new(scale), 1, 0.2f);
            (Box.Owner.ActiveSelf, burst.ActiveSelf) = (true, false);
        }

        public void Write(string text) => (count.Content, count.Owner.ActiveSelf) = (text, true);

        public Tween Wobble(float seconds) => icon.Box.PunchRotation(new(0, 0, 25), seconds, vibrato: 4);

        /// <summary>Where it was stands a short shine.</summary>
        public void Land()
        {
            (icon.Alpha, shadow.Alpha) = (0, 0);
            count.Owner.ActiveSelf = Trail.ActiveSelf = false;
            burst.ActiveSelf = true;
            HomeMgr.Instance.GetGoldEffect()?.Play();
        }
    }

    sealed class LargeStar(int kind, StarItem[] items)
    {
        Sequence? sequence;
        Action? callBack;

        public int Kind => kind;
        public bool IsPlaying => sequence is { IsActive: true };

        public void Play(Vector3 start, Vector3 stack, Vector3 end, float scale, Pace pace, string count, Action? done, Action<int>? arrived)
        {
            Sound(1);
            callBack = done;
            var show = sequence = new Sequence().TieTo(items[0].Box.Owner.Parent!);
            foreach (var (index, item) in items.Index())
            {
                var (box, lag) = (item.Box, index * pace.Lag);
                var (gathered, dive) = (lag + pace.Leg, lag * pace.DiveLag + pace.Leg);
                var size = scale * scales[index == items.Length - 1 ? 2 : index < (int)(items.Length * 0.6f) ? 0 : 1];
                var spot = stack + Animations.PointOnCircle(360f * index / items.Length, StarSize);
                item.Begin(start, 0.3f);
                show.Insert(lag, box.MoveWorld(spot, pace.Leg).Ease(Ease.OutCirc)).Insert(lag, box.ScaleTo(size, pace.Leg).Ease(Ease.OutCirc))
                    .Insert(lag, item.Wobble(pace.Leg))
                    .Insert(gathered, box.MoveWorld(end, dive).Ease(Ease.InBack)).Insert(gathered, box.ScaleTo(1, dive).Ease(Ease.InBack))
                    .InsertCallback(gathered + dive, () =>
                    {
                        if (index == 0) Sound(3);
                        item.Land();
                        SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
                        arrived?.Invoke(index);
                    });
                if (index == 0) show.InsertCallback(gathered, () => Sound(2));
            }
            items[^1].Write(count);
            show.AppendInterval(Afterglow).OnComplete(() => Stop(callbacks: true));
        }

        public void Stop(bool callbacks)
        {
            var next = callBack;
            callBack = null;
            sequence?.Kill();
            foreach (var item in items) item.Box.Owner.OrNull()?.ActiveSelf = false;
            if (callbacks) next?.Invoke();
        }
    }
}
