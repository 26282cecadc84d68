using Engine;
using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Prepares the player for an advert, then goes and calls the action that came as its argument.</summary>
public sealed class InterstitialUI : TransitionsBase
{
    const float FadeTime = 0.6f, Rest = 0.5f;

    public Group image = null!;
    public Image bg = null!;

    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        var action = arg.ToObject() as Action;
        image.Alpha = bg.Alpha = 0;
        World.Current.Tweens.Kill(Owner);
        new Sequence().TieTo(Owner)
            .Append(image.FadeTo(1, FadeTime))
            .Append(bg.FadeTo(0.8f, FadeTime))
            .AppendInterval(Rest)
            .OnComplete(() =>
            {
                DestroySelf();
                action?.Invoke();
            });
    }
}
