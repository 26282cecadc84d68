using System.Numerics;

namespace WordSort;

/// <summary>
/// What the home page shows of the player's goods while some of them are still on their way there, and the shares of a won level that
/// activities get once the player has seen them arrive.
/// </summary>
public sealed partial class HomeMgr : Singleton<HomeMgr>
{
    public readonly CacheHomeInfo homeInfo = new();

    // What was held when the last run ended has been seen enough.
    protected override void OnInitialize()
    {
        homeInfo.Reload();
        ImmediateClearAni();
    }

    // --- Gold on its way: the counter shows the balance without it

    /// <summary>Gold that the player owns and has not yet seen arrive.</summary>
    public int GoldOnItsWay { get; private set; }

    /// <summary>For counters in the lobby: the balance without what has yet to arrive there.</summary>
    public int GoldSeen => GoldMgr.Instance.Gold - TempPropHelp.Instance.GetTempCount(PropId.GOLD) - GoldOnItsWay;

    /// <summary>Holds back an amount, or lets go of it when that is negative.</summary>
    public void AddReduceInfo(int gold) => GoldOnItsWay += gold;

    /// <summary>Lets a part of it arrive.</summary>
    public void AddDeltaInfo(int gold) => GoldOnItsWay = Math.Max(0, GoldOnItsWay - gold);

    public void ResetReduceInfo()
    {
        GoldOnItsWay = 0;
        OnReduceInfoReset();
    }

    partial void OnReduceInfoReset();

    // --- Shares of a won level

    public IReadOnlyList<ActivityCollectData> HeldActivities => homeInfo.Value.activityData;

    public void AddHeldActivity(ActivityCollectData share)
    {
        homeInfo.Value.activityData.Add(share);
        homeInfo.Save();
    }

    /// <summary>Gives one to its activity. After a kill, or when the activity fails, it is still held; else it has left.</summary>
    public void Release(ActivityCollectData share)
    {
        if (!HeldActivities.Contains(share)) return;
        using var piece = PlayerPrefsUtils.InOnePiece();
        ActivityMgr.Instance.OnCollect(share);
        homeInfo.Value.activityData.Remove(share);
        homeInfo.Save();
    }

    /// <summary>Gives all that is held to its activities.</summary>
    /// <returns>which of them got something</returns>
    public HashSet<ActivityCfgType> ImmediateClearAni()
    {
        var credited = new HashSet<ActivityCfgType>();
        foreach (var share in HeldActivities.ToArray())
        {
            try
            {
                Release(share);
                credited.Add(share.activityType);
            }
            catch (Exception failure) { Debuger.LogError("ImmediateClearAni Error: " + failure); }
        }
        return credited;
    }

    // --- The lobby's screen. Without it nothing happens, and nothing has a place.

    public void ShowMask(eMaskType type) => MainUI.Instance?.SetMask(true, type);
    public void HideMask() => MainUI.Instance?.SetMask(false, eMaskType.All);

    /// <param name="refresh">what has changed meanwhile</param>
    public void ShowMainScreen(RefreshType refresh = RefreshType.None)
    {
        MainUI.Instance?.SetPanel(true);
        if (refresh != RefreshType.None) MainNavBar.RefreshHome(refresh);
    }

    public void HideMainScreen() => MainUI.Instance?.SetPanel(false);

    /// <summary>Where a prop belongs on the page that is shown, in the world; zero where it has no place.</summary>
    public Vector3 GetHomePropPos(long propId) => MainNavBar.Instance?.GetHomePropPos(propId) ?? default;

    /// <summary>How the counters answer to what reaches them.</summary>
    public CurrencyDuangEffect? GetGoldEffect() => MainNavBar.Instance?.GetGoldEffect();
    public CurrencyDuangEffect? GetLifeEffect() => MainNavBar.Instance?.GetLifeEffect();
}

public sealed class CacheHomeInfo : CacheWithKey<HomeData>
{
    protected override string RawKey => PPDefine.HomeInfo;
}

public sealed partial class HomeData
{
    /// <summary>The oldest first.</summary>
    public List<ActivityCollectData> activityData = [];
}
