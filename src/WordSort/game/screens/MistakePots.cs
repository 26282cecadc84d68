using Engine;

namespace WordSort;

/// <summary>A pot for each mistake that the player may make.</summary>
public sealed class MistakePots : Component
{
    const int Seams = 1;

    public List<Animator> tolerant = [];

    /// <param name="mended">the player goes on after the last mistake: the new ones are whole again</param>
    public void Show(int left, bool mended = false)
    {
        for (var i = 0; i < tolerant.Count; i++)
        {
            var pot = tolerant[i];
            // Off and on: whatever it played is forgotten.
            pot.Enabled = false;
            pot.Owner.Find<Image>("main")!.Alpha = i < left ? 1 : 0;
            pot.Owner.Find<Image>("other")!.Alpha = i < left ? 0 : 1;
            pot.Owner.Find<Image>("Image")!.Alpha = 0;
            pot.Enabled = true;
            if (mended && i < left) pot.Play("Mended", layer: Seams);
        }
        if (mended) SoundManager.Instance.PlayTempSound(SoundDefine.pot_mend);
    }

    /// <param name="index">from 0 on; others are ignored</param>
    public void Lose(int index) => tolerant.ElementAtOrDefault(index)?.Play("Lost");
}
