/*
 * Turns a progress event into a share and a count text, then either sets both bars at once or
 * fills them in a timed sequence.
 */
using Engine;

namespace WordSort;

/// <summary>How many of the level's groups are solved.</summary>
public sealed class LevelProgress : Component
{
    Sequence? filling;

    public Text targetButtonText = null!;
    public ProgressBar fillImage = null!, fillImageLight = null!;

    /// <summary>For the last group.</summary>
    public SceneObject effect3 = null!;

    public Button targetButton => Get<Button>()!;
    Animator Anim => Get<Animator>()!;

    public void Show(ProgressEvent progress)
    {
        // The cast keeps the fraction: 1 of 4 gives 0.25, where whole-number division would give
        // 0.
        var target = (float)progress.finishCount / progress.totalCount;
        targetButtonText.Content = $"{progress.finishCount}/{progress.totalCount}";
        // Stopped before either branch, or an older fill would go on overwriting the bars.
        filling?.Kill();
        if (!progress.playAnim)
        {
            Anim.Enabled = effect3.ActiveSelf = false;
            Fill(target);
            return;
        }
        filling = new Sequence()
            .AppendInterval(0.55f)
            .AppendCallback(() =>
            {
                Anim.Enabled = true;
                Anim.Play("Fill");
            })
            .AppendInterval(0.083f)
            .Append(TweenTargets.To(() => fillImage.Share, Fill, target, 0.585f))
            .TieTo(Owner);
        // Measured from the sequence's start: the fill runs from 0.633 to 1.218 seconds, so this
        // begins during it.
        if (progress.finishCount == progress.totalCount) filling.InsertCallback(0.85f, effect3.Restart);
    }

    void Fill(float share) => fillImage.Share = fillImageLight.Share = share;
}
