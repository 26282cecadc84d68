using Engine;
using wordmsg.activity;

namespace WordSort;

/// <summary>What the contest's button has beyond others: a ring with a piece for each level won, and plates for waiting and for a prize.</summary>
public sealed class DesignerBtnItem : Component
{
    public Image plate = null!, icon = null!;

    /// <summary>Its first child is the rail, the others are the pieces.</summary>
    public SceneObject ring = null!;
    public SceneObject sparkles = null!, done = null!;

    public void Show(DesignerUserRecord? own, bool isPrize, bool isCoolingDown)
    {
        var isClimbing = own != null && !isPrize;
        plate.Sprite = Sprite(isPrize ? "parts-offers/side-plate-gold" : isCoolingDown ? "parts-offers/side-plate-pale" : isClimbing ? "parts-offers/side-plate-ring" : "parts/activity-plate");
        icon.Sprite = Sprite(isPrize ? "parts-offers/icon-jug" : isCoolingDown ? "parts-offers/icon-kiln" : "parts/icon-designer");
        icon.Box.SizeDelta = new(isClimbing ? 95 : 107.5f);
        Get<HomeBtnItem>()!.SetLabelGold(isPrize);
        (ring.ActiveSelf, sparkles.ActiveSelf, done.ActiveSelf) = (isClimbing, isPrize, own is { received: not 0 });
        foreach (var (level, piece) in ring.Children.Index()) piece.ActiveSelf = level <= (own?.currentNum ?? 0);
    }

    static Sprite? Sprite(string name) => World.Current.Assets.Sprite(name);
}
