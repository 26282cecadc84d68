using Engine;

namespace WordSort;

/// <summary>Shows gold that is the player's already, and lets it fly to the counter when he goes on.</summary>
public abstract class CoinRewardUI : PopupUIBase
{
    CoinStackEffect? coinStackEffect;
    int tempId;
    Action? next;

    public DButton btnClose = null!;
    public SceneObject coinStack = null!;

    /// <summary>The player has gone on: nothing more can be pressed.</summary>
    protected bool IsFlying { get; private set; }

    protected override void InitComponents()
    {
        base.InitComponents();
        m_close = btnClose;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        // The player leaves the page: the counter stands at the balance.
        this.Listen(EventManager.Instance.onCoinEffectInterrupt, () =>
        {
            if (IsFlying) coinStackEffect?.Stop();
        });
    }

    /// <param name="held">under which the opener keeps the gold out of the counter until it flies</param>
    /// <param name="then">when it has arrived</param>
    protected void Begin(int held, Action? then) => (IsFlying, tempId, next) = (false, held, then);

    protected void Fly(int gold, params ReadOnlySpan<SceneObject> hidden)
    {
        IsFlying = true;
        TempPropHelp.Instance.RemoveTempProps(tempId);
        var counter = HomeMgr.Instance.GetHomePropPos((long)PropId.GOLD);
        // During a level there is no counter to fly to.
        if (counter == default || SceneLoadManager.Instance.IsInside())
        {
            Finish();
            return;
        }
        UIMaskManager.Instance?.SetMaskLucency();
        foreach (var part in hidden) part.ActiveSelf = false;
        coinStackEffect = new(coinStack) { onComplete = Finish };
        coinStackEffect.SetTarget(counter, gold, counts: true);
        coinStackEffect.Play();
    }

    void Finish()
    {
        DestroySelf();
        next?.Invoke();
    }

    protected override void Destroyed()
    {
        coinStackEffect?.Stop();
        TempPropHelp.Instance.RemoveTempProps(tempId);
        base.Destroyed();
    }
}
