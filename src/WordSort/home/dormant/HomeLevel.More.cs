using Engine;

namespace WordSort;

/// <summary>What can be seen at the level button besides.</summary>
public static class HomeLevelExtensions
{
    const string Double = "Double", Burst = "Prefabs/Effects/Confetti";

    /// <param name="speed">2 = twice as fast</param>
    public static void PlayLevelAnim(this HomeLevel level, string name, float speed)
    {
        if (name == "" || !level.levelAnim.Play(name, () => level.levelAnim.Speed = 1)) return;
        level.levelAnim.Speed = speed;
    }

    /// <summary>Each win pays twice for some time.</summary>
    /// <param name="endTimeMs">of the server's clock, in milliseconds since 1970</param>
    public static void ShowDouble(this HomeLevel level, long endTimeMs)
    {
        if ((level.btnLevel.Owner.Find(Double) ?? ResourcesManager.Instance.LoadAndInstUI("Prefabs/Lobby/UI/LevelDouble", level.btnLevel.Owner)) is not { } badge) return;
        badge.Name = Double;
        badge.Get<ActivityCommonTimer>()!.SetTime(endTimeMs, badge.Destroy);
    }

    /// <summary>A round of matches begins: sparks fly at both ends of the button.</summary>
    public static void PlayRoundMatchEffects(this HomeLevel level)
    {
        foreach (var side in (float[])[-0.5f, 0.5f])
        {
            if (ResourcesManager.Instance.LoadAndInstUI(Burst, level.btnLevel.Owner) is not { } effect) return;
            effect.Box.AnchoredPosition = new(side * level.btnLevel.Box.Width, 0);
            World.Current.Tweens.Call(3, effect.Destroy).TieTo(effect);
        }
    }
}
