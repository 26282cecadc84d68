/*
 * Builds scene objects from small XML files and compares them with what the files say. Each test
 * writes its templates with Write into a folder of its own, has the headless game instantiate
 * them, and looks at the objects and at the collected problems. Entry, Holder and Mood exist only
 * to be filled from XML, with members of many kinds. The tests go from plain values over nested
 * templates and mistakes to files that change while the game runs, and to whole scenes.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TemplateTests : IDisposable
{
    /// <summary>
    /// The names and their order appear in the message that a wrong mood gives.
    /// </summary>
    public enum Mood { Calm, Merry }

    /// <summary>
    /// Not a component, but a plain object that is built from an element inside Entries.
    /// </summary>
    public class Entry
    {
        public int Count { get; set; }
        public SceneObject? Place { get; set; }
    }

    /// <summary>
    /// Fields and properties are mixed on purpose of the test: templates have to set both, and the
    /// attribute names differ from the member names in case.
    /// </summary>
    public class Holder : Component
    {
        public float Number;
        public string Text { get; set; } = "";
        public Mood Mood;
        public Color Color { get; set; }
        public Vector3 Vector;
        public Canvas? Canvas;
        public Box? Place;
        public List<SceneObject> Nodes = [];
        public Entry[] Entries = [];
        public int[] Numbers = [];
    }

    /// <summary>
    /// The test framework makes a new instance of the class for each test, so no test sees the
    /// templates of another.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("templates").FullName;
    readonly List<string> problems = [];
    readonly Headless game;

    public TemplateTests()
    {
        game = new(new() { AssetFolders = [folder] });
        // Report is static and outlives this instance, which is why Dispose has to set it back.
        Template.Report = problems.Add;
    }

    public void Dispose()
    {
        Template.Report = Log.Error;
        // The game goes before the folder that it reads from.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Takes the path as the game asks for it, without the ending, and makes the folders on the
    /// way. Writing the same path again replaces the file.
    /// </summary>
    void Write(string path, string text)
    {
        var file = Path.Combine(folder, path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    [Fact]
    public void A_template_sets_places_values_and_references()
    {
        Write("Prefabs/Panel", """
            <Node size="900 1200" anchor="0.5 1" position="10 -20 3" scale="-1 1" tag="x">
              <Holder number="1.5" text="Hello" mood="merry" color="#ff000080" vector="2" canvas="@Deep (1)" place="@A/Deep (1)" nodes="@; @A" numbers="1;2;3">
                <Entries>
                  <Entry count="4" place="@A"/>
                  <Entry count="5"/>
                </Entries>
              </Holder>
              <Node name="A" active="false" fill="1 2 3 4">
                <Node name="Deep (1)"><Canvas/></Node>
              </Node>
            </Node>
            """);
        // Asked for in small letters, though the file is Prefabs/Panel: case doesn't matter, and
        // the name of the object follows the request.
        var made = game.World.Assets.Instantiate("prefabs/panel")!;
        Assert.Empty(problems);
        var holder = made.Get<Holder>()!;
        // The scale gives two numbers only, and the third becomes 1.
        Assert.Equal(("panel(Clone)", "x", new Vector2(900, 1200), new Vector3(-1, 1, 1)), (made.Name, made.Tag, made.Box.SizeDelta, made.Box.Scale));
        // A single number fills the whole vector, so "2" is (2, 2, 2).
        Assert.Equal((1.5f, "Hello", Mood.Merry, new Vector3(2)), (holder.Number, holder.Text, holder.Mood, holder.Vector));
        // The four numbers of fill are margins inside the parent of 900 by 1200: 900 - 1 - 3 = 896
        // and 1200 - 2 - 4 = 1194.
        Assert.Equal(new Vector2(896, 1194), made.Find("A")!.Box.Size);
        Assert.Same(made.Find<Canvas>("A/Deep (1)"), holder.Canvas);
        Assert.Same(holder.Canvas!.Box, holder.Place);
        // A lone @ means the object that carries the component.
        Assert.Equal([made, made.Find("A")!], holder.Nodes);
        Assert.Equal([1, 2, 3], holder.Numbers);
        Assert.Equal((4, made.Find("A")), (holder.Entries[0].Count, holder.Entries[0].Place));
    }

    [Fact]
    public void A_node_lays_its_own_values_over_those_of_its_template()
    {
        Write("Button", """<Node size="100 50"><Holder text="?" number="1" nodes="@;@Label"/><Node name="Label" size="10 10"/><Node name="Icon"/></Node>""");
        // The middle of three layers: Window uses Ok, which uses Button. It adds only a text to
        // the Label that Button brings.
        Write("Ok", """<Node template="Button"><Node name="Label"><Holder text="OK"/></Node></Node>""");
        Write("Window", """
            <Node>
              <Node name="yes" template="Ok" position="5 5"><Holder text="yes"/><Node name="More"/></Node>
              <Node name="twin"/><Node name="twin"/>
            </Node>
            """);
        var window = game.World.Assets.Instantiate("Window")!;
        Assert.Empty(problems);
        var yes = window.Find("yes")!;
        // Two nodes of the same name in one file stay two objects; only a node that the template
        // already has is merged.
        Assert.Equal(["yes", "twin", "twin"], window.Children.Select(child => child.Name));
        // Label and Icon come from Button in its order, and what the window adds follows them.
        Assert.Equal(["Label", "Icon", "More"], yes.Children.Select(child => child.Name));
        // The text is the window's own, while number and size were not given there and still come
        // from Button, two layers down.
        Assert.Equal(("yes", 1f, new Vector2(100, 50)), (yes.Get<Holder>()!.Text, yes.Get<Holder>()!.Number, yes.Box.SizeDelta));
        // What a template points to is found in the copy, not in the window around it.
        Assert.Equal([yes, yes.Find("Label")!], yes.Get<Holder>()!.Nodes);
        Assert.Equal(("OK", new Vector2(10, 10)), (yes.Find<Holder>("Label")!.Text, yes.Find("Label")!.Box.SizeDelta));
    }

    [Theory]
    [InlineData("<Nothing/>", "3: there is no component Nothing")]
    [InlineData("<Holder wheels='4'/>", "3: Holder has no public field or property wheels")]
    [InlineData("<Holder number='many'/>", "3: number: 'many' is no Single")]
    [InlineData("<Holder mood='angry'/>", "3: mood: 'angry' is none of Calm, Merry")]
    [InlineData("<Holder canvas='@Lost'/>", "3: canvas: there is no object @Lost")]
    [InlineData("<Holder canvas='@'/>", "3: canvas: @ has no Canvas")]
    [InlineData("<Image sprite='No/such'/>", "3: sprite: there is no sprite 'No/such'")]
    [InlineData("<Node size='1 2 3'/>", "3: size: '1 2 3' should be 2 numbers")]
    [InlineData("<Node template='Gone'/>", "3: there is no template \"Gone\"")]
    [InlineData("<Holder", "Wrong.xml:")]
    public void A_mistake_is_told_with_file_and_line_and_the_rest_is_built(string element, string problem)
    {
        // Puts the element on the third line, behind a comment, which is why the expected messages
        // begin with 3.
        Write("Wrong", $"<Node>\n  <!-- a comment -->\n  {element}\n</Node>");
        // Even the last case, which isn't well-formed XML, gives an object and not null.
        Assert.NotNull(game.World.Assets.Instantiate("Wrong"));
        Assert.Contains(problem, Assert.Single(problems));
    }

    [Fact]
    public void A_changed_file_shows_in_the_copies_that_are_there()
    {
        Write("Part", """<Node size="10"><Holder text="old" number="1"/></Node>""");
        Write("Whole", """<Node><Node name="a" template="Part"/><Node name="gone"/></Node>""");
        // Has to come before the files change, since the copies are expected to follow only
        // watched files.
        game.World.Assets.WatchTemplates();
        var whole = game.World.Assets.Instantiate("Whole")!;
        var holder = whole.Find<Holder>("a")!;
        // Set by the game and not by the file. Number is 1 in both versions of Part, so the reload
        // must leave the 7 alone, while the changed text is taken over.
        holder.Number = 7;
        Write("Part", """<Node size="20"><Holder text="new" number="1" canvas="@late"/><Node name="late"><Canvas/></Node></Node>""");
        Write("Whole", """<Node><Node name="a" template="Part"/></Node>""");
        // The change is noticed some time after the write, so frames run until both files have
        // taken effect.
        game.RunUntil(() => whole.Children.Count == 1 && holder.Text == "new");
        Assert.Equal((new Vector2(20), "new", 7f), (holder.Box.Size, holder.Text, holder.Number));
        Assert.True(whole.Find<Canvas>("a/late")!.ActiveAndEnabled);
        // A file that can't be read, as when it is half written, is reported and leaves the
        // existing copies as they were.
        Write("Part", "<Node");
        game.RunUntil(() => problems.Count > 0);
        Assert.Equal("new", holder.Text);
    }

    [Fact]
    public async Task A_scene_replaces_the_old_one_but_for_persistent_objects()
    {
        Write("Scenes/Lobby", """<Node><Node name="Manager"/><Node name="Canvas"><Canvas/></Node></Node>""");
        var old = SceneObject.Create("old");
        var kept = SceneObject.Create("kept");
        kept.Persist();
        var changes = new List<string>();
        // Also looks for Manager, to show that the objects of the new scene are there when the
        // event comes.
        game.World.Scenes.ActiveChanged += (from, to) => changes.Add($"{from.Name}>{to.Name} {game.World.Find("Manager")?.Name}");
        var loading = game.World.Scenes.LoadAsync("Lobby");
        // The call alone removes nothing; the old objects live until the loading is done.
        Assert.True(old.Alive());
        game.RunUntil(() => loading.IsCompleted);
        Assert.Equal("Lobby", (await loading).Name);
        // Nothing stands before the > because the scene before had no name. The event came just
        // once.
        Assert.Equal([">Lobby Manager"], changes);
        Assert.False(old.Alive());
        Assert.True(kept.Alive());
        // A scene that doesn't exist fails before the present one is touched, as the Canvas that
        // is still found shows.
        Assert.Throws<FileNotFoundException>(() => game.World.Scenes.Load("Nowhere"));
        Assert.NotNull(game.World.Find("Canvas"));
    }
}
