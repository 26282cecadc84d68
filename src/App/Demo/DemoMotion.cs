using Engine;

namespace WordSort;

/// <summary>Copies a row for every ease, with a dot that shows it.</summary>
public class DemoEases : Component
{
    public SceneObject Row = null!;

    protected override void Created()
    {
        base.Created();
        foreach (var ease in Enum.GetValues<Ease>())
        {
            var row = Row.CopyDetached();
            row.Find<Text>("Name")!.Content = ease.ToString();
            row.ActiveSelf = true;
            row.SetParent(Owner);
            var dot = row.Find("Rail/Dot")!.Box;
            dot.MoveAnchored(0, row.Find("Rail")!.Box.Width - 30, 1.2f).Ease(ease).Delay(0.4f).Loop(-1, LoopKind.BackAndForth);
        }
    }
}

/// <summary>Plays its key-framed pop when it is pressed; the pop calls back for its sound.</summary>
public class DemoPop : Component, IPointerClick
{
    public string? Effect { get; set; }

    public void OnClick(PointerEvent pointer)
    {
        Get<Animator>()!.Play("PopWithSound");
        if (Effect != null) World.Current.Assets.Instantiate(Effect, Owner);
    }

    public void Sound(string path) => World.Current.Sound.Play(path);
}
