/*
 * Play colours the pen and the label after the first slot of the group, moves the pen across while
 * the label's painted share grows with it, then marks the highlighted tiles, hides the pen and
 * calls onDone. Stop ends a running stroke and hides the pen. The group must hold at least one
 * slot.
 */
using Engine;

namespace WordSort;

/// <summary>A brush that paints the name of the first group when a level begins, and shows which of its words are marked.</summary>
public sealed class StartHint : Component
{
    Tween? painting;

    public CategoryPanel tipNode = null!;
    public Animator matchStartPropAnim = null!;
    public Box leftPos = null!, rightPos = null!;

    public void Play(IReadOnlyList<SlotView> group, WordBoard board, Action onDone)
    {
        var (pen, color) = (matchStartPropAnim.Owner, Glaze.Valid(group[0].colorIndex));
        pen.Find<Image>("Brush")!.Sprite = World.Current.Assets.Sprite($"parts-level/brush-{color}");
        pen.Find<Image>("Edge")!.Sprite = World.Current.Assets.Sprite($"parts-level/wet-{color}");
        pen.Find<Particles>("Drops")!.Sprites = [World.Current.Assets.Sprite($"parts-effects/drop-{color}")!];
        tipNode.Show(group[0].nameType, group[0].colorIndex);
        tipNode.Painted = 0;
        pen.ActiveSelf = true;
        // The paint runs the way that is read.
        pen.Box.Scale = new(LangMgr.Instance.IsArabic() ? -1 : 1, 1, 1);
        pen.Box.WorldPosition = leftPos.WorldPosition;
        // The pen's animation starts at 0.1 s, the sound at 0.92 s and the stroke at 1.02 s.
        // Movement and paint share 0.835 s, so both end at 1.855 s, and the tiles are marked at
        // 2.055 s.
        painting = new Sequence()
            .AppendInterval(0.1f)
            .AppendCallback(() => matchStartPropAnim.Play("Fountain pen 1"))
            .AppendInterval(0.92f)
            .InsertCallback(0.92f, () => SoundManager.Instance.PlayTempSound(SoundDefine.levelstart_brush))
            .Append(pen.Box.MoveWorld(0, rightPos.WorldPosition.X, 0.835f))
            .Join(TweenTargets.To(() => tipNode.Painted, painted => tipNode.Painted = painted, 1, 0.835f))
            .AppendInterval(0.2f)
            .AppendCallback(() =>
            {
                // Tiles are looked up only when the stroke is over; OfType drops the null of an
                // empty position.
                foreach (var tile in group.Where(slot => slot.isHighlight).Select(slot => board[slot.pos]).OfType<WordTxtItem>())
                {
                    tile.Highlight();
                    tile.SetTipHint();
                }
                pen.ActiveSelf = false;
                onDone();
            })
            .TieTo(Owner);
    }

    public void Stop()
    {
        painting?.Kill();
        matchStartPropAnim.Owner.ActiveSelf = false;
    }
}
