using Engine;

namespace WordSort;

/// <summary>A pot for each mistake that the player may make.</summary>
public sealed class MistakePots : Component
{
    /// <summary>Seconds from one pot to the next when gold mends them.</summary>
    const float Apart = 0.06f;

    Tween? mending;

    public List<Animator> tolerant = [];

    /// <param name="mended">gold holds them together, because the player went on after the last mistake</param>
    public void Show(int left, bool mended)
    {
        mending?.Kill();
        for (var i = 0; i < tolerant.Count; i++) Show(tolerant[i], whole: i < left, mended);
    }

    static void Show(Animator pot, bool whole, bool mended)
    {
        // Off and on: whatever it played is forgotten.
        pot.Enabled = false;
        var main = pot.Owner.Find<Image>("main")!;
        main.Sprite = World.Current.Assets.Sprite(mended ? "parts/icon-pot-mended" : "parts/icon-pot");
        main.Alpha = whole ? 1 : 0;
        pot.Owner.Find<Image>("other")!.Alpha = whole ? 0 : 1;
        pot.Owner.Find<Image>("Image")!.Alpha = 0;
        pot.Enabled = true;
    }

    /// <summary>The player goes on after the last mistake: gold runs through the cracks of so many.</summary>
    public void Mend(int left)
    {
        Show(left: 0, mended: true);
        var row = new Sequence().TieTo(Owner);
        foreach (var (i, pot) in tolerant.Take(left).Index())
        {
            row.InsertCallback(i * Apart, () =>
            {
                Show(pot, whole: true, mended: true);
                pot.Play("Mended");
            });
        }
        mending = row;
        SoundManager.Instance.PlayTempSound(SoundDefine.pot_mend);
    }

    /// <param name="index">from 0 on; others are ignored</param>
    public void Lose(int index) => tolerant.ElementAtOrDefault(index)?.Play("Lost");
}
