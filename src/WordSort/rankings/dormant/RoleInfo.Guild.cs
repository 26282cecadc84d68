using System.Runtime.CompilerServices;
using Engine;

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

    /// <summary>In the ink that fits the row.</summary>
    public void Write(eGuildInfo part, string text, float width = 0)
    {
        if (Guild.Get<Text>(part) is not { } shown) return;
        shown.SetTextEllipsis(text, width);
        shown.Color = Color.Parse(look.Ink);
    }
}
