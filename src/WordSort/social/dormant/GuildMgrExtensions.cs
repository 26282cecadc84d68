using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Fills the row of a guild's member. What its template lacks is left out.</summary>
public static class GuildMgrExtensions
{
    /// <summary>A row that shows a guild and no player.</summary>
    const long Nobody = -1;

    public static void BindGuildRow(this RoleInfo row, SceneObject node)
    {
        row.Guild.GetOrAdd<Image>(node, eGuildInfo.guildIcon, "guildIcon");
        row.Guild.GetOrAdd<EmojiText>(node, eGuildInfo.guildNameTxt, "guildNameTxt");
        row.Guild.GetOrAdd<Image>(node, eGuildInfo.roundBg, "roundBg");
        row.Guild.GetOrAdd<Image>(node, eGuildInfo.roundBg2, "roundBg2");
        row.Guild.GetOrAdd<UIText>(node, eGuildInfo.roundTxt, "roundBg/roundTxt");
        row.Guild.GetOrAdd<Image>(node, eGuildInfo.help, "help");
        row.Guild.GetOrAdd<UIText>(node, eGuildInfo.helpTxt, "help/helpTxt");
    }

    static UserInfoShowItem? Card(RoleInfo row) => row.Comps.Get<UserInfoShowItem>(eRoleInfo.UserInfoShowItem);

    static void Show(RoleInfo row, eGuildInfo part, bool on)
    {
        if (row.Guild.GetSceneObject(part) is { } shown) shown.ActiveSelf = on;
    }

    // --- The player

    public static void SetUserInfoVisible(this RoleInfo row, bool on) => row.SetActive(eRoleInfo.UserInfoShowItem, on);
    public static void SetLevel(this RoleInfo row, int level) => row.SetLevelText(level);
    public static float GetNickWidth(this RoleInfo row) => Card(row)?.m_nickText.Box.Width ?? 0;

    /// <summary>Beside the name of who leads the guild there is room for more.</summary>
    public static void ShowPosition(this RoleInfo row, Position position)
    {
        if (Card(row) is { } card) card.RestsNode.ActiveSelf = position != Position.POSITION_MEMBER;
    }

    /// <param name="facade">the look of the name</param>
    /// <param name="width">0 = all the room</param>
    public static void ShowNick(this RoleInfo row, long userId, string nick, long facade, float width = 0)
    {
        if (userId == UserMgr.Instance.UserId) Card(row)?.m_nickText.ShowSelfNick(width);
        else Card(row)?.m_nickText.ShowNick(nick, facade, width);
    }

    // --- The guild

    public static void SetGuildVisible(this RoleInfo row, bool on) => Show(row, eGuildInfo.guildIcon, on);

    /// <param name="width">0 = all the room</param>
    public static void ShowGuildName(this RoleInfo row, string name, long guildId, long userId = Nobody, float width = 0)
    {
        var isOwn = userId == UserMgr.Instance.UserId || userId == Nobody && guildId == RoleInfo.selfGuildId;
        var (id, shown) = isOwn ? (RoleInfo.selfGuildId, RoleInfo.selfGuildName) : (guildId, name);
        Show(row, eGuildInfo.guildNameTxt, id != 0);
        if (Card(row) is { } card) card.RestsNode.ActiveSelf = id != 0;
        if (id != 0) row.Write(eGuildInfo.guildNameTxt, shown, width);
    }

    public static void ShowNickAndGuild(this RoleInfo row, long userId, string nick, string guild, long facade, long guildId, float width = 0)
    {
        row.ShowNick(userId, nick, facade, width);
        row.ShowGuildName(guild, guildId, userId, width);
    }

    public static void ShowCommonNickOnly(this RoleInfo row, string nick, long facade, float width = 0)
    {
        Card(row)?.m_nickText.ShowNick(nick, facade, width);
        Show(row, eGuildInfo.guildNameTxt, false);
    }

    /// <param name="force">also when there is none</param>
    public static void SetRoundValue(this RoleInfo row, int value, bool force = false)
    {
        Show(row, eGuildInfo.roundBg, value > 0 || force);
        row.Write(eGuildInfo.roundTxt, $"{value}");
    }

    /// <summary>Only the player's own row has the plate behind the number.</summary>
    public static void SetRoundSelfBg(this RoleInfo row, long userId, bool show)
    {
        if (show) Show(row, eGuildInfo.roundBg2, userId == UserMgr.Instance.UserId);
    }

    /// <summary>Who helps how often is known only in one's own guild.</summary>
    public static void SetHelpCount(this RoleInfo row, int count, long guildId)
    {
        Show(row, eGuildInfo.help, guildId == RoleInfo.selfGuildId);
        row.Write(eGuildInfo.helpTxt, $"{count}");
    }

    public static Vector3 GetGuildIconPosition(this RoleInfo row) => row.Guild.Get<Image>(eGuildInfo.guildIcon)?.Box.WorldPosition ?? default;
}
