using Engine;

namespace WordSort;

/// <summary>
/// What won days bring: a window shows it, then the piece flies to its place, the clay breaks, and the day pays its gold. Everything can be
/// pressed meanwhile, and any press ends the show.
/// </summary>
public sealed partial class DailyChallengeUI
{
    /// <summary>The day pays its gold when the new piece has been seen; seconds after that has left the reward.</summary>
    const float GoldAfterPiece = 1.3f, GoldAfterPicture = 2.9f;

    /// <summary>So far from the middle its coins are still whole on the screen.</summary>
    const float GoldReach = 330;

    /// <summary>Pieces that the player owns and has not seen yet.</summary>
    readonly List<int> unseen = [];

    /// <summary>Days won whose pieces are still to be seen.</summary>
    int DaysUnseen => unseen.Count + Challenge.WaitingBoxes;

    JigsawReveal? reveal;
    CoinStackEffect? coins;

    /// <summary>Meant for the reward's window; it would end the show at its beginning.</summary>
    SecondClick secondClick;

    /// <summary>Stars become pieces and past gifts are handed over whenever the player looks in.</summary>
    void GiveWhatWaits(int levelGold = 0)
    {
        if (MainNavBar.Instance?.CheckPage(MainNav.DailyChallenge) != true || !Owner.Active) return;
        if (Challenge.WaitingBoxes > 0)
        {
            var before = Pieces().ToList();
            var reward = Challenge.TakeStarRewards();
            // The gold of the level arrives with that of its day.
            List<PropParam> arriving = levelGold > 0 ? [.. reward, new(PropId.GOLD, levelGold)] : reward;
            var held = TempPropHelp.Instance.AddTempProps(arriving);
            unseen.AddRange(Pieces().Except(before));
            GetPropUI.Open(new() { propData = reward, tempId = held, release = plates => Reveal(plates, arriving, held), action = ShowUnseen });
        }
        if (Days.ClaimPastGifts() is { Count: > 0 } gifts) GetPropUI.Open(new() { propData = gifts, autoAddTemp = true, isGift = true });
    }

    static IEnumerable<int> Pieces() => Enumerable.Range(0, DailyChallengeDefine.MaxJigsawCount).Where(Days.HasJigsawPiece);

    // --- The show

    void Reveal(IReadOnlyList<GetPropRewardItem> plates, List<PropParam> reward, int held)
    {
        if (!Owner.Active) return;
        EndShow();
        var plate = plates.FirstOrDefault(each => each.Prop.PropId == PropId.Jigsaw);
        var gold = reward.Where(each => each.PropId == PropId.GOLD).Sum(each => each.CountOrDuration);
        // From now on the coins leave it out.
        TempPropHelp.Instance.RemoveTempProps(held);
        var from = (plate ?? plates[0]).Box.WorldPosition;
        if (plate != null) plate.Owner.ActiveSelf = false;

        secondClick.Expect();
        reveal ??= new(revealPlace, jigsaw);
        reveal.SetWay(unseen, from, albumBtn.Box.WorldPosition);
        var day = calendar.PlaceOf(calendar.currentDisplayDate);
        // The pile is wider than a Monday's distance from the edge.
        day.X = Math.Clamp(day.X, -GoldReach, GoldReach);
        coins ??= CoinStackEffect.Create(Owner.Find("Panel")!, day);
        coins.SetTarget(homeTop.GetGoldPos(), gold, counts: true);
        coins.PlayEffect(day, day, unseen.Count == 0 ? 0 : reveal.CompletesPicture ? GoldAfterPicture : GoldAfterPiece);
        reveal.onBroken = schedule.Grow;
        reveal.onHung = () => new Sequence().TieTo(albumBtn).Append(albumBtn.Box.ScaleTo(1.25f, 0.1f)).Append(albumBtn.Box.ScaleTo(1, 0.2f));
        unseen.Clear();
        reveal.Play();
    }

    /// <summary>The window is gone. If it could not tell where it stood, nothing flies.</summary>
    void ShowUnseen()
    {
        if (unseen.Count == 0) return;
        unseen.Clear();
        if (Owner.Active) ShowAll(calendar.currentDisplayDate);
    }

    protected override void Frame()
    {
        base.Frame();
        if (World.Current.Touch.PressedNow && !secondClick.IsIt) EndShow();
    }

    void EndShow()
    {
        var was = reveal is { isPlaying: true } || schedule.IsGrowing;
        reveal?.Stop();
        coins?.Stop();
        if (was) schedule.Refresh(DaysUnseen);
    }

    // --- Gifts for many days

    void OnMonthlyBoxClick()
    {
        if (Days.CanClaimMonthlyGift)
        {
            var last = Days.MonthWinCount >= Days.MaxMonthlyGiftWinCount;
            var gifts = Days.ClaimMonthlyGifts();
            schedule.Refresh(DaysUnseen);
            GetPropUI.Open(new()
            {
                propData = gifts, autoAddTemp = true, isGift = true, mainTitleKey = last ? "daily_complete" : "Success_Title",
                subTitle = last ? LangMgr.Instance.GetUIText("daily_complete_text", today.ToString("MMMM", LangMgr.Instance.Culture)) : "",
            });
        }
        else if (Days.HasPendingMonthlyGift) PreviewHolder.Instance?.ShowRewardTip(schedule.box.WorldPosition, Days.NextMonthlyGiftGoods);
    }
}
