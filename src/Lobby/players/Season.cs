namespace Lobby;

/// <summary>A week of the race for the most wins in a row. It begins on Monday by the server's wall, which shows UTC-5.</summary>
/// <param name="Number">of the weeks since 1970</param>
readonly record struct Season(int Number)
{
    const long Week = 7 * ComputerPlayers.Day;

    /// <summary>1970 began on a Thursday.</summary>
    const long First = -3 * ComputerPlayers.Day + 5 * ComputerPlayers.Hour;

    public static Season At(long time) => new((int)((time - First) / Week));

    /// <summary>Both ends belong to it.</summary>
    public long Start => First + Number * Week;
    public long End => Next.Start - 1;

    /// <summary>Midnight by the same wall: the beginning of the day to which a time belongs.</summary>
    public static long DayStart(long time) => time - (time - First) % ComputerPlayers.Day;

    /// <summary>
    /// What a player did there was noted while this computer's clock was ahead. It counts as done today: nobody waits for that day.
    /// </summary>
    public static bool IsBeyondTomorrow(long done, long now) => done >= DayStart(now) + 2 * ComputerPlayers.Day;

    public Season Next => new(Number + 1);
    public Season Before => new(Number - 1);
}
