using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>What can be done with a player of a ranking. Guilds are there from a certain level on.</summary>
public sealed class RankButtonTip(ButtonTip tip)
{
    const int GuildLevel = 22;

    long userId;

    /// <summary>Null when there is no such template.</summary>
    public static RankButtonTip? Create(SceneObject parent) => ButtonTip.Create(parent) is { } made ? new(made) : null;

    /// <param name="closeUiData">a window that gives way when a button is used</param>
    public void SetData(long guildId, long userId, UIData? closeUiData = null)
    {
        this.userId = userId;
        tip.SetData(UserAssetHub.LevelAsset.Level >= GuildLevel ? guildId : 0, userId, closeUiData, closeType: ButtonTip.CloseType.AnyWithoutConsume);
    }

    /// <summary>There is none for the player himself.</summary>
    public void SetPos(Vector3 point, bool above)
    {
        if (userId != UserMgr.Instance.UserId) tip.SetPos(point, above);
    }

    public void Hide() => tip.Hide();
}
