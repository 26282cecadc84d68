using Engine;

namespace WordSort;

/// <summary>Lets a row of letters or dots jump one after another, for as long as something loads.</summary>
public class LoadingTxtAnim : Component
{
    const float StartDelay = 1;

    Sequence? animationSequence;

    public Box[] imagesToMove = [];
    public float jumpHeight = 20;

    /// <summary>Seconds up, and as many down.</summary>
    public float duration = 0.25f;
    public float delayBetween = 0.1f;
    public Ease jumpEase = Ease.Linear;

    protected override void Started()
    {
        base.Started();
        animationSequence = new Sequence().Delay(StartDelay).Loop(-1).TieTo(Owner);
        foreach (var letter in imagesToMove)
        {
            var ground = letter.AnchoredPosition.Y;
            animationSequence.AppendCallback(() => Jump(letter, ground)).AppendInterval(delayBetween);
        }
        // A short row waits until its first letter is back on the ground, or that would begin anew in the air.
        animationSequence.AppendInterval(Math.Max(0, 2 * duration - imagesToMove.Length * delayBetween));
    }

    void Jump(Box letter, float ground) =>
        TweenTargets.To(() => ground, y => letter.AnchoredPosition = letter.AnchoredPosition with { Y = y }, ground + jumpHeight, duration)
            .Ease(jumpEase).Loop(2, LoopKind.BackAndForth).TieTo(letter.Owner);

    protected override void Activated()
    {
        base.Activated();
        animationSequence?.Resume();
    }

    // Whatever moves keeps the screen being drawn.
    protected override void Deactivated()
    {
        animationSequence?.Pause();
        base.Deactivated();
    }
}
