/*
 * Gives names in code to the paths of sounds, which are passed to the sound loader as they stand,
 * without a file extension. A name and its path often differ, so look up the path here before
 * renaming or removing an asset.
 */
namespace WordSort;

public static partial class SoundDefine
{
    public const string newelement_plan = "Sound/newelement_plan";
    public const string newelement_unlock = "Sound/newelement_unlock";
    /// <summary>
    /// SoundPreloadHelper.PreloadLevelSounds reads this one ahead for a level, as it does the next
    /// four and the two newelement sounds.
    /// </summary>
    public const string Amazing = "Sound/level_amazing";
    public const string Unbelievable = "Sound/level_unbelievable";
    public const string Rampage = "Sound/level_rampage";
    public const string continueSuccess = "Sound/level_continue";
    public const string gameWin = "Sound/level_success1";
    public const string gameWinOpen = "Sound/level_success2";
    /// <summary>
    /// The digit 1 in "specia1" belongs to the path as well as to the name.
    /// </summary>
    public const string level_specia1_loading1 = "Sound/level_specia1_loading1";
    public const string level_specia1_loading2 = "Sound/level_specia1_loading2";
    public const string treasureBoxEff = "Sound/lobby_treasurebox_effect";
    public const string lobby_star_collect_2 = "Sound/lobby_star_collect_2";
    public const string lobby_star_collect_3 = "Sound/lobby_star_collect_3";
    public const string lobby_rewards_fireworks = "Sound/lobby_rewards_fireworks";
    public const string monthword_thumbup = "Sound/monthword_thumbup";
    public const string collectIconBorn = "Sound/lobby_redbook_collect_1";
    public const string collectIconFly = "Sound/lobby_redbook_collect_2";
    public const string activityIconFly = "Sound/lobby_activityprocess_collect_1";
    public const string activityIconFlyEnd = "Sound/lobby_activityprocess_collect_2";
}
