/*
 * Maps each use of a sound to its path without extension, which SoundManager hands on to the
 * engine's player. Callers go by the constant, so another sound can be put in its place by
 * changing the path alone. A path that matches no sound raises no error and is simply not heard,
 * so a slip in spelling shows up only as silence.
 */
namespace WordSort;

/// <summary>The game's sounds by what they are for. The paths are those of the recipes.</summary>
public static partial class SoundDefine
{
    /// <summary>
    /// Looped on arrival in the lobby by LoadScene; asked for again while it plays, it goes on
    /// instead of starting over.
    /// </summary>
    public const string word_lobbyBgm = "Sound/BGM/word_lobbyBgm";
    /// <summary>
    /// Loaded as soon as SoundManager is created, so that the first press is heard without delay.
    /// </summary>
    public const string word_button_click = "Sound/word_keytone01";
    public const string word_keytone02 = "Sound/word_keytone02";
    public const string word_errorTip = "Sound/word_errorTip";

    // --- The puzzle

    public const string level_processing = "Sound/level_processing";
    public const string levelstart_brush = "Sound/levelstart_brush";
    public const string level_enter_board = "Sound/level_enter_board";
    public const string tiles_fall = "Sound/tiles_fall";
    public const string pot_mend = "Sound/pot_mend";
    public const string plate_break = "Sound/plate_break";
    /// <summary>
    /// Here the path says "hammer" where the constant says "Prop": search for both.
    /// </summary>
    public const string levelPropAppear = "Sound/level_hammer_appear";
    public const string levelPropCollect = "Sound/level_hammer_collect";
    public const string step_end = "Sound/step_end";
    /// <summary>A level is won.</summary>
    public const string word_gameover = "Sound/wordgameover";
    public const string winstreak_gold_increase = "Sound/winstreak_gold_increase";
    /// <summary>
    /// The path has no "1" at its end, unlike the constant.
    /// </summary>
    public const string winstreak_bonusmove1 = "Sound/winstreak_bonusmove";

    // --- Rewards

    public const string reward_show = "Sound/reward_show";
    public const string lobbyGetReward1 = "Sound/lobby_getreward";
    public const string treasureBoxOpen = "Sound/lobby_treasurebox_open";
    public const string goldCollect1 = "Sound/lobby_gold_collect1";
    public const string goldCollect2 = "Sound/lobby_gold_collect2";
    public const string lobby_gold_collect3 = "Sound/lobby_gold_collect3";
    public const string lobby_star_collect_1 = "Sound/lobby_star_collect_1";
    public const string lobby_rewards_cheer = "Sound/lobby_rewards_cheer";

    // --- Activities and rankings

    public const string game_event_piggybank1 = "Sound/game_event_piggybank1";
    public const string game_event_piggybank3 = "Sound/game_event_piggybank3";
    public const string Monthword_success = "Sound/Monthword_success";
    public const string puzzlepiece_break = "Sound/puzzlepiece_break";
    public const string wordtournament_success = "Sound/wordtournament_success";
    /// <summary>
    /// "tourament" is spelled so in the path too; correcting only one side of the path and its
    /// sound would silence it.
    /// </summary>
    public const string wordtourament_fail = "Sound/wordtourament_fail";
    public const string collectIconFlyEnd = "Sound/lobby_redbook_collect_3";
}
