using Engine;

namespace WordSort;

/// <summary>Shows the group that was solved just now.</summary>
public sealed class SolvedPanel : GlazedPanel
{
    public Text verifyKind = null!, verifyWords = null!;

    /// <summary>Bursts when it lands, and when it leaves.</summary>
    public SceneObject effect1 = null!, effect2 = null!;

    /// <summary>Light on the wall behind.</summary>
    public SceneObject rays = null!;

    /// <summary>The part of the first burst that takes the colour of the glaze.</summary>
    public Particles stars = null!;

    /// <param name="onLand">it is about to be seen</param>
    /// <param name="onDone">the player has had time to read it</param>
    public void Land(SubmitResultEvent solved, Action onLand, Action onDone)
    {
        Hide();
        Paint(solved.finishColorIdx);
        (verifyKind.Content, verifyWords.Content) = (solved.finishKind, solved.finishWords);
        stars.Sprites = [World.Current.Assets.Sprite($"parts-screens/star-{Glaze.Valid(solved.finishColorIdx)}")!];
        moving = new Sequence()
            .Append(Box.ScaleTo(0.9f, 0.45f))
            .AppendCallback(() =>
            {
                onLand();
                Owner.ActiveSelf = true;
            })
            .Append(Box.ScaleTo(1.036f, 0.1f))
            .AppendCallback(() =>
            {
                SoundManager.Instance.PlayTempSound(SoundDefine.level_processing);
                effect1.Restart();
                rays.Box.WorldPosition = Box.WorldPosition;
                rays.Restart();
            })
            .Append(Box.ScaleTo(1, 0.1f))
            .AppendInterval(0.8f)
            .AppendCallback(onDone)
            .TieTo(Owner);
    }

    protected override Sequence MoveOut()
    {
        effect2.Restart();
        return new Sequence().Append(Box.ScaleTo(0.4f, 0.2f)).Insert(0.1f, Group.FadeTo(0, 0.1f));
    }

    public void StopEffects() => effect1.ActiveSelf = effect2.ActiveSelf = rays.ActiveSelf = false;
}

static class EffectExtensions
{
    /// <summary>Effects begin anew when they are switched on.</summary>
    public static void Restart(this SceneObject effect)
    {
        effect.ActiveSelf = false;
        effect.ActiveSelf = true;
    }
}
