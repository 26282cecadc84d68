using Engine;

namespace WordSort;

/// <summary>Lets the button on its object open a popup or lead to another scene.</summary>
public class DemoLink : Component
{
    public string? Opens { get; set; }
    public string? LeadsTo { get; set; }

    protected override void Created()
    {
        base.Created();
        Get<Button>()!.Clicked += Follow;
    }

    void Follow()
    {
        if (Opens != null) World.Current.Assets.Instantiate(Opens, World.Current.Find("Canvas"));
        if (LeadsTo != null) World.Current.Scenes.LoadAsync(LeadsTo).Forget($"loading {LeadsTo}");
    }
}

/// <summary>Pops in, and goes when it is closed.</summary>
public class DemoPopup : Component
{
    public SceneObject Panel = null!;
    public DButton Close = null!, Ok = null!;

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
