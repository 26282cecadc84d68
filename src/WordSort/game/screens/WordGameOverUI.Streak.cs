/*
 * RefreshStreak works out the gear before and after this win and puts the marker on the earlier
 * one. The animation events then call PlayStreakSlider, which moves or pulses the marker, and
 * PlayStreakFly, which sends the multiplier to the gold and counts it up. While a streak is open,
 * the end of that flight is what enables the claim, unless EndEntrance has done so first. The
 * amounts here are only shown: Pay is given curentGold.
 */
using Engine;

namespace WordSort;

// The week's wins in a row multiply the gold: a marker stands on the gear that they have reached.
public sealed partial class WordGameOverUI
{
    static readonly Color reachedInk = Color.Parse("#ffe2a0");

    /// <summary>The gears reached with this win, and before it; 0 = none.</summary>
    int curState, lastState;

    /// <summary>What the reached gear multiplies by.</summary>
    float winStreakRatio;

    /// <summary>The gold of the level alone.</summary>
    int levelGold;
    /// <summary>
    /// False on daily levels too; both streak animations then do nothing, and ListGroups enables
    /// the claim.
    /// </summary>
    bool streakOpen;

    public SceneObject streaking = null!, winstreakSlider = null!, flyObj = null!, effectRewards = null!, dou = null!, adDou = null!;

    /// <summary>One for each gear, called "1" and so on, with the texts "Multiplier" and "Wins".</summary>
    public SceneObject gears = null!;
    public UIText sliderText = null!, sliderWins = null!, douText = null!, adDouText = null!, winCountText = null!, flyTxt = null!;
    public Button winStreakTip = null!;
    public ActivityCommonTimer m_commonTimer = null!;
    public Sprite gearReached = null!;

    /// <summary>
    /// Needs isFree from ShowOffer, since the last call here already writes the gold. The gear
    /// fields are reset first, so a closed streak leaves gear 0 and a multiplier of 1.
    /// </summary>
    void RefreshStreak()
    {
        var wins = UserAssetHub.LevelAsset.WeekWinCount;
        var loader = ConfigHub.GetWiningStreakConfigLoader();
        streakOpen = loader.IsOpen() && !gameData.IsDaily;
        (curState, lastState, winStreakRatio, levelGold) = (0, 0, 1, game.GetWinGold());
        if (streakOpen) ShowGears(loader.GetConfig()!.winGear, wins);
        streaking.ActiveSelf = streakOpen;
        winstreakSlider.ActiveSelf = curState > 0;
        SetMultiplierValue(1);
    }

    /// <summary>
    /// The win count already includes this win. With gears 1 and 2 needing 3 and 5 wins, 5 wins
    /// give before = 4, lastState = 1 and curState = 2.
    /// </summary>
    void ShowGears(float[][] table, int wins)
    {
        m_commonTimer.SetTime(TimeHelper.GetNextWeekStartMs(), null);
        var before = Math.Max(wins - 1, 0);
        winCountText.Content = $"{before}";
        foreach (var row in table)
        {
            // A row that hasn't exactly three values, or has no card, is skipped, so Gear finds a
            // card for whatever gear is chosen below.
            if (row is not [var gear, var needed, var multiplier] || gears.Find($"{gear}") is not { } card) continue;
            card.Find<UIText>("Multiplier")!.Content = LangMgr.Instance.GetMultiplier(multiplier);
            card.Find<TextLocalize>("Wins")!.SetArgs(needed);
            // Comparing gears keeps the highest one reached, whatever the order of the rows.
            if (needed <= wins && gear > curState) (curState, winStreakRatio) = ((int)gear, multiplier);
            if (needed <= before && gear > lastState) lastState = (int)gear;
            if (needed > wins) continue;
            card.Get<Image>()!.Sprite = gearReached;
            card.Find<UIText>("Multiplier")!.Color = reachedInk;
        }
        // The marker starts on the old gear so that it can move later; with none before, it stands
        // on the new one at once.
        if (curState > 0) StandOn(lastState > 0 ? lastState : curState);
    }

