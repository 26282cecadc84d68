/*
 * Identifies a guide when its steps are picked and its status is kept.
 */
namespace WordSort;

public enum LocalGuideType
{
    NONE = 0,
    LEVEL_1 = 1,
    LEVEL_2 = 2,
    LEVEL_3 = 3,
    LEVEL_5 = 5,
    LEVEL_6 = 6,
    LEVEL_8 = 8,
    LEVEL_10 = 10,
    WinStreak = 11,
    WeakHomeLevelBtn = 100,
}

