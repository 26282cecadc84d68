/*
 * Ties one reason for a change to three codes, since gold, lives and props number the same reason
 * differently. Callers take an entry of OperateType and read the code they need from its EnumMap.
 * GoldType counts on from GUILD_ASSIST = 2, so a member put in the middle shifts those behind it,
 * up to GAME_CONTINUE.
 */
namespace WordSort;

/// <summary>Why gold comes or goes.</summary>
public enum GoldType { UNKNOWN, GUILD_ASSIST = 2, SEASON_REWARD, ACTIVITY_DISPATCH, BUY_ADD, LEVEL_REWARD, GAME_CONTINUE = 2003 }

/// <summary>One reason for a change of what a player owns, as the codes of gold, of lives and of props; 0 = has none.</summary>
public sealed class EnumMap(GoldType gold, int vitality, int userProps)
{
    public GoldType GetGoldType() => gold;
    public int GetVitalityType() => vitality;
    public int GetUserPropsType() => userProps;
}

public static class OperateType
{
    public static readonly EnumMap UNKNOWN = new(GoldType.UNKNOWN, 0, 0);
    public static readonly EnumMap ADD_RESUME = new(GoldType.UNKNOWN, 1, 0);
    /// <summary>
    /// The three codes are independent: BUY_ADD is 5 for gold, while lives and props both use 2.
    /// </summary>
    public static readonly EnumMap ADD_BUY = new(GoldType.BUY_ADD, 2, 2);
    public static readonly EnumMap ADD_EXCHANGE_GIFT = new(GoldType.UNKNOWN, 3, 0);
    public static readonly EnumMap GIVE = new(GoldType.GUILD_ASSIST, 4, 0);
    public static readonly EnumMap SEASON_REWARD = new(GoldType.SEASON_REWARD, 5, 3);
    public static readonly EnumMap ACTIVITY_DISPATCH = new(GoldType.ACTIVITY_DISPATCH, 6, 4);
    public static readonly EnumMap GAME_CONTINUE = new(GoldType.GAME_CONTINUE, 7, 5);
    public static readonly EnumMap LEVEL_REWARD = new(GoldType.LEVEL_REWARD, 8, 6);
    /// <summary>
    /// Gold has no code for this one, so GetGoldType gives UNKNOWN, which is 0.
    /// </summary>
    public static readonly EnumMap CUT_USE = new(GoldType.UNKNOWN, 2001, 2001);
    public static readonly EnumMap SHOP_LEVEL = new(GoldType.UNKNOWN, 20, 20);
    public static readonly EnumMap SHOP_MISSION = new(GoldType.UNKNOWN, 19, 19);
}
