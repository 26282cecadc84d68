using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>
/// Gold that bursts out of a place, lies piled up for a moment and pours into a counter, coin by coin. Any window may hold its coins, the
/// template "Prefabs/GetReward/UI/CoinStack": they fly from everywhere to everywhere on the screen.
/// </summary>
public sealed class CoinStackEffect : DotweenEffectBase
{
    const string Coins = "Prefabs/GetReward/UI/CoinStack";
    const float Leap = 0.6f, Afterglow = 0.45f, ShadowAlpha = 0.2f;
    static readonly Vector3 startScale = new(0.5f);

    /// <summary>Of the far coins, those in the middle and the front one.</summary>
    static readonly float[] scales = [0.7f, 1, 1.3f];

    /// <summary>Over the place, back, and to rest.</summary>
    static readonly Curve curve = Curve.Through((0, 0), (0.2f, 1.5f), (0.42f, 0.95f), (0.78f, 1.2f), (1, 1));

    readonly SceneObject coinStack;
    readonly CoinItem[] coinItems;
    readonly UIText _numText;
    readonly UITweenTool? countAnim;

    Vector3 _endPos;
    int _goldCount;
    bool counts;

    /// <summary>Gold that the home page's counter still leaves out.</summary>
    int held;

    /// <summary>Called with the number of each coin that arrives, from 0 on.</summary>
    public Action<int>? onCoinComplete;

    public CoinStackEffect(SceneObject coinStack) : base(coinStack)
    {
        this.coinStack = coinStack;
        coinItems = [.. coinStack.Find("coins")!.Children.Select(coin => new CoinItem(coin))];
        _numText = coinItems[^1].Transform.Owner.Find<UIText>("text/Text")!;
        countAnim = _numText.Get<UITweenTool>();
    }

    /// <summary>With coins of its own, in front of all that the parent holds.</summary>
    /// <param name="position">in the world</param>
    public static CoinStackEffect Create(SceneObject parent, Vector3 position)
    {
        var coins = ResourcesManager.Instance.LoadAndInstUI(Coins, parent)!;
        coins.Box.WorldPosition = position;
        return new(coins);
    }

    /// <param name="endPos">in the world</param>
    /// <param name="counts">
    /// The player owns the gold already: the home page's counter leaves it out until it arrives, and bounces with each coin. However the
    /// flight ends, the counter then stands at the balance.
    /// </param>
    public void SetTarget(Vector3 endPos, int goldCount, bool counts = false)
    {
        (_endPos, _goldCount, this.counts) = (endPos, goldCount, counts);
        _numText.Content = $"+{goldCount}";
    }

    /// <summary>The coins pile up where the stack stands. Without gold it completes at once.</summary>
    public override void Play() => Fly(new(coinStack.Box.WorldPosition, coinStack.Box.WorldPosition, ToPile: null, Lag: 0.005f, DiveLag: 3, Speed: 1, Delay: 0));

    /// <summary>The coins leave a place and pile up at another one, both in the world. Without gold it completes at once.</summary>
    /// <param name="delay">in seconds; the gold is left out from now on</param>
    public void PlayEffect(Vector3 start, Vector3 stack, float delay = 0) => Fly(new(start, stack, Ease.OutCirc, Lag: 0.007f, DiveLag: 1, Speed: 1.5f, delay));

    /// <param name="ToPile">null = that of the <see cref="curve"/></param>
    /// <param name="Lag">seconds that each coin leaves after the one before</param>
    /// <param name="DiveLag">how many times its own lag a coin takes longer to the counter</param>
    readonly record struct Way(Vector3 Start, Vector3 Stack, Ease? ToPile, float Lag, float DiveLag, float Speed, float Delay);

    void Fly(Way way)
    {
        var show = Begin();
        if (_goldCount <= 0)
        {
            Complete();
            return;
        }
        if (counts) HomeMgr.Instance.AddReduceInfo(held = _goldCount);
        // Seen as coins only when the delay is over, but in its place: who hides that ends the flight.
        (coinStack.ActiveSelf, _numText.Owner.ActiveSelf) = (true, false);
        show.Speed(way.Speed).Delay(way.Delay * way.Speed);
        show.InsertCallback(0, ShowNumber).InsertCallback(0.1f, () => Sound(SoundDefine.goldCollect1));
        var end = 0f;
        for (var i = 0; i < coinItems.Length; i++) end = Math.Max(end, Add(show, i, way));
        // The last coin is still seen to shine.
        show.Insert(0, new Sequence().AppendInterval(end + Afterglow));
    }

