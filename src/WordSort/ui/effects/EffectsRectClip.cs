using Engine;

namespace WordSort;

/// <summary>A portrait's frame whose parts move. Each begins at a moment of its own: the players of a list never move in step.</summary>
public sealed partial class EffectsRectClip : Component
{
    /// <summary>How far apart two that follow each other begin, in parts of their round: no two of any number come close.</summary>
    const float Apart = 0.618034f;

    sealed class Moments
    {
        public float Next;
    }

    static readonly PerWorld<Moments> moments = new(() => new());

    protected override void Activated()
    {
        base.Activated();
        var animator = Get<Animator>()!;
        var moment = moments.Value.Next = (moments.Value.Next + Apart) % 1;
        animator.Play(animator.Animations[0].Name, from: moment);
    }

    public void OnShow() => Owner.ActiveSelf = true;
    public void OnHide() => Owner.ActiveSelf = false;
}
