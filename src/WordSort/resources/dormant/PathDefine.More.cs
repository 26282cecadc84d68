/*
 * Builds further folder paths and the LiteDB connection string from the bases Root, Levels and
 * NoDelete at each read. The folders end in a slash, so a file name can be appended directly.
 */
namespace WordSort;

public static partial class PathDefine
{
    public static string FirebaseInfo => NoDelete + "FirebaseInfo/";
    public static string DailyLevels => Levels + "Daily/";
    public static string LevelEventTracking => NoDelete + "LevelEventTracking/";
    public static string Support => NoDelete + "Support/";
    public static string GameGiftConfigs => NoDelete + "GameGiftConfigs/";

    public static string LiteDBConnectionString => $"Filename={Root}/game.db";

    /// <summary>Collections of the chat's store.</summary>
    public static class TableName
    {
        public const string IMMessage = "IMMessage", IMRecord = "IMRecord", UserCache = "UserCache";
    }
}
