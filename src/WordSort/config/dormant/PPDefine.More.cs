/*
 * Names the keys of stored values, and 1 and 0 for flags kept as numbers. The text counts, not the
 * constant's name: int_sex stands for "usersex".
 */
namespace WordSort;

public static partial class PPDefine
{
    public const int int_true = 1, int_false = 0;

    public const string int_Hint = "int_Hint";
    public const string int_sex = "usersex";
    public const string LifeInfo = "LifeInfo";
    public const string ArchiveInfo = "ArchiveInfo";
    public const string ArchiveConfigInfo = "ArchiveConfigInfo";
    public const string ElementPreviewInfo = "ElementPreviewInfo";
    public const string ActivityGroupInfo = "ActivityGroupInfo";
    public const string GuildData = "GuildData";
    public const string AppRatingInfo = "AppRatingInfo";
}
