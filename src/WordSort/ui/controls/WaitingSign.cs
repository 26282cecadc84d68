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
        if (on) coming = this.After(Patience, () => Owner.ActiveSelf = true);
        else Owner.ActiveSelf = false;
    }
}
