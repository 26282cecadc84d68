using Engine;

namespace WordSort;

/// <summary>Turns while an answer is awaited. One that comes at once shows nothing.</summary>
public sealed class WaitingSign : Component
{
    const float Patience = 0.5f;

    Tween? coming;

    public void Show(bool on)
    {
        coming?.Kill();
        // Its window may have gone before the answer.
        if (!this.Alive()) return;
        if (on) coming = World.Current.Tweens.Call(Patience, () => Owner.ActiveSelf = true).TieTo(Owner);
        else Owner.ActiveSelf = false;
    }
}
