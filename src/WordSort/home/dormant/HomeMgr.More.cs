using System.Text.Json.Serialization;

namespace WordSort;

/// <summary>What the counters leave out because it is still on its way.</summary>
/// <param name="reduceLife">the lives stay as they are shown</param>
public readonly record struct ReduceInfo(int reduceGold, long reduceStar, bool reduceLife);

/// <summary>What of it has arrived.</summary>
public readonly record struct DeltaInfo(int deltaGold, long deltaStar);

/// <summary>What a won level brings to a season.</summary>
public sealed class SeasonCollectData : CollectDataBase
{
    public long seasonId;
}

// Stars and lives on their way, and what no activity holds.
public sealed partial class HomeMgr
{
    public const float AnimSpeed = 1.5f;
    const string Tag = "Main --> ";

    long reduceStar, deltaStar;
    int deltaGold;

    /// <summary>The lives stay as they are shown.</summary>
    public bool IsLifeFrozen { get; private set; }

    public ReduceInfo GetReduceInfo() => new(GoldOnItsWay + deltaGold, reduceStar, IsLifeFrozen);
    public DeltaInfo GetDeltaInfo() => new(deltaGold, deltaStar);

    public void AddReduceInfo(int gold, long star, bool life)
    {
        AddReduceInfo(gold);
        reduceStar += star;
        IsLifeFrozen = life;
    }

    public void AddDeltaInfo(int gold, int star)
    {
        var before = GoldOnItsWay;
        AddDeltaInfo(gold);
        deltaGold += before - GoldOnItsWay;
        deltaStar = Math.Min(deltaStar + star, reduceStar);
    }

    public void SetReduceLife(bool frozen) => IsLifeFrozen = frozen;

    /// <summary>It has not arrived after all.</summary>
    public void ClearDeltaGold()
    {
        AddReduceInfo(deltaGold);
        deltaGold = 0;
    }

    /// <inheritdoc cref="ClearDeltaGold"/>
    public void ClearDeltaStar() => deltaStar = 0;

    /// <summary>Also before each level.</summary>
    partial void OnReduceInfoReset()
    {
        (reduceStar, deltaStar, deltaGold, IsLifeFrozen) = (0, 0, 0, false);
        BillingMgr.Instance.IsShowExtStepInGame = false;
    }

    /// <summary>The player can press everything.</summary>
    public bool GetIsHandle() => MainUI.Instance?.masks.Exists(static mask => mask.ActiveSelf) != true;

    // --- Shares that are held

    /// <summary>The first one of the kind.</summary>
    public void RemoveHeldActivity(ActivityCfgType kind)
    {
        if (homeInfo.Value.activityData.Find(share => share.activityType == kind) is not { } held) return;
        homeInfo.Value.activityData.Remove(held);
        homeInfo.Save();
    }

    public void RemoveHeldActivity(IEnumerable<ActivityCfgType> kinds)
    {
        foreach (var kind in kinds) RemoveHeldActivity(kind);
    }

    public void ClearCollectData() => Change(static held => held.collectData = null);
    public void ClearRoundMatchData() => Change(static held => held.roundMatchData = null);
    public void ClearSeasonData() => Change(static held => held.seasonData = null);

    void Change(Action<HomeData> change)
    {
        change(homeInfo.Value);
        homeInfo.Save();
    }

    public static void LogError(params string[] texts) => Debuger.LogError(Tag + string.Concat(texts));
    public static void DebugLog(params string[] texts) { }
}

public sealed partial class HomeData
{
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public ActivityCollectData? collectData, roundMatchData;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public SeasonCollectData? seasonData;
}
