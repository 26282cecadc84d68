using Engine;

namespace WordSort;

/// <summary>A reward on its golden plate, which flies to where it belongs on the home page: gold as coins, everything else as it is.</summary>
public sealed partial class GetPropRewardItem : RewardItemBase
{
    const float AniTime = 0.8f, LandingScale = 0.3f, GoldScale = 1.22f;
    const int GoldPile = 2;

    PropParam prop;

    public PropParam Prop => prop;

    public override void ShowReward(PropParam prop)
    {
        this.prop = prop;
        base.ShowReward(prop);
        if (isGold) icon.Box.Scale = new(GoldScale);
    }

    bool isGold => PropAssetHelper.IsGold(prop.PropId);

    protected override Sprite? IconOf(long id) => GoodsInfoHelper.IsGold(id) ? GoodsInfoHelper.GetPileIcon(id, GoldPile) : base.IconOf(id);

    /// <summary>Flies off, and counts only where it lands. Hiding or destroying its window ends that, too.</summary>
    /// <param name="delay">in seconds; gold doesn't wait</param>
    /// <param name="tempId">under which it is left out of the counters until then</param>
    public void PlayAnimation(float delay, int tempId, Action landed)
    {
        // It may still be appearing.
        World.Current.Tweens.Kill(Owner, complete: true);
        var target = HomeMgr.Instance.GetHomePropPos((long)prop.PropId);
        if (isGold)
        {
            Leave();
            // Its coins come out while it shrinks.
            Box.ScaleTo(0, 0.15f).OnComplete(() => Owner.ActiveSelf = false);
            var coins = CoinStackEffect.Create(Owner.Parent!, Box.WorldPosition);
            coins.SetTarget(target, prop.CountOrDuration, counts: true);
            coins.onComplete = landed;
            coins.Play();
            // From now on the coins leave it out.
            TempPropHelp.Instance.RemoveTempProp(tempId, prop);
            return;
        }
        new Sequence().TieTo(Owner).Delay(delay).OnStart(Leave)
            .Join(Box.MoveWorld(target, AniTime).Ease(Ease.InBack)).Join(Box.ScaleTo(LandingScale, AniTime).Ease(Ease.InBack))
            .OnComplete(() =>
            {
                Owner.ActiveSelf = false;
                TempPropHelp.Instance.RemoveTempProp(tempId, prop);
                if (prop.PropId == PropId.LIFE)
                {
                    HomeMgr.Instance.GetLifeEffect()?.Play();
                    SoundManager.Instance.PlayTempSound(SoundDefine.collectIconFlyEnd);
                }
                else
                {
                    SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
                    HomeUI.Instance?.homeLevel.PlayBtnAnim();
                }
                landed();
            });
    }

    static void Leave() => SoundManager.Instance.PlayTempSound(SoundDefine.lobbyGetReward1);
}
