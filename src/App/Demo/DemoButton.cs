/*
 * Adds feedback and two optional actions to the engine's Button. A press shrinks the box and plays
 * a sound, a release lets it spring back, and a click opens the popup, loads a scene, or does
 * both. Each handler calls its base first.
 */
using Engine;

namespace WordSort;

/// <summary>A button that gives way under the finger, and may open the demo's popup or lead to another scene.</summary>
public class DemoButton : Button
{
    public bool OpensPopup { get; set; }
    public string? LeadsTo { get; set; }

    public override void OnDown(PointerEvent pointer)
    {
        base.OnDown(pointer);
        if (!IsInteractable) return;
        Squash(0.94f);
        World.Current.Sound.Play("Sound/word_keytone01");
    }

    public override void OnUp(PointerEvent pointer)
    {
        base.OnUp(pointer);
        if (IsInteractable) Squash(1);
    }

    public override void OnClick(PointerEvent pointer)
    {
        base.OnClick(pointer);
        if (!IsInteractable) return;
        if (OpensPopup) UIManager.Instance.ShowUIForms(DemoPopup.Windows[0]);
        if (LeadsTo != null) World.Current.Scenes.LoadAsync(LeadsTo).Forget($"loading {LeadsTo}");
    }

    void Squash(float scale)
    {
        // A quick release comes before the 0.17 s are over, and two tweens would pull at one
        // scale.
        World.Current.Tweens.Kill(Box);
        Box.ScaleTo(scale, 0.17f).Ease(scale < 1 ? Ease.OutQuad : Ease.OutBack);
    }
}
