namespace WordSort;

/// <summary>What the word game remembers of the player, apart from what the player owns.</summary>
public sealed partial class PlayerData
{
    public int language = 1;
    public int guideStep;

    /// <summary>The streak that raises the gold of a win.</summary>
    public int streaking2;

    public long lastLifeRecoveryTime;

    /// <summary>What wins have brought and the player has not collected yet.</summary>
    public int winGold;

    /// <summary>Levels won of which the lobby has not heard yet, with the gold that the player took or may take.</summary>
    public List<LevelCompleteData> wins = [];

    // 1 is on.
    public int sound = 1, music = 1, haptic = 1;

    public List<int> MedalCounts = [];
    public int isAD;

    /// <summary>When the player came, in milliseconds of the server's clock; 0 = not yet.</summary>
    public long startTime;

    public int ADCount;
    public List<int> BuyShopCounts = [], jigsaw = [];
    public List<long> BuyShopTimes = [];
    public int jigsawIndex;

    // One for each month.
    public List<int> dailyWinCount = [.. new int[12]], monthGet = [.. new int[12]];
    public List<string> dailyDayCount = [.. Enumerable.Repeat("", 12)];
}

public sealed class WordPlayerData : CacheWithKey<PlayerData>
{
    protected override string RawKey => PPDefine.WordPlayerData;
}
