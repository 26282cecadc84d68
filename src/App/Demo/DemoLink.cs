using Engine;

namespace WordSort;

/// <summary>Lets the button on its object lead to another scene, or without one open popups over one another.</summary>
public sealed class DemoLink : Component
{
    public string? LeadsTo { get; set; }

    protected override void Created()
    {
        base.Created();
        Get<Button>()!.Clicked += Follow;
    }

    void Follow()
    {
        if (LeadsTo != null) World.Current.Scenes.LoadAsync(LeadsTo).Forget($"loading {LeadsTo}");
        else DemoWindow.OpenAll();
    }
}
