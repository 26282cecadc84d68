using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Key frames of an object and of all below it, written in a file under "Clips/". An <see cref="Animator"/> plays them:
/// <code>
/// &lt;Animation length="0.5" loop="false"&gt;
///   &lt;Track object="Panel" value="scale" keys="0 0.3; 0.15 1.08 OutQuad; 0.23 1"/&gt;
///   &lt;Track value="Group.alpha" keys="0 0; 0.1 1"/&gt;
///   &lt;Call at="0.4" object="Panel" operation="PanelUI.Opened" argument="3"/&gt;
/// &lt;/Animation&gt;
/// </code>
/// An object is a path from the animator's own one, which it is when left out. A value is position, x, y, size, scale, rotation or active,
/// or a public member of a component. Each key is a time, the value, and the ease on the way there; smooth="true" swings through the keys
/// in place of resting at each. The length is that of the last key unless it is given.
/// </summary>
public sealed class Animation
{
    public const string Kind = ".xml";

    internal Animation(float length) => (Path, Length) = ("", length);

    internal Animation(string path, string file)
    {
        Path = path;
        try { Read(Template.ReadXml(file), file); }
        catch (XmlException wrong) { Template.Report($"{file}:{wrong.LineNumber}: {wrong.Message}"); }
    }

    public string Path { get; }

    /// <summary>The last part of the path, by which it is played.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public float Length { get; private set; }
    public bool Loop { get; private set; }

    internal AnimationTrack[] Tracks { get; private set; } = [];
    internal AnimationCall[] Calls { get; private set; } = [];

    /// <summary>For templates: the animation at a path.</summary>
    public static Animation Parse(string path) => World.Current.Assets.Animation(path) ?? throw new FormatException("there is no such file");

    void Read(XElement root, string file)
    {
        var (tracks, calls) = (new List<AnimationTrack>(), new List<AnimationCall>());
        foreach (var element in root.Elements())
        {
            Try(element, file, () =>
            {
                var attributes = new Attributes(element);
                if (element.Name == "Track") tracks.Add(new(attributes, ComponentPlan.PlaceOf(element, file)));
                else if (element.Name == "Call") calls.Add(new(attributes, ComponentPlan.PlaceOf(element, file)));
                else throw new FormatException($"there is no {element.Name}, only Track and Call");
                attributes.End();
            });
        }
        Tracks = [.. tracks];
        Calls = [.. calls.OrderBy(call => call.At)];
        Length = Math.Max(Tracks.Max(track => (float?)track.Length) ?? 0, Calls.Max(call => (float?)call.At) ?? 0);
        Try(root, file, () =>
        {
            var attributes = new Attributes(root);
            Loop = attributes.Get("loop", false);
            var length = attributes.Get("length", Length);
            attributes.End();
            if (length < Length) throw new FormatException($"length: something comes at {Length}, after the end");
            Length = length;
        });
    }

    static void Try(XElement element, string file, Action read)
    {
        try { read(); }
        catch (FormatException wrong) { Template.Report($"{ComponentPlan.PlaceOf(element, file)}: {wrong.Message}"); }
    }

    public override string ToString() => Path;

    /// <summary>An element's attributes, each asked for once.</summary>
    internal sealed class Attributes(XElement element)
    {
        readonly Dictionary<string, string> left = element.Attributes().ToDictionary(each => each.Name.LocalName, each => each.Value);

        public string? Get(string name) => left.Remove(name, out var text) ? text : null;

        public T Get<T>(string name, T without)
        {
            if (Get(name) is not { } text) return without;
            try { return (T)ValueReader.Read(typeof(T), text)!; }
            catch (FormatException wrong) { throw new FormatException($"{name}: {wrong.Message}"); }
        }

        public void End()
        {
            if (left.Count > 0) throw new FormatException($"a {element.Name} has no {left.Keys.First()}");
        }
    }
}

/// <summary>An operation of a component that is called when the animation passes a time.</summary>
sealed class AnimationCall
{
    public readonly float At;
    public readonly string Object, Place;
    public readonly Type Component;
    readonly MethodInfo operation;
    readonly object?[] arguments = [];

    public AnimationCall(Animation.Attributes attributes, string place)
    {
        Place = place;
        At = attributes.Get("at", 0f);
        Object = attributes.Get("object") ?? "";
        var name = attributes.Get("operation") ?? "";
        var argument = attributes.Get("argument");
        if (name.Split('.') is not [var type, var method]) throw new FormatException($"operation: '{name}' should be Component.Operation");
        Component = ComponentTypes.Find(type) ?? throw new FormatException($"there is no component {type}");
        operation = Array.Find(Component.GetMethods(), each => each.Name == method && each.GetParameters().Length == (argument == null ? 0 : 1))
            ?? throw new FormatException($"{type} has no public operation {method} {(argument == null ? "without" : "with one")} argument");
        if (argument != null) arguments = [ValueReader.Read(operation.GetParameters()[0].ParameterType, argument)];
    }

    public void Invoke(Component component)
    {
        try { operation.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null); }
        catch (Exception failure) { Log.Exception(failure, $"{operation.Name} of {component}, called by an animation"); }
    }
}
