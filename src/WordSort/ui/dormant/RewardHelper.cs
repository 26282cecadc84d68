using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Rewards that rise from where they were won and fade, and one that flies off.</summary>
public static class RewardHelper
{
    const string Item = "Prefabs/GetReward/UI/ActivityPropItem";
    const float Size = 0.7f, Step = 0.15f, Side = 70, Rise = 140;

    /// <summary>In pairs, one after the other; null without goods.</summary>
    /// <param name="position">in the world</param>
    public static Sequence? FloatUpRewards(SceneObject parent, IReadOnlyList<GoodsInfo> goods, Vector3 position, float lift = 0)
    {
        if (goods.Count == 0) return null;
        var all = new Sequence();
        foreach (var (index, good) in goods.Index())
        {
            var isLast = index == goods.Count - 1 && goods.Count % 2 == 1;
            all.Insert(index * Step, FloatUpReward(parent, good, position, new(isLast ? 0 : index % 2 == 0 ? -Side : Side, lift)));
        }
        return all;
    }

    public static Sequence FloatUpReward(SceneObject parent, GoodsInfo good, Vector3 position, Vector2 offset = default)
    {
        var made = ResourcesManager.Instance.LoadAndInstUI(Item, parent)!;
        var (box, item, group) = (made.Box, made.Get<ActivityPropItem>()!, made.GetOrAdd<Group>());
        item.Set(good);
        item.SetAddImageShow(false);
        box.WorldPosition = position;
        box.AnchoredPosition += offset;
        box.Scale = Vector3.Zero;
        var show = new Sequence().TieTo(made);
        foreach (var factor in (ReadOnlySpan<float>)[1.2f, 0.9f, 1.1f, 1]) show.Append(box.ScaleTo(factor * Size, 0.1f));
        return show.AppendInterval(0.2f).Append(box.MoveAnchored(1, box.AnchoredPosition.Y + Rise, 0.5f).Ease(Ease.InSine))
            .AppendInterval(0.2f).Append(group.FadeTo(0, 0.2f)).OnComplete(made.Destroy);
    }

    /// <summary>It gathers itself first, and shrinks on its way.</summary>
    public static Sequence FlyToWithSquash(Box flying, Vector3 target, float delay)
    {
        var size = flying.Scale;
        return new Sequence().TieTo(flying.Owner).Delay(delay)
            .Append(flying.ScaleTo(size * 1.16f, 0.2f)).Append(flying.ScaleTo(size * 0.92f, 0.2f))
            .Append(flying.ScaleTo(size * 0.5f, 0.7f)).Join(flying.MoveWorld(target, 0.7f).Ease(Ease.InOutCubic))
            .Append(flying.ScaleTo(size * 0.7f, 0.2f));
    }
}
