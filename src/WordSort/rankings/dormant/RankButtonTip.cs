using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>What can be done with a player of a ranking. Guilds open with a certain level.</summary>
public sealed class RankButtonTip(ButtonTip tip)
{
    const int GuildLevel = 22, VisitLevel = 99999;

    long userId;
    UIData? closeUiData;

    /// <summary>Null when there is no such template.</summary>
    public static RankButtonTip? Create(SceneObject parent) => ButtonTip.Create(parent) is { } made ? new(made) : null;

    /// <param name="closeUiData">a window that gives way when a button is used</param>
    public void SetData(long guildId, long userId, UIData? closeUiData = null)
    {
        (this.userId, this.closeUiData) = (userId, closeUiData);
        tip.SetData(guildId, userId, closeUiData, closeType: ButtonTip.CloseType.AnyWithoutConsume);
    }

    /// <summary>There is none for the player himself.</summary>
    public void SetPos(Vector3 point, bool above)
    {
        if (userId == UserMgr.Instance.UserId) return;
        tip.SetPos(point, above);
        tip.btnGuild.RemoveAllClicked();
        tip.btnGuild.Clicked += OnGuildClick;
    }

    public void Hide() => tip.Hide();

    void OnGuildClick()
    {
        Hide();
        if (UserAssetHub.LevelAsset.Level < GuildLevel) UIManager.Instance.ShowToast(LangMgr.Instance.GetToastText("guild_notjoin_desc", GuildLevel));
        else if (LoginMgr.Instance.IsOffline()) UIManager.Instance.ShowNoNetworkWnd();
        else if (closeUiData != null) UIManager.Instance.DestroyUIForms(closeUiData);
    }

    /// <summary>To the place of a player. Nobody has come so far yet.</summary>
    public void VisitPlace()
    {
        Hide();
        if (UserAssetHub.LevelAsset.Level < VisitLevel) UIManager.Instance.ShowToastForKey("friend_error_211013");
        else if (LoginMgr.Instance.IsOffline()) UIManager.Instance.ShowNoNetworkWnd();
    }
}
