namespace WordSort;

/// <summary>When there is a piggy bank and what goes into it.</summary>
public sealed record PiggyBankConfig
{
    public int id { get; set; }
    public int itemId { get; set; }
    public int rewardId { get; set; }
    public bool sMOnstate { get; set; }
    public int sMLevel { get; set; }
    public long startTime { get; set; }
    public long endTime { get; set; }
    public int goldMinNum { get; set; }
    public int goldMaxNum { get; set; }
    public int period { get; set; }
    public int buyRefreshHour { get; set; }
    public int goldMagnification { get; set; }
}

/// <summary>On no list: the piggy bank asks the lobby itself.</summary>
public sealed class PiggyBankConfigLoader() : ActivityLoaderBase<PiggyBankConfig>(ActivityCfgType.ActivityPiggyBank, "PiggyBank")
{
    protected override void OnParsed() => ActivityMgr.Instance.QueryActivity(ActivityCfgType.ActivityPiggyBank);
}
