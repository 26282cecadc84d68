using Engine;

namespace WordSort;

/// <summary>
/// A short show on objects that its window owns, such as coins that fly. All that it sets in motion belongs to one sequence and ends with
/// it: stopped at any moment, also because its place is hidden or destroyed, it leaves all as it found it, and nothing follows.
/// </summary>
public abstract class DotweenEffectBase
{
    Sequence? sequence;

    /// <summary>Run once when the show has come to its end; not when it is stopped.</summary>
    public Action? onComplete;

    /// <param name="place">what it moves: when that is hidden or destroyed, the show is over</param>
    protected DotweenEffectBase(SceneObject place) => place.GetOrAdd<EffectPlace>().Left += Stop;

    public bool isPlaying => sequence != null;

    /// <summary>From the start, also while it plays.</summary>
    public abstract void Play();

    /// <summary>Puts the objects back.</summary>
    protected abstract void Cleanup();

    /// <summary>Stops the last play and gives the next one its sequence.</summary>
    protected Sequence Begin()
    {
        Stop();
        return sequence = new Sequence().OnComplete(Complete);
    }

    public void Stop()
    {
        var ending = sequence;
        if (ending == null) return;
        sequence = null;
        ending.Kill();
        Cleanup();
    }

    /// <summary>Ends the show now as if it had been seen.</summary>
    public void Complete()
    {
        Stop();
        var next = onComplete;
        onComplete = null;
        next?.Invoke();
    }
}

/// <summary>Tells the effects of an object that it was hidden or destroyed, or that the player has left what they are about.</summary>
sealed class EffectPlace : Component
{
    public event Action? Left;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventManager.Instance.onCoinEffectInterrupt, () => Left?.Invoke());
    }

    protected override void Deactivated()
    {
        Left?.Invoke();
        base.Deactivated();
    }

    protected override void Destroyed()
    {
        Left?.Invoke();
        base.Destroyed();
    }
}
