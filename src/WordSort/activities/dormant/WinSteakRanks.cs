using wordmsg.activity;

namespace WordSort;

/// <summary>A ranking that the device keeps as a whole, and orders itself.</summary>
/// <param name="tag">names it in the log</param>
public sealed class WinSteakRanks(string key, string tag)
{
    const int Most = RankingV2Mgr.MaxRanking;

    public sealed class Kept
    {
        public List<UserWinSteakRankRecord> ranks { get; set; } = [];
        public List<UserWinSteakRankRecord> lastTop3 { get; set; } = [];

        /// <summary>The player's own.</summary>
        public int value { get; set; }
    }

    sealed class Cache(string key) : CacheWithKey<Kept>
    {
        protected override string RawKey => key;
    }

    readonly Cache cache = new(key);

    static long Self => UserMgr.Instance.UserId;

    List<UserWinSteakRankRecord> Ranks => cache.Value.ranks;

    public IReadOnlyList<UserWinSteakRankRecord> Rows => Ranks;

    /// <summary>Rows that the lobby has told take the place of those with their numbers.</summary>
    public void UpdateRecords(IReadOnlyList<UserWinSteakRankRecord> told)
    {
        try
        {
            cache.Value.lastTop3 = [.. Ranks.Take(3)];
            foreach (var row in told.Where(static row => row.index is >= 1 and <= Most).Take(Most))
            {
                Ranks.RemoveAll(known => known.index == row.index || known.userId == row.userId);
                Ranks.Add(row);
            }
        }
        catch (Exception failure) { Debuger.LogError($"WinSteakRanks{tag} UpdateRecords Error: {failure.Message}"); }
        Resort();
    }

    public void SetSelfValue(int value, bool resort)
    {
        cache.Value.value = value;
        if (resort) Resort();
        else cache.Save();
    }

    /// <summary>The highest first. The player stands among them when there is room, or when he is better than the last.</summary>
    void Resort()
    {
        var own = cache.Value.value;
        if (Ranks.Find(static row => row.userId == Self) is { } self) self.winSteakNum = Math.Max(self.winSteakNum, own);
        else Ranks.Add(new() { userId = Self, userName = UserMgr.Instance.GetNickname(), winSteakNum = own });
        // Who was there first stands before him.
        cache.Value.ranks = [.. Ranks.OrderByDescending(static row => row.winSteakNum).ThenBy(static row => row.index == 0 ? int.MaxValue : row.index).Take(Most)];
        foreach (var (index, row) in Ranks.Index()) row.index = index + 1;
        cache.Save();
    }

    public long[] GetTopIds(int count) => OthersOf(Ranks.Take(count));
    public long[] GetLastTopIds() => OthersOf(cache.Value.lastTop3);

    static long[] OthersOf(IEnumerable<UserWinSteakRankRecord> rows) => [.. rows.Select(static row => row.userId).Where(static id => id != Self)];
}
