using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>How many days are won on the way to the next gift of the month. Its box hops when it can be opened, and stands open when all are taken.</summary>
public sealed class MonthlyGiftBar : Component
{
    const float FillTime = 0.585f;
    const string HopClip = "Gift";

    Sequence? scheduleFillTween;

    public bool IsGrowing => scheduleFillTween is { IsActive: true };

    public Button btn_schedule = null!;
    public ProgressBar scheduleValue = null!;
    public Image scheduleValue_white = null!;
    public UIText txt_scheduleProgress = null!;
    public Box box = null!;
    public Animator boxAni = null!;
    public SceneObject scheduleIconOpen = null!, effect_canGet = null!;

    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;
    static int Goal => Days.NextMonthlyGiftWinCount is > 0 and var next ? next : Days.MaxMonthlyGiftWinCount;

    /// <param name="unseen">days won whose pieces the player has not seen yet</param>
    public void Refresh(int unseen)
    {
        Stop();
        Owner.ActiveSelf = Days.HasMonthlyGifts;
        Show(Math.Max(0, Days.MonthWinCount - unseen));
        var pending = Days.HasPendingMonthlyGift;
        (box.Owner.ActiveSelf, scheduleIconOpen.ActiveSelf) = (pending, !pending);
        var waits = pending && unseen == 0 && Days.CanClaimMonthlyGift;
        if (waits == effect_canGet.ActiveSelf) return;
        effect_canGet.ActiveSelf = waits;
        if (waits) boxAni.Play(HopClip);
        else boxAni.Stop();
    }

    void Show(int won)
    {
        scheduleValue.Share = (float)won / Goal;
        // A gift that waits doesn't count on.
        txt_scheduleProgress.Content = $"{Math.Min(won, Goal)}/{Goal}";
    }

    /// <summary>The bar grows by the days that the player has just seen, and the box hops.</summary>
    public void Grow()
    {
        Stop();
        var (white, share) = (scheduleValue_white, Math.Clamp((float)Days.MonthWinCount / Goal, 0, 1));
        (white.Owner.ActiveSelf, white.Alpha) = (true, 0);
        scheduleFillTween = new Sequence().TieTo(this)
            .Insert(0.083f, TweenTargets.To(() => scheduleValue.Share, value => scheduleValue.Share = value, share, FillTime))
            .Insert(0, box.ScaleTo(1.17f, 0.2f)).Insert(0.2f, box.ScaleTo(1.14f, 0.3f)).Insert(0.73f, box.ScaleTo(1.17f, 0.18f)).Insert(0.91f, box.ScaleTo(1, 0.2f))
            .Insert(0.3f, white.FadeTo(0.6f, 0.31f)).Insert(0.75f, white.FadeTo(0, 0.29f))
            .InsertCallback(0.083f + FillTime, () => Show(Days.MonthWinCount))
            .OnComplete(() => Refresh(unseen: 0));
    }

    void Stop()
    {
        scheduleFillTween?.Kill();
        scheduleValue_white.Owner.ActiveSelf = false;
        box.Scale = Vector3.One;
    }

    protected override void Deactivated()
    {
        Stop();
        base.Deactivated();
    }
}
