using Engine;
using wordmsg;

namespace WordSort;

public readonly record struct PodiumPlayer(long UserId, string Name, string Avatar, AvatarType AvatarType);

/// <summary>One card of the ranking page: the three best on their plinths.</summary>
public sealed class RankTypeSwitchUIItem : Component
{
    const string Entrance = "rankpanel_ani";

    public Button button = null!;
    public Animator rankpanel_anictrl = null!;
    public List<PodiumPlace> places = [];

    /// <param name="player">who stands at a place, from 1; null while that isn't known</param>
    public void Show(bool animate, float delay, Func<int, PodiumPlayer?> player)
    {
        foreach (var (index, place) in places.Index()) place.Show(player(index + 1));
        if (!animate) return;
        // Until then the stage is empty.
        rankpanel_anictrl.Speed = 0;
        rankpanel_anictrl.Play(Entrance);
        World.Current.Tweens.Kill(this);
        new Sequence().TieTo(this).Delay(delay).OnComplete(() => rankpanel_anictrl.Speed = 1);
    }
}
