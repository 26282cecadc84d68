/*
 * Lets the player choose between a left and a right button, and keeps Chosen, the text colours and
 * the knob in step. A press runs Choose, which slides the knob and reports through OnChosen;
 * SwitchTo sets the same state at once and reports nothing. Both call Show first, because Place is
 * worked out from Chosen.
 */
using Engine;

namespace WordSort;

/// <summary>A switch between two lists, with a knob that slides to the chosen one.</summary>
public sealed class ChildTabBg : Component
{
    public enum TabType { Left, Right }

    const float MoveTime = 0.3f;

    public Button btnLeft = null!, btnRight = null!;
    public Box sliderRect = null!;

    /// <summary>For the chosen one and the other.</summary>
    public Color selected = Color.White, notSelected = Color.White;

    public TabType Chosen { get; private set; }

    /// <summary>The player has chosen the other one.</summary>
    public Action<TabType>? OnChosen { get; set; }

    protected override void Activated()
    {
        base.Activated();
        this.Listen(btnLeft, () => Choose(TabType.Left));
        this.Listen(btnRight, () => Choose(TabType.Right));
    }

    void Choose(TabType tab)
    {
        if (tab == Chosen) return;
        Show(tab);
        sliderRect.MoveAnchored(Place, MoveTime).Ease(Ease.OutQuad);
        OnChosen?.Invoke(tab);
    }

    public void SwitchTo(TabType tab)
    {
        Show(tab);
        sliderRect.AnchoredPosition = Place;
    }

    /// <summary>
    /// Only X follows the chosen button; the knob keeps its own Y.
    /// </summary>
    System.Numerics.Vector2 Place => sliderRect.AnchoredPosition with { X = (Chosen == TabType.Left ? btnLeft : btnRight).Box.AnchoredPosition.X };

    void Show(TabType tab)
    {
        Chosen = tab;
        // A slide still running would otherwise go on moving the knob after SwitchTo has placed
        // it.
        World.Current.Tweens.Kill(sliderRect);
        foreach (var (each, button) in new[] { (TabType.Left, btnLeft), (TabType.Right, btnRight) })
            button.Owner.Find<UIText>("Text")!.Color = each == tab ? selected : notSelected;
    }
}
