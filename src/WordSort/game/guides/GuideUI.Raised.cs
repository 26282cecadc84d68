using Engine;

namespace WordSort;

/// <summary>What lies above the mask, and the signs that stay with it.</summary>
public sealed partial class GuideUI
{
    const int RaisedOrder = 7001;

    readonly List<SceneObject> raised = [], added = [];
    readonly List<(SceneObject Thing, Box Sign)> signs = [];
    bool isAside;

    /// <summary>Hold lights, right above the mask, and arrows, in front of all that is raised.</summary>
    public SceneObject lights = null!, arrows = null!;

    /// <summary>Lets things be seen and touched until the step ends.</summary>
    public void Raise(IReadOnlyList<SceneObject> things)
    {
        foreach (var thing in things)
        {
            raised.Add(thing);
            SetRaised(thing, !isAside);
            AddSign(thing, thing.Get<WordTxtItem>() == null ? "Prefabs/Guide/UI/ControlLight" : "Prefabs/Guide/UI/TileLight", lights);
        }
        PlaceSigns();
    }

    /// <summary>An arrow from above.</summary>
    public void PointAt(SceneObject thing)
    {
        AddSign(thing, "Prefabs/Guide/UI/TopArrow", arrows);
        PlaceSigns();
    }

    /// <summary>Something that only this step shows.</summary>
    public SceneObject? Add(string template)
    {
        var made = World.Current.Assets.Instantiate(template, Owner);
        if (made != null) added.Add(made);
        return made;
    }

    void AddSign(SceneObject thing, string template, SceneObject parent)
    {
        if (World.Current.Assets.Instantiate(template, parent) is { } sign) signs.Add((thing, sign.Box));
    }

    void PlaceSigns()
    {
        foreach (var (thing, sign) in signs)
            if (thing.Alive()) (sign.AnchoredPosition, sign.SizeDelta) = (PointOf(thing.Box), thing.Box.Size);
    }

    /// <summary>The lower edge of all that is raised over a height; the upper edge of the screen when nothing is.</summary>
    float LowestAbove(float height)
    {
        var lowest = Box.Size.Y / 2;
        foreach (var (_, sign) in signs)
            if (sign.AnchoredPosition.Y > height) lowest = Math.Min(lowest, sign.AnchoredPosition.Y - sign.SizeDelta.Y / 2);
        return lowest;
    }

    /// <summary>A popup needs the player's answer first: it lies under the mask.</summary>
    void StepAside(bool aside)
    {
        if (isAside == aside) return;
        isAside = aside;
        (all.Alpha, all.BlocksTouches) = (aside ? 0 : 1, !aside);
        foreach (var thing in raised) SetRaised(thing, !aside);
    }

    static void SetRaised(SceneObject thing, bool on)
    {
        if (!thing.Alive()) return;
        var depth = thing.GetOrAdd<UIDepth>();
        depth.order = RaisedOrder;
        depth.SetCanvasOverride(on);
    }

    /// <summary>All is as it was before the step.</summary>
    public void RevertWidget()
    {
        foreach (var thing in raised) SetRaised(thing, false);
        foreach (var (_, sign) in signs) sign.Owner.Destroy();
        foreach (var each in added) each.Destroy();
        raised.Clear();
        signs.Clear();
        added.Clear();
        targetGo = null;
        isAside = false;
        finger?.Kill();
    }
}
