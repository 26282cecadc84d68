using wordmsg.activity;

namespace WordSort;

public sealed class CacheDesignerInfo : CacheWithKey<DesignerData>
{
    protected override string RawKey => PPDefine.DesignerActivity;
}

/// <summary>What the device keeps of the design contest.</summary>
public sealed class DesignerData
{
    /// <summary>The field in which the player climbs or has climbed; without him after a loss. Null before the first one.</summary>
    public UserDesignerInfo? data;

    /// <summary>Levels won that the player has seen on the board; -1 when he hasn't seen his field arrive.</summary>
    public int curAniPro = -1;

    /// <summary>When a climb was lost after which one has to wait, in milliseconds of the server's clock; 0 for none.</summary>
    public long failTime;

    /// <summary>The server's day on which the game last invited the player by itself: its start, in milliseconds.</summary>
    public long invitedOn;

    /// <summary>The player has looked at the invitation.</summary>
    public bool isSeen;

    /// <summary>The contest that the lobby's last answer was about; 0 before the first.</summary>
    public int period;

    /// <summary>Counts the changes made here. The lobby's copy takes the place of this one unless it is older.</summary>
    public long version;

    /// <summary>The lobby has been asked: before that nobody knows whether the player is in a contest.</summary>
    public bool hasQueryed;

    /// <summary>The latest change, until it is in a record file.</summary>
    public SyncDesignerRewardReq? unsent;
}

/// <summary>What a player gets who has won all levels.</summary>
/// <param name="goldNum">his share</param>
/// <param name="players">who share, he included</param>
/// <param name="tempId">under which the counters leave the share out</param>
/// <param name="userRecords">the field</param>
/// <param name="action">called when the player has seen the gold arrive</param>
public sealed record DesignerRewardData(int goldNum, int players, int tempId, IReadOnlyList<DesignerUserRecord> userRecords, Action? action = null);
