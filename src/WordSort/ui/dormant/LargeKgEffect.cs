using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// What was collected flies to its counter as stars: a single one, or groups that gather at a spot on their way. Groups that have arrived
/// are used again.
/// </summary>
public sealed class LargeKgEffect(SceneObject place) : DotweenEffectBase(place)
{
    /// <summary>Of the far stars, those in the middle and the last one.</summary>
    static readonly float[] scales = [0.7f, 0.9f, 1.1f];

    static readonly int[] groupSizes = [3, 5, 8, 12];
    const float StarSize = 110, Gather = 0.65f, Lag = 0.03f;

    readonly List<LargeStar> largeStars = [];
    readonly SceneObject place = place;
    SceneObject? star;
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
        star = CreateStar(place);
        CreateLabel(star).Content = $"{shownCount}";
        var box = star.Box;
        var start = box.WorldPosition;
        box.Scale = Vector3.Zero;
        Sound(1);
        show.Append(box.ScaleTo(2, 0.25f).Ease(Ease.OutBack)).AppendInterval(0.25f).AppendCallback(() => Sound(2));
        show.Append(DoTweenUtils.FlyCurveTo(box, start + new Vector3(300, 50, 0), endPos, 0.8f, 0, null, Ease.InOutQuad))
            .Join(box.RotateTo(new(0, 0, 215), 0.8f).Ease(Ease.InSine)).Join(box.ScaleTo(1, 0.77f).Ease(Ease.InBack));
        show.AppendCallback(() =>
        {
            Sound(3);
            star.ActiveSelf = false;
            onIconArrived?.Invoke();
        }).AppendInterval(0.7f);
    }

    protected override void Cleanup()
    {
        if (star.Alive()) star.Destroy();
        star = null;
    }

    // --- Groups

    /// <param name="start">all three in the world</param>
    /// <param name="done">run when the whole group has arrived; the other with each star</param>
    public void NewPlay(Vector3 start, Vector3 stack, Vector3 end, float count, Action? done = null, Action<int>? onStarComplete = null)
    {
        if (count <= 0) return;
        var kind = GetCountType(count);
        var group = largeStars.Find(idle => !idle.IsPlaying && idle.Kind == kind);
        if (group == null) largeStars.Add(group = new(kind, [.. Enumerable.Range(0, groupSizes[kind]).Select(_ => CreateStar(place))]));
        group.Play(start, stack, end, CountText(count), done, onStarComplete);
    }

    static string CountText(float count)
    {
        var arabic = LangMgr.Instance.IsArabic();
        var text = LangMgr.Instance.GetUIText("fish_kg_info", $"{count:0.00}{(arabic ? "+" : "")}");
        return arabic ? text : "+" + text;
    }

    public void StopGroups()
    {
        foreach (var group in largeStars) group.Stop();
    }

    static SceneObject CreateStar(SceneObject parent)
    {
        var made = new SceneObject("Star");
        made.SetParent(parent);
        made.Box.SizeDelta = new(StarSize);
        var image = made.Add<Image>();
        (image.Sprite, image.Touchable) = (World.Current.Assets.Sprite("parts/icon-star"), false);
        return made;
    }

    static UIText CreateLabel(SceneObject star)
    {
        var made = new SceneObject("Count");
        made.SetParent(star);
        made.Box.SizeDelta = new(400, 80);
        var text = made.Add<UIText>();
        (text.Size, text.Outline, text.OutlineColor) = (48, 4, Color.Parse("#742c00"));
        return text;
    }

    static void Sound(int step) => SoundManager.Instance.PlayTempSound($"Sound/lobby_star_collect_{step}");

    sealed class LargeStar(int kind, SceneObject[] items)
    {
        readonly UIText countTxt = CreateLabel(items[^1]);
        Sequence? sequence;

        public int Kind => kind;
        public bool IsPlaying => sequence is { IsActive: true };

        public void Play(Vector3 start, Vector3 stack, Vector3 end, string count, Action? done, Action<int>? arrived)
        {
            Sound(1);
            countTxt.Content = count;
            var show = sequence = new Sequence().TieTo(items[0].Parent!);
            foreach (var (index, item) in items.Index())
            {
                var (box, lag) = (item.Box, index * Lag);
                var size = scales[index == items.Length - 1 ? 2 : index < (int)(items.Length * 0.6f) ? 0 : 1];
                var spot = stack + Animations.PointOnCircle(360f * index / items.Length, StarSize);
                (item.ActiveSelf, box.WorldPosition, box.Scale) = (true, start, new(0.3f));
                show.Insert(lag, box.MoveWorld(spot, Gather).Ease(Ease.OutCirc)).Insert(lag, box.ScaleTo(size, Gather).Ease(Ease.OutCirc))
                    .Insert(lag + Gather, box.MoveWorld(end, Gather + lag).Ease(Ease.InBack))
                    .InsertCallback(2 * (lag + Gather), () =>
                    {
                        item.ActiveSelf = false;
                        SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
                        arrived?.Invoke(index);
                    });
            }
            show.OnComplete(done);
        }

        public void Stop()
        {
            sequence?.Kill();
            foreach (var item in items.Where(item => item.Alive())) item.ActiveSelf = false;
        }
    }
}
