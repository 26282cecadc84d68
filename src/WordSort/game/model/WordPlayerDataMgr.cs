using wordmsg;

namespace WordSort;

/// <summary>What the player takes into a level: props, gold and lives, and from which level on each prop is theirs.</summary>
public sealed partial class WordPlayerDataMgr : Singleton<WordPlayerDataMgr>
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
    }

    // --- Props

    public int GetHintCount() => Props.GetPropCount(PropId.HINTPROP);
    public int GetConnectCount() => Props.GetPropCount(PropId.CONNECTPROP);
    public int GetPassCount() => Props.GetPropCount(PropId.PASSPROP);
    public int GetStartHintCount() => Props.GetPropCount(PropId.MATCHSTARTHINTPROP);

    public void SpendHint() => Spend(PropId.HINTPROP);
    public void SpendConnect() => Spend(PropId.CONNECTPROP);
    public void SpendPass() => Spend(PropId.PASSPROP);

    public void SetUseMatchStartHint(bool use) => IsUseMatchStartHint = use;

    /// <summary>The last one turns the switch off.</summary>
    public void UseStartHint()
    {
        if (GetStartHintCount() == 0) return;
        Spend(PropId.MATCHSTARTHINTPROP);
        if (GetStartHintCount() == 0) IsUseMatchStartHint = false;
    }

    static void Spend(PropId prop) => UserAssetHub.SpendProp(prop, 1, eTrackType.LEVEL_USE);

    public void NotifyItemChange() => EventManager.Instance.OnWordItemChange.Invoke();

    // --- From which level on. The way through the campaign counts, also in a daily level.

    // Not NextLevel: after the last level that is a replay.
    public int GetCurrentLevel() => UserAssetHub.LevelAsset.Level + 1;
    public bool IsConnectUnlocked() => GetCurrentLevel() >= WordGameDefine.PropConnetctUnlockLevel;
    public bool IsHintUnlocked() => GetCurrentLevel() >= WordGameDefine.PropHintUnlockLevel;
    public bool IsPassUnlocked() => GetCurrentLevel() >= WordGameDefine.PropPassUnlockLevel;

    // --- Gold and lives

    public int GetGold() => GoldMgr.Instance.Gold;
    public int GetLifeCount() => LifeMgr.Instance.Lives;
    public void UseLife() => LifeMgr.Instance.ConsumeLife();

    // --- Wins. From the last submit on nothing is lost of one: its gold waits for the player, and its return for the lobby.

    public void KeepWin(LevelCompleteData win) => Change(data =>
    {
        data.winGold += win.gold;
        data.wins.Add(win);
    });

    /// <summary>The player takes the gold of the latest win.</summary>
    /// <param name="gold">more than was kept when an advert multiplies it</param>
    public void CollectWinGold(int gold)
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        if (GetPlayerData() is { wins: [.., var win] } data)
        {
            data.winGold -= win.gold;
            win.gold = gold;
        }
        PayWinGold(gold);
    }

    /// <summary>Hands over the wins of which the lobby has not heard, and pays what the player has left lying.</summary>
    public List<LevelCompleteData> TakeWins()
    {
        using var piece = PlayerPrefsUtils.InOnePiece();
        var data = GetPlayerData();
        var (gold, wins) = (data.winGold, data.wins);
        if (gold == 0 && wins.Count == 0) return [];
        (data.winGold, data.wins) = (0, []);
        if (gold > 0) PayWinGold(gold);
        else wordPlayerData.Save();
        return wins;
    }

    void PayWinGold(int gold)
    {
        UserAssetHub.GainGold(gold, eTrackType.PASS_Level_ADD);
        wordPlayerData.Save();
    }

    // --- The record

    public PlayerData GetPlayerData() => wordPlayerData.Value;
    public int GetStreakCount() => GetPlayerData().streaking2;

    void Change(Action<PlayerData> change)
    {
        change(GetPlayerData());
        wordPlayerData.Save();
    }
}
