namespace WordSort;

public sealed partial class LifeMgr
{
    public int MaxLife => DefaultMaxLife;

    /// <summary>There is no time in which levels cost none.</summary>
    public bool IsInfiniteLife => false;
    public long InfiniteLifeSeconds => 0;

    /// <summary>Also above the cap.</summary>
    public void Add(int count)
    {
        if (count <= 0) return;
        using var piece = PlayerPrefsUtils.InOnePiece();
        UserAssetHub.PropAsset.AddProp(PropId.LIFE, count);
        if (IsFull) lifeRecovery.Value = 0;
        ScheduleFullNotification();
    }
}
