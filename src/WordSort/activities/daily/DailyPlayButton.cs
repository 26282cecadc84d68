using Engine;

namespace WordSort;

/// <summary>What can be done with the chosen day.</summary>
public enum DayState { Play, PlayForAdvert, Continue, Won, WonToday, ToCome, Over }

/// <summary>The one way into a daily level. Grey, it says why there is none.</summary>
public sealed class DailyPlayButton : Component
{
    const float Gap = 20, Side = 36;

    public DButton playBtn = null!;
    public Image adIcon = null!;
    public UIText playText = null!;

    /// <summary>Solved groups of a level that waits to be finished.</summary>
    public UIText progress = null!;

    /// <summary>The time to the next day.</summary>
    public SceneObject countdown = null!;
    public ActivityCommonTimer nextDayTimer = null!;

    /// <summary>Behind the first level of all.</summary>
    public SceneObject glow = null!;

    public DayState State { get; private set; }

    /// <summary>The player comes back from the shop, perhaps without adverts.</summary>
    protected override void Activated()
    {
        base.Activated();
        if (!adIcon.Owner.ActiveSelf || !UserAssetHub.PropAsset.HasRemoveAds) return;
        adIcon.Owner.ActiveSelf = false;
        Arrange();
    }

    /// <param name="nextDay">called when the countdown is over</param>
    public void StartNextDayTimer(Action nextDay) => nextDayTimer.SetTime(TimeHelper.GetNextDayStartMs(), nextDay);

    /// <param name="level">the one that waits to be finished, of whatever day</param>
    public void Show(DateTime day, DateTime today, WordMatchArchiveData? level)
    {
        var kept = level is { finishEntries.Count: > 0 } && level.IsOfDay(day) ? level : null;
        State = StateOf(day, today, kept != null);
        playBtn.Interactable = State is DayState.Play or DayState.PlayForAdvert or DayState.Continue;
        countdown.ActiveSelf = State == DayState.WonToday;
        // Its clock rests while it is hidden.
        if (countdown.ActiveSelf) nextDayTimer.timeAnim!.SetMillionSeconds(ActivityHelper.Left(TimeHelper.GetNextDayStartMs()));
        playText.Owner.ActiveSelf = !countdown.ActiveSelf;
        playText.Size = State switch { DayState.Continue => 62, DayState.ToCome or DayState.Won or DayState.Over => 54, _ => 72 };
        playText.Content = State switch
        {
            DayState.Continue => LangMgr.Instance.GetUIText("game_btn_continue"),
            DayState.Won => LangMgr.Instance.GetUIText("daily_solved"),
            DayState.Over => LangMgr.Instance.GetUIText(ActivityHelper.Finished),
            DayState.ToCome => LangMgr.Instance.GetUIText("daily_opens", TimeHelper.FormatDay(day)),
            _ => LangMgr.Instance.GetUIText("Home_Btn_Play"),
        };
        adIcon.Owner.ActiveSelf = State == DayState.PlayForAdvert && !UserAssetHub.PropAsset.HasRemoveAds;
        progress.Owner.ActiveSelf = State == DayState.Continue;
        if (kept != null) progress.Content = $"{kept.finishEntries.Count}/{kept.finishEntries.Count + (kept.boardSlots.Count + kept.dropQueueCfgIndices.Count) / 4}";
        glow.ActiveSelf = State == DayState.Play && UserAssetHub.DailyLevelAsset.Level == 0;
        Arrange();
    }

    static DayState StateOf(DateTime day, DateTime today, bool kept)
    {
        if (UserAssetHub.DailyLevelAsset.IsDayWon(day)) return day == today ? DayState.WonToday : DayState.Won;
        if (day > today) return DayState.ToCome;
        if (kept) return DayState.Continue;
        if (day == today || DailyChallengeMgr.Instance.IsDayBegun(day)) return DayState.Play;
        return (day.Year, day.Month) == (today.Year, today.Month) ? DayState.PlayForAdvert : DayState.Over;
    }

    /// <summary>What is on the button stands in its middle, together.</summary>
    void Arrange()
    {
        var before = adIcon.Owner.ActiveSelf ? adIcon.Box.Width * adIcon.Box.Scale.X + Gap : 0;
        var after = progress.Owner.ActiveSelf ? progress.PreferredSize(0) + Gap : 0;
        var text = Math.Min(playText.PreferredSize(0) + 8, Box.Width - 2 * Side - before - after);
        playText.Box.Width = text;
        var (left, side) = (-(before + text + after) / 2, LangMgr.Instance.IsArabic() ? -1 : 1);
        Move(adIcon.Box, left + (before - Gap) / 2);
        Move(playText.Box, left + before + text / 2);
        Move(progress.Box, left + before + text + (after + Gap) / 2);

        void Move(Box box, float x) => box.AnchoredPosition = box.AnchoredPosition with { X = x * side };
    }
}
