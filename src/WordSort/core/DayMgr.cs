namespace WordSort;

/// <summary>
/// The server's day. What happens at midnight is who listens to <see cref="EventManager.newDay"/>; only what the lobby offers for a time, such
/// as the contest, ends by its own. What is there once a day is given anew by <see cref="Renew"/>, at midnight and after each loading.
/// </summary>
public sealed class DayMgr : Singleton<DayMgr>
{
    const long Day = 86_400_000;

    /// <summary>Where the day begins that was seen last.</summary>
    long seen;

    static long Today => TimeHelper.GetDayStartMs(TimeHelper.GetServerTimeMs());

    protected override void OnInitialize() => seen = Today;

    /// <summary>With each frame. A clock that was set may lead to any other day.</summary>
    public void Look()
    {
        if (Today == seen) return;
        seen = Today;
        EventManager.Instance.newDay.Invoke();
    }

    /// <summary>
    /// Gives what is there once a day, unless today's was given. A clock that was ahead may have given tomorrow's already, which comes no
    /// second time. A day beyond that counts as today, or the player would wait for it.
    /// </summary>
    /// <param name="day">the last one given: any time of it, in milliseconds since 1970; 0 = none yet</param>
    /// <returns>whether something has changed, and is to be saved</returns>
    public static bool Renew(ref long day, Action give)
    {
        var isBeyondTomorrow = day >= Today + 2 * Day;
        if (day >= Today && !isBeyondTomorrow && !TimeHelper.testForceAfterDay) return false;
        day = TimeHelper.GetServerTimeMs();
        if (!isBeyondTomorrow) give();
        return true;
    }
}