    /// <summary>
    /// Only the position follows the argument; the texts are those of the new gear from the start.
    /// </summary>
    void StandOn(int gear)
    {
        winstreakSlider.Box.LocalPosition = Gear(gear).Box.LocalPosition;
        sliderText.Content = Gear(curState).Find<UIText>("Multiplier")!.Content;
        sliderWins.Content = Gear(curState).Find<UIText>("Wins")!.Content;
    }

    SceneObject Gear(int gear) => gears.Find($"{gear}")!;

    // --- What the animations call

    void PlayStreakSlider()
    {
        if (!streakOpen) return;
        winCountText.Content = $"{UserAssetHub.LevelAsset.WeekWinCount}";
        winCountText.Box.PunchScale(new(0.4f), 0.4f, vibrato: 2);
        var marker = winstreakSlider.Box;
        // Without two different gears there is no way to go, so the marker pulses in place.
        if (curState > 0 && lastState > 0 && curState != lastState)
            marker.MoveLocal(0, Gear(curState).Box.LocalPosition.X, 0.3f).Delay(0.0835f);
        else new Sequence().Append(marker.ScaleTo(0.9f, 0.1f)).Append(marker.ScaleTo(1.155f, 0.1f)).Append(marker.ScaleTo(1, 0.2f));
    }

    /// <summary>The multiplier flies to the gold, which grows by it. The sounds of both go by the beat of the fanfare.</summary>
    void PlayStreakFly()
    {
        const float flight = 0.4f, count = 0.27f;
        // EndEntrance may have enabled the claim earlier, so the gold can be paid by now.
        if (!streakOpen || paid) return;
        // With no gear reached nothing flies, and no flight would end to enable the claim.
        if (curState <= 0)
        {
            EnableClaim();
            return;
        }
        flyObj.Box.WorldPosition = Gear(curState).Box.WorldPosition;
        flyObj.ActiveSelf = true;
        flyTxt.Content = LangMgr.Instance.GetMultiplier(winStreakRatio);
        SoundManager.Instance.PlayTempSound(SoundDefine.winstreak_bonusmove1);
        new Sequence().TieTo(Owner)
            .Append(flyObj.Box.MoveWorld(ordinaryBtn.Box.WorldPosition, flight).Ease(Ease.InOutQuad))
            .InsertCallback(flight, () =>
            {
                effectRewards.Box.WorldPosition = ordinaryBtn.Box.WorldPosition;
                (flyObj.ActiveSelf, effectRewards.ActiveSelf) = (false, true);
                SoundManager.Instance.PlayTempSound(SoundDefine.winstreak_gold_increase);
                Appear(dou);
            })
            .Insert(flight, TweenTargets.To(() => 1, SetMultiplierValue, winStreakRatio, count).Ease(Ease.Linear))
            .Insert(flight, getNumber.Box.ScaleTo(1.1f, count))
            .OnComplete(EnableClaim);
    }

    static void Appear(SceneObject part, float from = 0.3f)
    {
        part.ActiveSelf = true;
        part.Box.Scale = new(from);
        part.Box.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
    }

    /// <summary>
    /// Rounding to tenths makes the count go in steps; the gold is rounded up, so 1.5 times 25
    /// shows 38. With isFree the advert's amount is shown instead.
    /// </summary>
    void SetMultiplierValue(float multiplier)
    {
        multiplier = MathF.Round(multiplier, 1);
        douText.Content = adDouText.Content = LangMgr.Instance.GetMultiplier(multiplier);
        var gold = (int)MathF.Ceiling(multiplier * levelGold);
        getNumber.Content = $"{(isFree ? WordMatchGame.ForAdvert(gold) : gold)}";
    }

    void OnWinStreakTipClick() => UIManager.Instance.ShowUIForms(UIDataDefine.WinStreakmultiplierUI);
}
