/*
 * Looks through the loaded scenes and the persistent one every half second, flattens the opened
 * part of their trees into rows and describes the chosen object. Frame keeps the pace by unscaled
 * time and Look does the work; a tap or a switch calls Look at once. The fields open and chosen
 * outlast each look, while rows is replaced as a whole and read by index in ShowRow.
 */
using System.Collections;
using System.Text;
using Engine;

namespace WordSort;

/// <summary>All objects of the game as a tree, with a switch for each, and the values of the chosen one's components.</summary>
public sealed class SceneInspector : Component
{
    const double Pause = 0.5;
    const float Indent = 32;

    /// <summary>
    /// The objects whose children are listed. Closing one removes only itself, so descendants that
    /// were open show open again when it is reopened.
    /// </summary>
    readonly HashSet<SceneObject> open = [];
    List<(SceneObject Object, int Depth)> rows = [];
    SceneObject? chosen;
    double nextLook;

    public RecyclingList list = null!;
    public Text values = null!;
    public Button close = null!;

    protected override void Created()
    {
        base.Created();
        list.Bind = ShowRow;
        close.Clicked += Owner.Destroy;
    }

    /// <summary>Objects come, go and change by themselves.</summary>
    protected override void Frame()
    {
        base.Frame();
        if (World.Current.Clock.UnscaledTime < nextLook) return;
        nextLook = World.Current.Clock.UnscaledTime + Pause;
        Look();
    }

    void Look()
    {
        var now = new List<(SceneObject, int)>();
        foreach (var scene in World.Current.Scenes.Loaded.Append(World.Current.Scenes.Persistent))
            foreach (var top in scene.Objects) Add(top, 0);
        // Compared before rows is replaced, as the old count is gone afterwards.
        var isSame = now.Count == rows.Count;
        // Must come before the list is touched, because ShowRow takes its object from rows by
        // index.
        rows = now;
        if (isSame) list.Refresh();
        else list.Count = rows.Count;
        list.Refresh();
        values.Content = chosen.Alive() ? Describe(chosen) : "Tap an object to read its values";

        void Add(SceneObject node, int depth)
        {
            // Whoever switched this one off could not switch it on again.
            if (node == Owner) return;
            now.Add((node, depth));
            if (!open.Contains(node)) return;
            // Goes depth first, so children stand right below their parent and before its next
            // sibling.
            foreach (var child in node.Children) Add(child, depth + 1);
        }
    }

    void ShowRow(int index, SceneObject row)
    {
        var (node, depth) = rows[index];
        var name = row.Find<Text>("Name")!;
        // Depth 0 starts at 20 and depth 2 at 20 + 2 * 32 = 84.
        name.Box.OffsetMin = new(20 + Indent * depth, 0);
        name.Content = (node.Children.Count == 0 ? "   " : open.Contains(node) ? "–  " : "+  ") + node.Name;
        // The test for inactive comes first, so a chosen object that is inactive keeps the
        // inactive colour.
        name.Color = Color.Parse(!node.Active ? "#20485780" : node == chosen ? "#2355b8" : "#204857");
        var toggle = row.Find<Toggle>("Switch")!;
        // The former handlers go before IsOn is set and the new one comes after it, so filling a
        // row can't switch an object on or off.
        toggle.RemoveAllChanged();
        toggle.IsOn = node.ActiveSelf;
        toggle.Changed += isOn =>
        {
            // The object may have been destroyed since the last look, while its row still stood
            // there.
            if (node.Alive()) node.ActiveSelf = isOn;
            Look();
        };
        var button = row.Get<Button>()!;
        button.RemoveAllClicked();
        button.Clicked += () =>
        {
            chosen = node;
            // One tap both chooses and opens or closes: Remove gives false for a closed object,
            // which is then added.
            if (!open.Remove(node)) open.Add(node);
            Look();
        };
    }

    // --- Values

    static string Describe(SceneObject node)
    {
        var text = new StringBuilder(node.Path);
        Add("Box", node.Box);
        foreach (var component in node.Components) Add(component.GetType().Name, component);
        return text.ToString();

        void Add(string name, object owner)
        {
            text.Append("\n\n").Append(name);
            foreach (var member in Member.Of(owner.GetType())) text.Append("\n    ").Append(member.Name).Append(": ").Append(Read(member, owner));
        }
    }

    static string Read(Member member, object owner)
    {
        try
        {
            // The value is also turned into text inside the try, so a ToString that throws costs
            // one entry and not the whole description.
            return member.Get(owner) switch
            {
                null => "–",
                string text => $"\"{text}\"",
                ICollection many => $"{many.Count} entries",
                var value => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{value}"),
            };
        }
        // Some can be read only at certain times.
        catch (Exception failure) { return (failure.InnerException ?? failure).GetType().Name; }
    }
}
