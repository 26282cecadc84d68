namespace WordSort;

/// <summary>The bank that fills with every win.</summary>
public sealed class PiggyBankMgr : Singleton<PiggyBankMgr>, IActivity
{
    public ActivityCfgType Kind => ActivityCfgType.ActivityPiggyBank;
    public long ActivityId => 0;

    /// <summary>Gold in the bank for each one that a level brings.</summary>
    public int GoldMagnification => 5;

    /// <summary>It takes gold now.</summary>
    public bool IsAvailable() => false;

    public bool IsOpen() => false;
}
