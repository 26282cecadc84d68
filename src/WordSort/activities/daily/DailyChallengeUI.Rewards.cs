using System.Numerics;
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

    /// <summary>Pieces that the player owns and has not seen yet.</summary>
    readonly List<int> unseen = [];

    /// <summary>Days won whose pieces are still to be seen.</summary>
    int DaysUnseen => unseen.Count + Challenge.WaitingBoxes;

    JigsawReveal? reveal;
    CoinStackEffect? coins;
    int shownSince;

    /// <summary>Stars become pieces and past gifts are handed over whenever the player looks in.</summary>
    void GiveWhatWaits()
    {
        if (MainNavBar.Instance?.CheckPage(MainNav.DailyChallenge) != true || !Owner.Active) return;
        if (Challenge.WaitingBoxes > 0)
        {
            var before = Pieces().ToList();
            var reward = Challenge.TakeStarRewards();
            var held = TempPropHelp.Instance.AddTempProps(reward);
            unseen.AddRange(Pieces().Except(before));
            ShowRewardPopup(new() { propData = reward, tempId = held, release = plates => Reveal(plates, reward, held), action = ShowUnseen });
        }
        if (Days.ClaimPastGifts() is { Count: > 0 } gifts) ShowRewardPopup(new() { propData = gifts, autoAddTemp = true, isGift = true });
    }

    static IEnumerable<int> Pieces() => Enumerable.Range(0, DailyChallengeDefine.MaxJigsawCount).Where(Days.HasJigsawPiece);

    static void ShowRewardPopup(GetPropData reward) => UIManager.Instance.ShowUIForms(UIDataDefine.GetPropUI, SValue.FromObject(reward));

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

        shownSince = World.Current.Clock.FrameCount;
        reveal ??= new(revealPlace, jigsaw);
        reveal.SetWay(unseen, from, albumBtn.Box.WorldPosition);
        var day = calendar.PlaceOf(calendar.currentDisplayDate);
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
        if (World.Current.Touch.PressedNow && World.Current.Clock.FrameCount > shownSince) EndShow();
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
            ShowRewardPopup(new()
            {
                propData = gifts, autoAddTemp = true, isGift = true, mainTitleKey = last ? "daily_complete" : "Success_Title",
                subTitle = last ? LangMgr.Instance.GetText(eTranslateType.UI, "daily_complete_text", args: today.ToString("MMMM", LangMgr.Instance.Culture)) : "",
            });
        }
        else if (Days.HasPendingMonthlyGift) PreviewHolder.Instance?.ShowRewardTip(schedule.box.WorldPosition, Days.NextMonthlyGiftGoods);
    }
}
