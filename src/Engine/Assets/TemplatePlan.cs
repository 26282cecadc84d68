/*
 * Reads the XML of a template into plans: a NodePlan for an object, a ComponentPlan for a
 * component or list entry, a Setting for an attribute. Inheritance is settled while a NodePlan is
 * constructed: it takes over the contents of the root it starts from, then lays its own element
 * over them, so TemplateBuild sees finished plans only. Plans are shared between templates and
 * copies; laying one over another therefore makes a new plan and leaves both as they were.
 */
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A value as it stands in a file, and once it was read, as what it means.</summary>
sealed class Setting(XAttribute written, string file)
{
    /// <summary>
    /// File stays with the setting through all merging, since it decides where a reference starts.
    /// </summary>
    public readonly string Name = written.Name.LocalName, Text = written.Value, File = file, Place = ComponentPlan.PlaceOf(written, file);
    /// <summary>
    /// Filled by TemplateBuild when the first copy needs the value; it means something only once
    /// IsRead is true.
    /// </summary>
    public object? Value;
    public bool IsRead;

    public void Report(string problem) => Template.Report($"{Place}: {problem}");
}

/// <summary>A component, or one entry of a list in a component, before it is made.</summary>
sealed class ComponentPlan
{
    public readonly string TypeName, Place;
    public readonly List<Setting> Settings;
    public readonly List<(string Member, List<ComponentPlan> Entries)> Lists;

    public ComponentPlan(XElement element, string file)
    {
        TypeName = element.Name.LocalName;
        Place = PlaceOf(element, file);
        Settings = [.. element.Attributes().Select(attribute => new Setting(attribute, file))];
        // A child element names a member and its own children are the entries: Items with two
        // Entry elements inside becomes ("Items", two plans). Entries are read by this same
        // constructor, so they may hold lists too.
        Lists = [.. element.Elements().Select(list => (list.Name.LocalName, list.Elements().Select(entry => new ComponentPlan(entry, file)).ToList()))];
    }

    /// <summary>
    /// Place comes from the upper plan, so reports name the line that was laid over. A list given
    /// above replaces the one below entirely, its entries are not merged; list names are compared
    /// by exact case, unlike those of settings.
    /// </summary>
    ComponentPlan(ComponentPlan below, ComponentPlan above)
    {
        (TypeName, Place) = (below.TypeName, above.Place);
        Settings = Merge(below.Settings, above.Settings);
        Lists = [.. below.Lists.Where(list => above.Lists.All(other => other.Member != list.Member)), .. above.Lists];
    }

    ComponentPlan(ComponentPlan plan, List<Setting> settings) => (TypeName, Place, Settings, Lists) = (plan.TypeName, plan.Place, settings, plan.Lists);

    public ComponentPlan Under(ComponentPlan above) => new(this, above);

    /// <summary>
    /// The lists stay as they are, only the settings are exchanged.
    /// </summary>
    public ComponentPlan With(List<Setting> settings) => new(this, settings);

    /// <summary>
    /// Overridden settings drop out and the upper ones go to the end, so they also run last: size
    /// and tag below with Size above give tag, Size.
    /// </summary>
    public static List<Setting> Merge(List<Setting> below, List<Setting> above) =>
        [.. below.Where(setting => above.All(other => !other.Name.Equals(setting.Name, StringComparison.OrdinalIgnoreCase))), .. above];

    /// <summary>
    /// The line is known only because ReadXml loads with SetLineInfo; otherwise it would be 0.
    /// </summary>
    public static string PlaceOf(IXmlLineInfo at, string file) => $"{file}:{at.LineNumber}";
}

/// <summary>An object before it is made, all templates that it starts from already laid under it.</summary>
sealed class NodePlan
{
    public readonly string Name;
    public readonly List<Setting> Settings = [];
    public readonly List<ComponentPlan> Components = [];
    public readonly List<NodePlan> Children = [];

    /// <summary>The files whose root this is: what they point to is found from here.</summary>
    public readonly List<string> RootOf = [];
    /// <summary>
    /// How many entries at the front of each list came from a template. Lay replaces these in place
    /// and appends new ones behind them, so the counts stay right.
    /// </summary>
    readonly int inheritedChildren, inheritedComponents;

    /// <summary>
    /// A name is passed only for the root of a file; that is how the root is told from nodes
    /// inside.
    /// </summary>
    public NodePlan(XElement element, string file, string? name = null)
    {
        if (name != null) RootOf.Add(file);
        // The name of a template's root is not taken over: a nested node without a name is called
        // "Node".
        Name = element.Attribute("name")?.Value ?? name ?? "Node";
        if (element.Attribute("template")?.Value is { } path)
        {
            if (World.Current.Assets.Template(path) is { } template)
            {
                // The lists are copied but their plans are shared with the other template.
                Settings.AddRange(template.Root.Settings);
                Components.AddRange(template.Root.Components);
                Children.AddRange(template.Root.Children);
                RootOf.AddRange(template.Root.RootOf);
            }
            else Template.Report($"{ComponentPlan.PlaceOf(element, file)}: there is no template \"{path}\"");
        }
        (inheritedChildren, inheritedComponents) = (Children.Count, Components.Count);
        var own = element.Attributes().Where(attribute => attribute.Name.LocalName is not ("name" or "template"))
            .Select(attribute => new Setting(attribute, file)).ToList();
        Settings = ComponentPlan.Merge(Settings, own);
        foreach (var part in element.Elements())
        {
            if (part.Name.LocalName == "Node") Lay(new NodePlan(part, file));
            else Lay(new ComponentPlan(part, file));
        }
    }

    /// <summary>
    /// Both have the same name, by which Lay matched them. The roots of both are kept, because the
    /// upper node may start from a template of its own.
    /// </summary>
    NodePlan(NodePlan below, NodePlan above)
    {
        Name = below.Name;
        Settings = ComponentPlan.Merge(below.Settings, above.Settings);
        Components.AddRange(below.Components);
        Children.AddRange(below.Children);
        RootOf.AddRange([.. below.RootOf, .. above.RootOf]);
        (inheritedChildren, inheritedComponents) = (Children.Count, Components.Count);
        foreach (var component in above.Components) Lay(component);
        foreach (var child in above.Children) Lay(child);
    }

    // Only what came with a template is laid over: two children of one name in the same file are two children.
    void Lay(NodePlan child)
    {
        // With one inherited child "Close" and two written "Item" nodes, the search covers only
        // index 0, so both Items are appended.
        var at = Children.FindIndex(0, inheritedChildren, other => other.Name == child.Name);
        if (at < 0) Children.Add(child);
        else Children[at] = new NodePlan(Children[at], child);
    }

    void Lay(ComponentPlan component)
    {
        var at = Components.FindIndex(0, inheritedComponents, other => other.TypeName == component.TypeName);
        if (at < 0) Components.Add(component);
        else Components[at] = Components[at].Under(component);
    }
}
