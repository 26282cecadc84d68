using wordmsg;

namespace WordSort;

/// <summary>What the player takes into a level: props, gold and lives, and from which level on each prop is theirs.</summary>
public sealed class WordPlayerDataMgr : Singleton<WordPlayerDataMgr>
{
    readonly WordPlayerData wordPlayerData = new();

    /// <summary>The lobby's switch: the next level starts with a hint.</summary>
    public bool IsUseMatchStartHint { get; private set; }

    static UserPropAsset Props => UserAssetHub.PropAsset;

    protected override void OnInitialize()
    {
        wordPlayerData.Reload();
        if (GetPlayerData().startTime == 0)
        {
            GetPlayerData().startTime = GetPlayerData().lastLifeRecoveryTime = TimeHelper.GetServerTimeMs();
            wordPlayerData.Save();
        }
        WordsConfigMgr.Instance.Init();
        // The game ended on the win screen.
        if (GetPlayerData().winGold > 0 && ModuleCenter.GetWordGameModule()?.GetCurrentLevel() is null or 0) CollectWinGold(GetPlayerData().winGold);
    }

    // --- Props

    public int GetHintCount() => Props.GetPropCount(PropId.HINTPROP);
    public int GetConnectCount() => Props.GetPropCount(PropId.CONNECTPROP);
    public int GetPassCount() => Props.GetPropCount(PropId.PASSPROP);
    public int GetStartHintCount() => Props.GetPropCount(PropId.MATCHSTARTHINTPROP);

    public void AddHint(int count) => Props.AddProp(PropId.HINTPROP, count);
    public void SpendHint() => Props.SpendProp(PropId.HINTPROP, 1);
    public void SpendConnect() => Props.SpendProp(PropId.CONNECTPROP, 1);
    public void SpendPass() => Props.SpendProp(PropId.PASSPROP, 1);

    public void SetUseMatchStartHint(bool use) => IsUseMatchStartHint = use;

    /// <summary>The last one turns the switch off.</summary>
    public void UseStartHint()
    {
        if (GetStartHintCount() == 0) return;
        Props.SpendProp(PropId.MATCHSTARTHINTPROP, 1);
        if (GetStartHintCount() == 0) IsUseMatchStartHint = false;
    }

    public void NotifyItemChange() => EventManager.Instance.OnWordItemChange.Invoke();

    // --- From which level on. The way through the campaign counts, also in a daily level.

    // Not NextLevel: after the last level that draws another one at each call.
    public int GetCurrentLevel() => UserAssetHub.LevelAsset.Level + 1;
    public bool IsConnectUnlocked() => GetCurrentLevel() >= WordGameDefine.PropConnetctUnlockLevel;
    public bool IsHintUnlocked() => GetCurrentLevel() >= WordGameDefine.PropHintUnlockLevel;
    public bool IsPassUnlocked() => GetCurrentLevel() >= WordGameDefine.PropPassUnlockLevel;

    // --- Gold and lives

    public int GetGold() => GoldMgr.Instance.Gold;

    /// <summary>Spends when it is below 0; who can't pay is asked before.</summary>
    public void AddGold(int delta)
    {
        if (delta > 0) GoldMgr.Instance.AddGold(delta);
        else GoldMgr.Instance.SpendGold(-delta);
        wordPlayerData.Save();
    }

    public void KeepWinGold(int gold) => Change(data => data.winGold = gold);

    /// <param name="gold">more than was kept when an advert multiplies it</param>
    public void CollectWinGold(int gold)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        GetPlayerData().winGold = 0;
        AddGold(gold);
        UserAssetTrack.TrackGoldGain(gold, eTrackType.PASS_Level_ADD, "");
    }

    public int GetLifeCount() => LifeMgr.Instance.Lives;
    public void UseLife() => LifeMgr.Instance.ConsumeLife();

    // --- The record

    public PlayerData GetPlayerData() => wordPlayerData.Value;
    public int GetStreakCount() => GetPlayerData().streaking2;
    public bool IsAdFlagOn() => GetPlayerData().isAD == 1;
    public List<string> GetDailyDayCount() => GetPlayerData().dailyDayCount;
    public int GetLanguage() => GetPlayerData().language;

    public void ResetStreak() => Change(data => data.streaking2 = 0);
    public void ToggleSound() => Change(data => data.sound = data.sound == 1 ? 0 : 1);
    public void AddMonthGet(int month) => Change(data => data.monthGet[month]++);

    public void AddMedal(int id) => Change(data =>
    {
        if (!data.MedalCounts.Contains(id)) data.MedalCounts.Add(id);
    });

    void Change(Action<PlayerData> change)
    {
        change(GetPlayerData());
        wordPlayerData.Save();
    }
}
