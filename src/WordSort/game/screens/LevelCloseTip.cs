using Engine;

namespace WordSort;

/// <summary>The way out of a level. Before the player takes it, it shows once what would break: the win streak, the place in the design contest.</summary>
public sealed class LevelCloseTip : Component
{
    /// <summary>It would leave with the warning unread.</summary>
    SecondClick secondClick;

    public SceneObject winHundredObj = null!, designerObj = null!;
    public UIText winHundredText = null!, designerText = null!;
    public TextLocalize tip1 = null!;

    /// <summary>The player has seen it.</summary>
    public bool WinStageTiped { get; private set; }

    public void ResetNowTip()
    {
        WinStageTiped = false;
        Owner.ActiveSelf = false;
    }

    /// <summary>Gives the level up, or shows first what that would cost, in place of the window's content.</summary>
    /// <returns>whether the player has left</returns>
    public bool LeaveOrWarn(SceneObject content)
    {
        if (!CheckTipEnd())
        {
            ShowWinStage();
            content.ActiveSelf = false;
            secondClick.Expect();
            return false;
        }
        if (secondClick.IsIt) return false;
        BillingMgr.Instance.HideBanner();
        ModuleCenter.GetWordGameModule()?.GetGame<WordMatchGame>(WordGameType.WordMatch)?.GiveUp();
        return true;
    }

    /// <summary>Nothing is left to warn of.</summary>
    public bool CheckTipEnd() => WinStageTiped || !HasProgressToLose();

    static bool HasProgressToLose() => StreakMultiplier() > 0 || ActivityUtils.GetDesignerProgress(out _, out _);

    public void ShowWinStage()
    {
        (int, int)? contest = ActivityUtils.GetDesignerProgress(out var current, out var total) ? (current + 1, total) : null;
        Show(StreakMultiplier(), contest);
    }

    /// <param name="multiplier">0 without a streak</param>
    /// <param name="contest">the level of the contest, and how many it has</param>
    public void Show(float multiplier, (int Level, int Count)? contest)
    {
        (Owner.ActiveSelf, WinStageTiped) = (true, true);
        winHundredObj.ActiveSelf = multiplier > 0;
        winHundredText.Content = LangMgr.Instance.GetMultiplier(multiplier);
        designerObj.ActiveSelf = contest != null;
        designerText.Content = $"{contest?.Level}/{contest?.Count}";
        SoundManager.Instance.PlayTempSound(SoundDefine.plate_break);
        tip1.SetTextKey((multiplier > 0, contest != null) switch
        {
            (true, true) => "falltip_winstreak_and_designer",
            (true, false) => "failtip_winstreak",
            _ => "falltip_designer",
        });
    }

    /// <summary>0 without a streak, and in a daily level, which doesn't break it.</summary>
    static float StreakMultiplier()
    {
        if (ModuleCenter.GetWordGameModule()?.GetCurrentLevelType() == WordLevelType.Daily) return 0;
        var (streak, wins) = (ConfigHub.GetWiningStreakConfigLoader(), UserAssetHub.LevelAsset.WeekWinCount);
        return wins > 0 && streak.IsOpen() ? streak.GetStreakMultiplier(wins) : 0;
    }
}
