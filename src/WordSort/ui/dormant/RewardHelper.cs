/*
 * Builds reward objects from a prefab and animates them. FloatUpRewards schedules one
 * FloatUpReward per good, which gets its object from CreateRewardUpItem, places it and returns its
 * sequence. The list handed out holds each object from its creation until its fade ends and it is
 * destroyed. FlyToWithSquash stands apart and moves a box that already exists.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>What floating goods were won in: each has its own number.</summary>
public enum RewardUpType { Season = 1, Corsair, DailyBox, GuildReward }

/// <summary>Rewards that rise from where they were won and fade, and one that flies off.</summary>
public static class RewardHelper
{
    const string Item = "Prefabs/GetReward/UI/RewardUpItem";
    const float Size = 0.7f, Step = 0.15f, Side = 70, Rise = 140;

    /// <param name="position">in the world</param>
    public static SceneObject? CreateRewardUpItem(SceneObject parent, GoodsInfo good, Vector3 position, RewardUpType type = RewardUpType.Season)
    {
        if (ResourcesManager.Instance.LoadAndInstUI(Item, parent) is not { } made) return null;
        made.Box.WorldPosition = position;
        var icon = made.Find<Image>("imgIcon")!;
        icon.Sprite = GoodsInfoHelper.GetGoodsIcon(good.goodsId);
        icon.SetNativeSize();
        // The enum's number picks the text: Corsair looks for "txtNum2", so the values must match
        // the prefab's child names. Without a match the item is still returned, but shows no
        // number.
        if (made.Find<UIText>($"txtNum{(int)type}") is { } number)
        {
            number.Content = GoodsInfoHelper.GetCountText(good.goodsId, good.count, good.count);
            number.Owner.ActiveSelf = true;
        }
        else Debug.LogError($"当前道具飘动动画字体未配置，当前类型：{type}");
        return made;
    }

    /// <summary>In pairs, one after the other; null without goods.</summary>
    /// <param name="position">in the world</param>
    /// <param name="floating">holds those that are still seen</param>
    public static Sequence? FloatUpRewards(SceneObject parent, IReadOnlyList<GoodsInfo> goods, Vector3 position, out List<SceneObject> floating,
        RewardUpType type = RewardUpType.Season, float lift = 0)
    {
        floating = [];
        if (goods.Count == 0) return null;
        var all = new Sequence();
        foreach (var (index, good) in goods.Index())
        {
            // Even indexes go left, odd ones right, and an unpaired last one to the middle, a step
            // later. Three goods start at 0, 0.15 and 0.45 seconds, at -70, 70 and 0.
            var isLast = index == goods.Count - 1 && goods.Count % 2 == 1;
            var (delay, side) = isLast ? (goods.Count == 1 ? 0 : goods.Count * Step, 0) : (index * Step, index % 2 == 0 ? -Side : Side);
            if (FloatUpReward(parent, good, position, new(side, lift), floating, type) is { } show) all.Insert(delay, show);
        }
        return all;
    }

    /// <param name="floating">holds it while it is seen</param>
    public static Sequence? FloatUpReward(SceneObject parent, GoodsInfo good, Vector3 position, Vector2 offset, List<SceneObject> floating, RewardUpType type = RewardUpType.Season)
    {
        if (CreateRewardUpItem(parent, good, position, type) is not { } made) return null;
        var (box, group) = (made.Box, made.Get<Group>()!);
        box.AnchoredPosition += offset;
        box.Scale = Vector3.Zero;
        floating.Add(made);
        var show = new Sequence().TieTo(made);
        // From zero the scale passes 0.84, 0.63 and 0.77 before it settles at 0.7.
        foreach (var factor in (ReadOnlySpan<float>)[1.2f, 0.9f, 1.1f, 1]) show.Append(box.ScaleTo(factor * Size, 0.1f));
        // The height to rise to is worked out here, so the offset must already have been added.
        return show.AppendInterval(0.2f).Append(box.MoveAnchored(1, box.AnchoredPosition.Y + Rise, 0.5f).Ease(Ease.InSine))
            .AppendInterval(0.2f).Append(group.FadeTo(0, 0.2f)).OnComplete(() =>
            {
                floating.Remove(made);
                made.Destroy();
            });
    }

    /// <summary>It gathers itself first, and shrinks on its way.</summary>
    public static Sequence FlyToWithSquash(Box flying, Vector3 target, float delay)
    {
        // Each scale is a multiple of the starting one, so the steps don't compound. The move runs
        // along with the shrinking to half, and the box ends at 0.7 of its starting size.
        var size = flying.Scale;
        return new Sequence().TieTo(flying.Owner).Delay(delay)
            .Append(flying.ScaleTo(size * 1.16f, 0.2f)).Append(flying.ScaleTo(size * 0.92f, 0.2f))
            .Append(flying.ScaleTo(size * 0.5f, 0.7f)).Join(flying.MoveWorld(target, 0.7f).Ease(Ease.InOutCubic))
            .Append(flying.ScaleTo(size * 0.7f, 0.2f));
    }
}