    void ShowNumber()
    {
        _numText.Owner.ActiveSelf = true;
        countAnim?.Play();
    }

    /// <returns>when the coin arrives</returns>
    float Add(Sequence show, int index, Way way)
    {
        var (coin, lag) = (coinItems[index], index * way.Lag);
        var (pile, dive) = (lag + Leap, lag * way.DiveLag + Leap);
        var place = way.Stack + coin.Transform.WorldPosition - coinStack.Box.WorldPosition;
        var size = new Vector3(scales[index == coinItems.Length - 1 ? 2 : index < (int)(coinItems.Length * 0.6f) ? 0 : 1]);
        coin.Begin(way.Start, startScale, index);
        show.Insert(index * 0.01f, coin.Icon.FadeTo(1, 0.1f)).Insert(index * 0.01f, coin.Shadow.FadeTo(ShadowAlpha, 0.1f));
        Move(lag, Leap, place, size, way.ToPile);
        Move(pile, dive, _endPos, Vector3.One, Ease.InBack);
        // It shows its face while it lies there.
        show.InsertCallback(lag + Leap * 0.7f, () => coin.Turns(false)).InsertCallback(pile + dive * 0.4f, () => coin.Turns(true));
        if (index == 0) show.InsertCallback(pile, () => Sound(SoundDefine.goldCollect2));
        show.Insert(pile, coin.Shadow.FadeTo(0, 0.1f));
        show.InsertCallback(pile + dive, () => Land(index)).InsertCallback(pile + dive + Afterglow, () => coin.Burst.ActiveSelf = false);
        return pile + dive;

        void Move(float at, float seconds, Vector3 to, Vector3 scale, Ease? ease)
        {
            foreach (var tween in (ReadOnlySpan<Tween>)[coin.Transform.MoveWorld(to, seconds), coin.Transform.ScaleTo(scale, seconds)])
                show.Insert(at, ease is { } known ? tween.Ease(known) : tween.Ease(curve));
        }
    }

    void Land(int index)
    {
        if (index == 0) Sound(SoundDefine.lobby_gold_collect3);
        if (index == coinItems.Length - 1) _numText.Owner.ActiveSelf = false;
        coinItems[index].End();
        SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
        if (counts)
        {
            // What can't be shared out evenly comes with the last one.
            Count(index == coinItems.Length - 1 ? held : _goldCount / (coinItems.Length - 1));
            HomeMgr.Instance.GetGoldEffect()?.Play();
        }
        onCoinComplete?.Invoke(index);
    }

    void Count(int gold)
    {
        held -= gold;
        HomeMgr.Instance.AddDeltaInfo(gold);
    }

    static void Sound(string path) => SoundManager.Instance.PlayTempSound(path);

    protected override void Cleanup()
    {
        if (held > 0) Count(held);
        if (!coinStack.Alive()) return;
        coinStack.ActiveSelf = false;
        foreach (var coin in coinItems) coin.Reset();
    }

    sealed class CoinItem
    {
        readonly Vector2 rest;
        readonly ImageSequence turning;

        public readonly Box Transform;
        public readonly Image Icon, Shadow;
        public readonly SceneObject Burst;

        public CoinItem(SceneObject coin)
        {
            (Transform, rest) = (coin.Box, coin.Box.AnchoredPosition);
            (Icon, Shadow, Burst) = (coin.Find<Image>("effect/image")!, coin.Find<Image>("shadow/image")!, coin.Find("coin")!);
            turning = Icon.Get<ImageSequence>()!;
        }

        public void Begin(Vector3 start, Vector3 scale, int turned)
        {
            turning.startIndex = turned;
            Turns(true);
            (Transform.WorldPosition, Transform.Scale) = (start, scale);
            (Icon.Alpha, Shadow.Alpha) = (0, 0);
        }

        public void Turns(bool on)
        {
            turning.Enabled = on;
            if (!on) Icon.Sprite = turning.frames[0];
        }

        /// <summary>Where it was stands a short shine.</summary>
        public void End()
        {
            (Icon.Alpha, Shadow.Alpha) = (0, 0);
            Burst.ActiveSelf = true;
        }

        public void Reset()
        {
            Transform.AnchoredPosition = rest;
            Burst.ActiveSelf = false;
            Turns(false);
        }
    }
}
