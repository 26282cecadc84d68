using System.Runtime.CompilerServices;
using Engine;
using wordmsg;

namespace WordSort;

/// <summary>What the row of a guild's member has besides, by its name in the template.</summary>
public enum eGuildInfo { guildIcon, guildNameTxt, roundBg, roundBg2, roundTxt, help, helpTxt }

/// <summary>The parts of a guild's member, and the player's own guild.</summary>
public sealed partial class RoleInfo
{
    static readonly PerWorld<StrongBox<(long Id, string Name)>> ownGuild = new(() => new((0, "")));

    /// <summary>0 without a guild.</summary>
    public static long selfGuildId => ownGuild.Value.Value.Id;

    public static string selfGuildName => ownGuild.Value.Value.Name;

    public static void SetSelfGuild(long id, string name) => ownGuild.Value.Value = (id, name);

    public Components<eGuildInfo> Guild => field ??= new();

    // --- The portrait

    UserHead? Head => Comps.Get<UserInfoShowItem>(eRoleInfo.UserInfoShowItem)?.m_head;

    public void SetRowHead(string avatar, AvatarType type, long frame, long userId)
    {
        Head?.ShowHead(true);
        if (IsSelf(userId)) Head?.RefreshSelf();
        else
        {
            Head?.RefreshHead(avatar, type);
            Head?.RefreshHeadBg(frame);
        }
    }

    public void HideRowHead()
    {
        Head?.ShowHead(false);
        Head?.RefreshHeadBg(0);
    }

    /// <summary>A picture from outside.</summary>
    public void DownloadHead(string address) => Head?.RefreshHead(address, AvatarType.FB);

    public void SetHelpBgVisible(bool on)
    {
        if (Guild.GetSceneObject(eGuildInfo.help) is { } plate) plate.ActiveSelf = on;
    }

    /// <param name="force">also when there is none</param>
    public void ShowRoundValueSplit(long userId, int value, bool force = false)
    {
        if (Guild.GetSceneObject(eGuildInfo.roundBg) is { } plate) plate.ActiveSelf = value > 0 || force;
        if (Guild.GetSceneObject(eGuildInfo.roundBg2) is { } ownPlate) ownPlate.ActiveSelf = IsSelf(userId);
        Write(eGuildInfo.roundTxt, $"{value}");
    }

    /// <summary>In the ink that fits the row.</summary>
    public void Write(eGuildInfo part, string text, float width = 0)
    {
        if (Guild.Get<Text>(part) is not { } shown) return;
        shown.SetTextEllipsis(text, width);
        shown.Color = Color.Parse(look.Ink);
    }
}
