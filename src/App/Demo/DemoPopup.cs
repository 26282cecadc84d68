using Engine;

namespace WordSort;

/// <summary>A button that gives way under the finger, and may open a popup or lead to another scene.</summary>
public class DemoButton : Button
{
    public string? Opens { get; set; }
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
        if (Opens != null) World.Current.Assets.Instantiate(Opens, World.Current.Find("Canvas"));
        if (LeadsTo != null) World.Current.Scenes.LoadAsync(LeadsTo).Forget($"loading {LeadsTo}");
    }

    void Squash(float scale)
    {
        World.Current.Tweens.Kill(Box);
        Box.ScaleTo(scale, 0.17f).Ease(scale < 1 ? Ease.OutQuad : Ease.OutBack);
    }
}

/// <summary>Pops in, and goes when it is closed.</summary>
public class DemoPopup : Component
{
    public SceneObject Panel = null!;
    public DemoButton Close = null!, Ok = null!;

    protected override void Created()
    {
        base.Created();
        Close.Clicked += Leave;
        Ok.Clicked += Leave;
        World.Current.Touch.Back += Leave;
    }

    protected override void Activated()
    {
        base.Activated();
        Panel.Box.Scale = new(0.3f);
        Owner.GetOrAdd<Group>().Alpha = 1;
        new Sequence().Append(Panel.Box.ScaleTo(1.08f, 0.15f)).Append(Panel.Box.ScaleTo(1, 0.08f)).TieTo(Owner);
    }

    protected override void Destroyed()
    {
        World.Current.Touch.Back -= Leave;
        base.Destroyed();
    }

    void Leave()
    {
        World.Current.Tweens.Kill(Owner);
        new Sequence().Append(Panel.Box.ScaleTo(0.3f, 0.2f).Ease(Ease.InQuad)).Join(Owner.GetOrAdd<Group>().FadeTo(0, 0.2f)).TieTo(Owner).OnComplete(Owner.Destroy);
    }
}
