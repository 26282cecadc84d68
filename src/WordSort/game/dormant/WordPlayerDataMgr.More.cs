/*
 * Reads the player record directly and alters it through Change; hints are added through Props,
 * and the month is held by the manager alone, outside the record.
 */
using System.Text.Json.Serialization;

namespace WordSort;

public sealed partial class PlayerData
{
    // Older records may have them.

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public string? uid, channel;

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public int matchStartHintCount;
}

public sealed partial class WordPlayerDataMgr
{
    int month;

    public void AddHint(int count) => Props.AddProp(PropId.HINTPROP, count);

    public List<string> GetDailyDayCount() => GetPlayerData().dailyDayCount;
    public bool IsAdFlagOn() => GetPlayerData().isAD == 1;

    public int GetMonth() => month;
    public void SetMonth(int value) => month = value;

    public int GetLanguage() => GetPlayerData().language;

    public void ResetStreak() => Change(data => data.streaking2 = 0);
    /// <summary>
    /// Whatever isn't 1 counts as off: 0 or 2 becomes 1, and 1 becomes 0.
    /// </summary>
    public void ToggleSound() => Change(data => data.sound = data.sound == 1 ? 0 : 1);
    /// <summary>
    /// The month's entry must exist already, as the increment reads it first.
    /// </summary>
    public void AddMonthGet(int month) => Change(data => data.monthGet[month]++);

    public void AddMedal(int id) => Change(data =>
    {
        // An id that is listed already isn't added twice.
        if (!data.MedalCounts.Contains(id)) data.MedalCounts.Add(id);
    });
}
