/*
 * Runs an endless coroutine, started by Show, that goes through the tiles in order, brings the
 * hand to each unselected one and taps it, then hides the hand and rests before the next round.
 * Press keeps at most one tile held down, and Deactivated lets go of it.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A hand that taps words one after the other, over and over. It leaves out what the player has chosen already.</summary>
public sealed class FingerDrag : Component
{
    const float Move = 0.5f, First = 0.7f, Next = 0.5f, Pause = 2;

    /// <summary>When the finger touches the tile, and for how long.</summary>
    const float Touch = 0.14f, Hold = 0.16f;

    WordTxtItem? pressed;

    public Animator hand = null!;

    public void Show(IReadOnlyList<WordTxtItem> tiles) => Run(Demonstrate(tiles));

    IEnumerator Demonstrate(IReadOnlyList<WordTxtItem> tiles)
    {
        while (true)
        {
            foreach (var tile in tiles)
            {
                if (tile.IsSelected) continue;
                // A hidden hand is put on its tile at once; a visible one slides there.
                var shown = hand.Owner.ActiveSelf;
                if (shown)
                {
                    var way = Box.MoveWorld(PlaceOf(tile), Move).Ease(Ease.OutQuad);
                    // Choosing the tile ends the wait early, so the slide may still be running and
                    // has to be killed.
                    yield return Wait.For(() => tile.IsSelected || !way.IsActive);
                    way.Kill();
                    if (tile.IsSelected) continue;
                }
                else Box.WorldPosition = PlaceOf(tile);
                hand.Owner.ActiveSelf = true;
                hand.Play("tap2");
                for (var time = 0f; time < (shown ? Next : First) && !tile.IsSelected; time += World.Current.Clock.Delta)
                {
                    // The tile is down from 0.14 to 0.30 s, then up for the rest of the tap.
                    Press(time is > Touch and < Touch + Hold ? tile : null);
                    yield return null;
                }
                // Choosing the tile can end the loop while it is still down.
                Press(null);
            }
            hand.Owner.ActiveSelf = false;
            var chosen = Chosen();
            // A changed count cuts the rest short. One frame passes even when all tiles are
            // chosen, so the outer loop can't spin.
            for (var time = 0f; time < Pause && Chosen() == chosen; time += World.Current.Clock.Delta) yield return null;
        }

        int Chosen() => tiles.Count(tile => tile.IsSelected);
    }

    /// <summary>Below the word.</summary>
    static Vector3 PlaceOf(WordTxtItem tile) => tile.Box.PointToWorld(new(0, -0.31f * tile.Box.Height, 0));

    void Press(WordTxtItem? tile)
    {
        if (pressed == tile) return;
        pressed.OrNull()?.Press(false);
        pressed = tile;
        tile?.Press(true);
    }

    protected override void Deactivated()
    {
        Press(null);
        base.Deactivated();
    }
}
