using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// Gold that bursts out of a place, lies piled up for a moment and pours into a counter, coin by coin. Its coins come from the template
/// "Prefabs/Effects/CoinStack", which any window may hold: they fly from everywhere to everywhere on the screen.
/// </summary>
public sealed class CoinStackEffect : DotweenEffectBase
{
    Vector3 _endPos;
    int _goldCount;
    bool counts;

    /// <summary>Called with the number of each coin that arrives, from 0 on.</summary>
    public Action<int>? onCoinComplete;

    public CoinStackEffect(SceneObject coinStack) : base(coinStack) { }

    /// <param name="endPos">in the world</param>
    /// <param name="counts">
    /// The player owns the gold already: the home page's counter leaves it out until it arrives, and bounces with each coin. However the
    /// flight ends, the counter then stands at the balance.
    /// </param>
    public void SetTarget(Vector3 endPos, int goldCount, bool counts = false) => (_endPos, _goldCount, this.counts) = (endPos, goldCount, counts);

    /// <summary>The coins pile up where the stack stands. Without gold it completes at once.</summary>
    public override void Play() { }

    /// <summary>The coins leave a place and pile up at another one, both in the world.</summary>
    /// <param name="delay">in seconds; the gold is left out from now on</param>
    public void PlayEffect(Vector3 start, Vector3 stack, float delay = 0) { }

    protected override void Cleanup() { }
}
