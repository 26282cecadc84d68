namespace WordSort;

/// <summary>A level in progress as it is kept on the device. A word is its place in the level's list.</summary>
public sealed class WordMatchArchiveData
{
    /// <summary>The version of the level's file. With another one the places mean other words.</summary>
    public string md5Code = "";

    public WordGameType gameType;
    public WordLevelType levelType;
    public int level;

    /// <summary>Ticks of a daily level's date.</summary>
    public long dailyDateTicks;

    /// <summary>Milliseconds since 1970.</summary>
    public long saveTimestamp;

    /// <summary>Mistakes left, whatever the name says.</summary>
    public int tolerantUsed;

    public int finishCount;
    public bool isValid;

    /// <summary>In the board's order.</summary>
    public List<SlotArchiveData> boardSlots = [];

    public List<int> dropQueueCfgIndices = [];
    public List<int> finishedKinds = [];
    public List<FinishArchiveEntry> finishEntries = [];
    public int propUsedCount, resCount, curAdReviveCount;
    public bool useMatchStartHint;

    /// <summary>The selection isn't kept, so a pass that runs has helped nobody.</summary>
    public bool isPassRunning;

    public DateTime GetDailyDate() => new(Math.Clamp(dailyDateTicks, 0, DateTime.MaxValue.Ticks));
    public bool IsOfDay(DateTime date) => levelType != WordLevelType.Daily || GetDailyDate().Date == date.Date;

    /// <summary>No version is never the same version.</summary>
    public bool MatchesVersionCode(string code) => code != "" && md5Code == code;
}

public sealed class SlotArchiveData
{
    public int pos, cfgIndex, colorIndex;
    public bool isHint, isHighlight;
}

/// <summary>A solved group.</summary>
public sealed class FinishArchiveEntry
{
    public int index, colorIndex;
    public string displayText = "", nameType = "";
    public List<int> wordCfgIndices = [];
}
