using wordmsg.activity;

namespace WordSort;

public sealed class CachePiggyBankInfo : CacheWithKey<PiggyBankData>
{
    protected override string RawKey => PPDefine.PiggyBankActivity;
}

/// <summary>What the device keeps of the piggy bank.</summary>
public sealed class PiggyBankData
{
    /// <summary>With its terms and the player's record; null while there is none.</summary>
    public UserGoldBankInfo? data;

    /// <summary>The game has shown by itself that this bank is full.</summary>
    public bool isFullPop;

    /// <summary>This bank is a new one, and the game has shown that by itself.</summary>
    public bool dataIsRefresh, isRefreshPop;

    /// <summary>Counts the changes made here. The lobby's copy takes the place of this one unless it is older.</summary>
    public long version;

    /// <summary>The latest change, until it is in a record file.</summary>
    public SyncGoldBankRewardReq? unsent;
}
