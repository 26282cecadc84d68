namespace WordSort;

/// <summary>One reason for a change of what a player owns, as the codes of gold, of lives and of props; 0 = has none.</summary>
public sealed class EnumMap(int gold, int vitality, int userProps)
{
    public int GetGoldType() => gold;
    public int GetVitalityType() => vitality;
    public int GetUserPropsType() => userProps;
}

public static class OperateType
{
    public static readonly EnumMap UNKNOWN = new(0, 0, 0);
    public static readonly EnumMap ADD_RESUME = new(0, 1, 0);
    public static readonly EnumMap ADD_BUY = new(5, 2, 2);
    public static readonly EnumMap ADD_EXCHANGE_GIFT = new(0, 3, 0);
    public static readonly EnumMap GIVE = new(2, 4, 0);
    public static readonly EnumMap SEASON_REWARD = new(3, 5, 3);
    public static readonly EnumMap ACTIVITY_DISPATCH = new(4, 6, 4);
    public static readonly EnumMap GAME_CONTINUE = new(2003, 7, 5);
    public static readonly EnumMap LEVEL_REWARD = new(6, 8, 6);
    public static readonly EnumMap CUT_USE = new(0, 2001, 2001);
    public static readonly EnumMap SHOP_LEVEL = new(0, 20, 20);
    public static readonly EnumMap SHOP_MISSION = new(0, 19, 19);
}
