using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>What was collected flies to a button at a side of the home page.</summary>
public static class CollectFlight
{
    const string Icon = "Prefabs/Lobby/UI/FlyIcon", Clip = "FlyIcon";
    const int Points = 10, MaxIconCount = 5;
    const float Apart = 0.2f, Seconds = 0.5f;

    /// <summary>Of the way to a button at the right, from the button; at the left it is mirrored.</summary>
    static readonly Vector3 start = new(-250, 0, 0), control = new(-175, 130, 0), light = new(-274, 38, 0);

    static Vector3 From(this TwoSidesBase side, Vector3 target, Vector3 offset) => target + (side is HomeLeft ? offset with { X = -offset.X } : offset);

    // --- Ways

    public static Vector3[] GetEnterPath(this TwoSidesBase side, Vector3 target) =>
        Animations.GetBezierPoints(side.From(target, start), side.From(target, control), target, Points);

    public static Vector3[] GetFlyPath(this TwoSidesBase side, Vector3 from, Vector3 to) => Animations.GetBezierPoints(from, side.From(to, control), to, Points);

    public static Vector3[] GetArcPath(Vector3 from, Vector3 to) =>
        Animations.GetBezierPoints(from, new((from.X + to.X) / 2, from.Y + 1.5f * Vector3.Distance(from, to), to.Z), to, Points);

    // --- Flights

    /// <summary>A few icons, one after the other.</summary>
    /// <param name="isDouble">there are twice as many</param>
    /// <returns>null without a picture</returns>
    public static Sequence? PlayCollectFly(this TwoSidesBase side, HomeBtnItem button, Sprite? sprite, int count, bool isDouble = false, Action? onDone = null)
    {
        if (sprite == null) return null;
        var (target, dice, show) = (button.GetPos(), World.Current.Dice, new Sequence().TieTo(side.Owner));
        for (var index = 0; index < Math.Min(isDouble ? 2 * count : count, MaxIconCount); index++)
        {
            var icon = new SceneObject("Collected");
            icon.SetParent(side.Owner);
            icon.Add<Image>().Sprite = sprite;
            icon.Get<Image>()!.SetNativeSize();
            var scatter = index == 0 ? default : new Vector3(dice.Range(-50, 50), dice.Range(-50, 50), 0);
            (icon.Box.WorldPosition, icon.Box.Scale) = (side.From(target, start) + scatter, default);
            show.Insert(index * Apart, icon.Box.ScaleTo(1, Apart))
                .InsertCallback((index + 1) * Apart, static () => SoundManager.Instance.PlayTempSound(SoundDefine.collectIconFly))
                .Insert((index + 1) * Apart, icon.Box.MovePath(side.GetFlyPath(icon.Box.WorldPosition, target), Seconds).Ease(Ease.InOutSine))
                .InsertCallback((index + 1) * Apart + Seconds, () =>
                {
                    icon.Destroy();
                    SoundManager.Instance.PlayTempSound(SoundDefine.collectIconFlyEnd);
                });
        }
        return show.OnComplete(onDone) as Sequence;
    }

    /// <summary>One icon with its number, which may be doubled.</summary>
    /// <returns>what flies; null without a picture</returns>
    public static SceneObject? PlayBallLightFly(this TwoSidesBase side, HomeBtnItem button, Sprite? sprite, int count, Action? onDone = null)
    {
        if (sprite == null || ResourcesManager.Instance.LoadAndInstUI(Icon, side.Owner) is not { } made) return null;
        made.Box.WorldPosition = side.From(button.GetPos(), light);
        made.Find<Image>(Clip)!.Sprite = sprite;
        var flying = made.Get<FlyIconHelper>()!;
        flying._txtNum?.Content = $"×{count}";
        flying.Play(Clip, callback: () =>
        {
            made.Destroy();
            onDone?.Invoke();
        });
        return made;
    }

    // --- Places of the columns

    /// <summary>Lower, where something is shown that was collected.</summary>
    public static void SetCollectPos(this TwoSidesBase side, bool haveCollect) =>
        side.Box.AnchoredPosition = side.Box.AnchoredPosition with { Y = haveCollect ? -580 : -360.5f };

    /// <summary>On wide screens the buttons stand closer.</summary>
    public static void FitScreen(this TwoSidesBase side)
    {
        var screen = UIManager.Instance.GetPopupNode().Box.Size;
        if (screen.Y / screen.X < 2) side.layoutGroup.Spacing = -15;
    }
}
