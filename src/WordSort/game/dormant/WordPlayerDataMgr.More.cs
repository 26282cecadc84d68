namespace WordSort;

public sealed partial class WordPlayerDataMgr
{
    public void AddHint(int count) => Props.AddProp(PropId.HINTPROP, count);

    public List<string> GetDailyDayCount() => GetPlayerData().dailyDayCount;
    public int GetLanguage() => GetPlayerData().language;

    public void ResetStreak() => Change(data => data.streaking2 = 0);
    public void ToggleSound() => Change(data => data.sound = data.sound == 1 ? 0 : 1);
    public void AddMonthGet(int month) => Change(data => data.monthGet[month]++);

    public void AddMedal(int id) => Change(data =>
    {
        if (!data.MedalCounts.Contains(id)) data.MedalCounts.Add(id);
    });
}
