using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A counter's icon gives way for a moment when something has reached it.</summary>
public sealed class CurrencyDuangEffect : DotweenEffectBase
{
    const float Step = 1 / 60f;

    readonly Box currency;
    readonly Vector3 startScale;

    public CurrencyDuangEffect(SceneObject currency) : base(currency) => (this.currency, startScale) = (currency.Box, currency.Box.Scale);

    public override void Play() => Begin().Append(currency.ScaleTo(startScale * 0.9f, Step).Ease(Ease.InBack))
        .Append(currency.ScaleTo(startScale, Step).Ease(Ease.InBack));

    protected override void Cleanup() => currency.Scale = startScale;
}
