/*
 * Adds to the player's counters and reads the same kinds of number for an opponent whom the
 * computer plays. Additions go through AddValue, which reads the present counter and hands the sum
 * to SetValue.
 */
namespace WordSort;

/// <summary>
/// Values left out at creation stay 0 or empty, so a profile may be filled in part.
/// </summary>
public sealed record ProfileUINPCData
{
    public string avatar { get; init; } = "";
    public int avatarBg { get; init; }
    public string nickname { get; init; } = "";
    public long registerTime { get; init; }
    public int currentLevel { get; init; }
    public int rankScore { get; init; }
    public int FirstTryWin { get; init; }
    public int WinninStreak { get; init; }
    public int HelpNum { get; init; }
    public int BeHelpedNum { get; init; }
    public int SaleCars { get; init; }
}

public sealed partial class UserStatisticsMgr
{
    /// <summary>Of an opponent whom the computer plays.</summary>
    public static int GetValue(UserInfoType type, ProfileUINPCData npc) => type switch
    {
        UserInfoType.FirstTryWin => npc.FirstTryWin,
        UserInfoType.WinninStreak => npc.WinninStreak,
        UserInfoType.HelpNum => npc.HelpNum,
        UserInfoType.BeHelpedNum => npc.BeHelpedNum,
        UserInfoType.SaleCars => npc.SaleCars,
        _ => 0,
    };

    /// <param name="top">the most in one ranking</param>
    public void AddCrowns(int top, int count)
    {
        // The top only ever rises here: from 3, a top of 5 makes it 5, and a later 2 leaves it at
        // 5. The count, on the other hand, is added each time.
        cache.Value.crownTop = Math.Max(cache.Value.crownTop, top);
        AddValue(UserInfoType.RankNum, count);
    }

    public void InitAfterLogin() => cache.Reload();

    /// <summary>
    /// Takes a difference and not a new total: 4 with a count of 3 becomes 7.
    /// </summary>
    public void AddValue(UserInfoType type, int count) => SetValue(type, Counter(type, cache.Value) + count);
}
