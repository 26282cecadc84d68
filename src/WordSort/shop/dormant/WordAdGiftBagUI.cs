/*
 * Runs endless animations over a gift bag whose button merely closes the window. Display writes
 * the price, stops what ran before and starts a rotation, a glow and one looping sequence for each
 * star and spark. All of these tweens are kept in one list, which Stop kills and empties;
 * ClearInfo calls it, too. A further looping tween has to join that list, or Stop will not end it.
 */
using Engine;

namespace WordSort;

/// <summary>Shows a bag of gifts and its price. It sells nothing: its button closes it.</summary>
public sealed class WordAdGiftBagUI : PopupUIBase
{
    const int Product = 101;
    const float Turn = 3.5f, Pulse = 2, breathDuration = 1, minAlpha = 0.3f, maxAlpha = 1, minScale = 0.2f, maxScale = 1;
    const float effYuanBreathDuration = 2, effYuanMaxAlphaMin = 0.1f, effYuanMaxAlphaMax = 0.5f, effYuanMinScale = 0.1f, effYuanMaxScale = 0.6f;

    static readonly Color yellowColor = Color.Parse("#ffeb04");

    readonly List<Tween> running = [];

    /// <summary>The one turns, the other glows.</summary>
    public Image eff = null!, eff2 = null!;
    public UIText price = null!;
    public Button buyBtn = null!;

    /// <summary>They twinkle anywhere on the object that holds them.</summary>
    public Image[] str = [];

    /// <summary>Round ones, yellow or white each time.</summary>
    public Image[] effyuan = [];

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(buyBtn, CloseSelf);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // The price is kept in hundredths: 499 shows as $4.99 and 500 as $5. Without a configured
        // product the label is the text for going on.
        price.Content = WordsConfigMgr.GetRechargeConfig(Product) is { } product ? $"${product.price / 100m}" : LangMgr.Instance.GetUIText("game_btn_continue");
        // Display may run again on the same window; without this a second set of tweens would work
        // on the same images.
        Stop();
        // A full linear turn ends where it began, so the loop shows no jerk.
        running.Add(eff.Box.RotateBy(new(0, 0, -360), Turn).Ease(Ease.Linear).Loop(-1));
        running.Add(eff2.FadeTo(minAlpha, Pulse).Ease(Ease.InOutSine).Loop(-1, LoopKind.BackAndForth));
        foreach (var star in str) Twinkle(star);
        foreach (var spark in effyuan) Glimmer(spark);
    }

    void Glimmer(Image spark)
    {
        // Half the parent's size, because positions are drawn around 0: a parent 200 wide gives x
        // from -100 to 100. The image must have a parent.
        var (dice, half) = (World.Current.Dice, spark.Owner.Parent!.Box.Size / 2);
        // Drawn once per call, so a spark keeps its peak alpha and size through its rounds; place
        // and colour change with each.
        var (alpha, scale) = (dice.Range(effYuanMaxAlphaMin, effYuanMaxAlphaMax), dice.Range(effYuanMinScale, effYuanMaxScale));
        (spark.Box.Scale, spark.Alpha) = (new(effYuanMinScale), 0);
        running.Add(new Sequence()
            .AppendCallback(() =>
            {
                // The move comes at the start of a round, while the spark is fully transparent, so
                // the jump is not seen. The new colour must carry alpha 0 for the same reason.
                spark.Box.AnchoredPosition = new(dice.Range(-half.X, half.X), dice.Range(-half.Y, half.Y));
                spark.Color = (dice.Range(0, 2) == 0 ? yellowColor : Color.White).WithAlpha(0);
            })
            .Append(spark.Box.ScaleTo(scale, effYuanBreathDuration / 2)).Join(spark.FadeTo(alpha, effYuanBreathDuration / 2))
            .Append(spark.Box.ScaleTo(effYuanMinScale, effYuanBreathDuration / 2)).Join(spark.FadeTo(0, effYuanBreathDuration / 2))
            .Delay(dice.Range(0, effYuanBreathDuration * 0.3f)).Loop(-1).TieTo(Owner));
    }

    void Twinkle(Image star)
    {
        var (dice, half) = (World.Current.Dice, star.Owner.Parent!.Box.Size / 2);
        star.Box.Scale = default;
        // A round takes 1.5 seconds: half a second to grow, half at full size, half to shrink. The
        // random delay keeps the stars out of step.
        running.Add(new Sequence()
            .AppendCallback(() => star.Box.AnchoredPosition = new(dice.Range(-half.X, half.X), dice.Range(-half.Y, half.Y)))
            .Append(star.Box.ScaleTo(maxScale, breathDuration / 2)).Join(star.FadeTo(maxAlpha, breathDuration / 2))
            .AppendInterval(0.5f)
            .Append(star.Box.ScaleTo(minScale, breathDuration / 2)).Join(star.FadeTo(minAlpha, breathDuration / 2))
            .Delay(dice.Range(0, breathDuration * 1.5f)).Loop(-1).TieTo(Owner));
    }

    protected override void ClearInfo()
    {
        base.ClearInfo();
        Stop();
    }

    void Stop()
    {
        foreach (var tween in running) tween.Kill();
        running.Clear();
        // A killed glow stops at whatever alpha it had; the next one should start from full.
        eff2.Alpha = 1;
    }
}
