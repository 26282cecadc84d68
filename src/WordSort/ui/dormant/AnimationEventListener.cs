using Engine;

namespace WordSort;

/// <summary>Hands on what an animation calls with a number.</summary>
public class AnimationEventListener : Component
{
    public event Action<int>? onEvent;

    public void OnAnimEvent(int param) => Signal.Raise(onEvent, param);

    protected override void Destroyed()
    {
        onEvent = null;
        base.Destroyed();
    }
}

public static class AnimatorHelper
{
    /// <summary>In seconds; 0 without the animator or the clip.</summary>
    public static float GetClipLength(Animator? animator, string clip) => animator.OrNull()?.Length(clip) ?? 0;
}
