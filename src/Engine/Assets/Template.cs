using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// A tree of objects with their components, written in a file:
/// <code>
/// &lt;Node size="900 1200"&gt;
///   &lt;Image sprite="Common/panel" type="Sliced"/&gt;
///   &lt;SettingUI closeButton="@Close"/&gt;
///   &lt;Node name="Close" template="Prefabs/Common/CloseButton" anchor="1 1" position="-40 -40"/&gt;
/// &lt;/Node&gt;
/// </code>
/// An element other than Node is a component, its attributes are public fields and properties. "@A/B" points to an object of the same
/// file by its path from the root, or by its name when that is unique enough; where a component is wanted, to the component there.
/// A node with a template starts as a copy of that one; what stands here is laid over it.
/// </summary>
public sealed class Template
{
    public const string Kind = ".xml";

    readonly string file;

    internal Template(string path, string file)
    {
        Path = path;
        this.file = file;
        Read();
    }

    public string Path { get; }

    internal NodePlan Root { get; private set; } = null!;

    /// <summary>Tells of everything wrong in the file, with its line. The rest is built all the same.</summary>
    public static Action<string> Report { get; set; } = Log.Error;

    /// <summary>By its text: .NET's own way takes a path for an address, in which "%20" is a space.</summary>
    internal static XElement ReadXml(string file) => XDocument.Parse(File.ReadAllText(file), LoadOptions.SetLineInfo).Root!;

    internal void Read()
    {
        var name = Path[(Path.LastIndexOf('/') + 1)..];
        try { Root = new NodePlan(ReadXml(file), file, name); }
        catch (XmlException wrong)
        {
            Report($"{file}:{wrong.LineNumber}: {wrong.Message}");
            // While somebody types, the last good state stays.
            Root ??= new NodePlan(new XElement("Node"), file, name);
        }
    }

    /// <summary>A copy that is in no scene yet; none of its hooks has run.</summary>
    public SceneObject Build()
    {
        var building = new TemplateBuild();
        var root = building.Add(Root, null);
        building.SetValues();
        World.Current.Assets.Watch?.Note(this, root);
        return root;
    }

    /// <summary>A copy under a parent, or at the top of the active scene. Its creation and activation hooks run in this call.</summary>
    public SceneObject Instantiate(SceneObject? parent = null)
    {
        var made = Build();
        made.Name += "(Clone)";
        made.SetParent(parent);
        return made;
    }

    public override string ToString() => Path;
}
