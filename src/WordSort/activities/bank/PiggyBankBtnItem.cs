using Engine;

namespace WordSort;

/// <summary>
/// What the bank's button has beyond others: a ring that shows how full it is, with a mark where it can be bought, a bubble with its coins, and
/// the coins of a win that fall in.
/// </summary>
public sealed class PiggyBankBtnItem : Component
{
    /// <summary>The ring is open below: shares of a turn, and degrees.</summary>
    const float RingBegin = 0.144f, RingLength = 0.711f, RingAngle = 256;

    /// <summary>When the first coin falls in, and how long the number climbs; in seconds.</summary>
    const float FirstCoin = 0.5f, ClimbTime = 0.9f, Settled = 0.5f;

    bool isFeeding;

    public Image icon = null!, ring = null!;

    /// <summary>Turns around the middle of the ring.</summary>
    public Box mark = null!;
    public UIText txtGoldNum = null!, txtFlyNum = null!;
    public SceneObject goldTip = null!, sparkles = null!;
    public Animator feeding = null!;

    public void Show(PiggyBank bank)
    {
        mark.Rotation = new(0, 0, -RingAngle * ((float)bank.Least / bank.Most - 0.5f));
        if (!isFeeding) ShowPiggyGold(bank.Gold, bank.Most);
    }

    void ShowPiggyGold(int gold, int most)
    {
        var isFull = gold >= most;
        ring.FillAmount = gold == 0 ? 0 : RingBegin + RingLength * gold / most;
        icon.Sprite = Sprite(isFull ? "parts-offers/icon-piggy-full" : gold == 0 ? "parts-offers/icon-piggy-empty" : "parts/icon-piggy");
        Get<HomeBtnItem>()!.SetLabelGold(isFull);
        txtGoldNum.Content = $"{gold}";
        (goldTip.ActiveSelf, sparkles.ActiveSelf) = (!isFull, isFull);
    }

    static Sprite? Sprite(string name) => World.Current.Assets.Sprite(name);

    /// <summary>The coins of a win fly in, the pig rattles, and its number climbs.</summary>
    public Tween Feed(int from, PiggyBank bank)
    {
        var (to, most) = (bank.Gold, bank.Most);
        isFeeding = true;
        ShowPiggyGold(from, most);
        txtFlyNum.Content = $"+{to - from}";
        return new Sequence().TieTo(this)
            .InsertCallback(0, () =>
            {
                feeding.Play("GetCoinAni2");
                SoundManager.Instance.PlayTempSound(SoundDefine.game_event_piggybank1);
            })
            .Insert(FirstCoin, TweenTargets.To(() => from, gold => ShowPiggyGold((int)gold, most), to, ClimbTime))
            .InsertCallback(FirstCoin + ClimbTime, () =>
            {
                isFeeding = false;
                feeding.Play("GetCoinAni");
            })
            .AppendInterval(Settled);
    }

    /// <summary>The player has left before the end.</summary>
    protected override void Deactivated()
    {
        isFeeding = false;
        base.Deactivated();
    }
}
