/*
 * Makes live objects from a NodePlan in two passes. Add walks the plan, makes the objects with
 * their placement and components, and queues each component with its plan and scope. SetValues
 * then works through that queue, when the whole tree stands, so that a "@" reference may point to
 * an object that comes later in the file. TemplateScope is a chain, innermost first, that tells
 * from which object the paths of a file start. Place, AddComponent and the static SetValues also
 * serve TemplateWatch on objects that are already live.
 */
using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>Where the references of one file begin.</summary>
sealed record TemplateScope(string File, SceneObject Root, TemplateScope? Above)
{
    public static TemplateScope? Enter(TemplateScope? scope, NodePlan plan, SceneObject node)
    {
        // Most nodes begin no file and hand on the scope they got. If file A has a child made from
        // template B, that child adds B: what B wrote is found from the child, what A wrote on the
        // same child still from A's root.
        foreach (var file in plan.RootOf) scope = new(file, node, scope);
        return scope;
    }

    /// <summary>
    /// The nearest entry of that file wins, so a template nested in another copy of itself points
    /// into its own copy. The outermost root answers for a file that is not in the chain.
    /// </summary>
    public SceneObject RootFor(string file) => Above == null || File == file ? Root : Above.RootFor(file);
}

/// <summary>Makes one copy of a template: first all objects and components, then their values, which may point to any of them.</summary>
sealed class TemplateBuild
{
    /// <summary>
    /// Filled by Add in the order of the tree and not emptied by SetValues: one instance serves one
    /// build.
    /// </summary>
    readonly List<(Component Target, ComponentPlan Plan, TemplateScope Scope)> unset = [];

    /// <summary>
    /// Without a scope the plan must be the root of a file, since only then does Enter yield one
    /// for the components below.
    /// </summary>
    public SceneObject Add(NodePlan plan, SceneObject? parent, TemplateScope? scope = null)
    {
        var node = new SceneObject(plan.Name);
        if (parent != null) node.Attach(parent, keepWorld: false);
        scope = TemplateScope.Enter(scope, plan, node);
        foreach (var setting in plan.Settings) Place(node, setting);
        foreach (var component in plan.Components)
            if (AddComponent(node, component) is { } added) unset.Add((added, component, scope!));
        foreach (var child in plan.Children) Add(child, node, scope);
        return node;
    }

    /// <summary>
    /// Null when the type is unknown; that is reported here, and callers go on with the rest.
    /// </summary>
    public static Component? AddComponent(SceneObject node, ComponentPlan plan)
    {
        if (ComponentTypes.Find(plan.TypeName) is { } type) return node.Add(type);
        Template.Report($"{plan.Place}: there is no component {plan.TypeName}");
        return null;
    }

    public void SetValues()
    {
        foreach (var (target, plan, scope) in unset) SetValues(target, plan, scope);
    }

    /// <summary>
    /// Takes any object, because entries of a list are filled the same way as components. Each
    /// setting is tried by itself, so a bad one is reported and the others are still set.
    /// </summary>
    public static void SetValues(object target, ComponentPlan plan, TemplateScope scope)
    {
        var type = target.GetType();
        foreach (var setting in plan.Settings)
        {
            if (Member.Find(type, setting.Name) is not { } member)
            {
                setting.Report($"{type.Name} has no public field or property {setting.Name}");
                continue;
            }
            try
            {
                // The root depends on the file in which this attribute stands, not on the one that
                // brought the component.
                member.Set(target, Value(member.Type, setting, scope.RootFor(setting.File)));
            }
            catch (FormatException wrong) { setting.Report($"{setting.Name}: {wrong.Message}"); }
            catch (Exception failure) { setting.Report($"{setting.Name}: {(failure.InnerException ?? failure).Message}"); }
        }
        // Each list replaces the member's value as a whole. The type of an entry comes from the
        // member, so the name of its element plays no part.
        foreach (var (name, plans) in plan.Lists)
        {
            if (Member.Find(type, name) is not { } member || ValueReader.ElementType(member.Type) is not { } element)
            {
                Template.Report($"{plan.Place}: {type.Name} has no public list {name}");
                continue;
            }
            var entries = new List<object?>();
            foreach (var entry in plans)
            {
                // Stays boxed while it is filled, so the values of a struct also reach the
                // instance that is added.
                var made = Activator.CreateInstance(element)!;
                SetValues(made, entry, scope);
                entries.Add(made);
            }
            member.Set(target, ValueReader.ToList(member.Type, element, entries));
        }
    }

    static object? Value(Type type, Setting setting, SceneObject root)
    {
        // Empty text clears a reference; for a list of references it gives an empty list.
        if (IsReference(type)) return setting.Text == "" ? null : Resolve(type, setting.Text, root);
        if (ValueReader.ElementType(type) is { } element && IsReference(element))
        {
            var targets = setting.Text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            return ValueReader.ToList(type, element, [.. targets.Select(target => Resolve(element, target, root))]);
        }
        // Lists and materials belong to one copy; plain values are read once for all.
        if (typeof(IList).IsAssignableFrom(type) || type == typeof(Material)) return ValueReader.Read(type, setting.Text);
        // The plan, and with it the setting, is shared by all copies, so the value is kept there.
        // IsRead is needed because null can be a proper result.
        if (!setting.IsRead)
        {
            setting.Value = ValueReader.Read(type, setting.Text);
            setting.IsRead = true;
        }
        return setting.Value;
    }

    /// <summary>
    /// IsSubclassOf is false for the type itself, hence the extra test for Component.
    /// </summary>
    static bool IsReference(Type type) => type == typeof(SceneObject) || type == typeof(Box) || type.IsSubclassOf(typeof(Component)) || type == typeof(Component);

    static object Resolve(Type type, string text, SceneObject root)
    {
        // The text is not empty here: Value has sorted out "" and splitting drops empty entries.
        if (text[0] != '@') throw new FormatException($"'{text}' should point to an object of this template, such as @Panel/Title");
        var path = text[1..];
        var node = path == "" ? root : root.Find(path) ?? (path.Contains('/') ? null : root.FindDeep(path));
        if (node == null) throw new FormatException($"there is no object {text}");
        if (type == typeof(SceneObject)) return node;
        if (type == typeof(Box)) return node.Box;
        return node.Get(type) ?? throw new FormatException($"{text} has no {type.Name}");
    }

    /// <summary>
    /// Names are matched by exact case. Settings run in their order in the plan, so a later
    /// "anchor" changes what "fill" has set.
    /// </summary>
    public static void Place(SceneObject node, Setting setting)
    {
        var (box, text) = (node.Box, setting.Text);
        try
        {
            switch (setting.Name)
            {
                case "active": node.ActiveSelf = bool.Parse(text); break;
                case "tag": node.Tag = text; break;
                case "layer": node.Layer = int.Parse(text); break;
                case "anchor": box.Anchor = Two(text); break;
                case "anchorMin": box.AnchorMin = Two(text); break;
                case "anchorMax": box.AnchorMax = Two(text); break;
                case "pivot": box.Pivot = Two(text); break;
                case "position": box.AnchoredPosition3 = Three(text, 0); break;
                case "size": box.SizeDelta = Two(text); break;
                case "rotation": box.Rotation = text.Contains(' ') ? Three(text, 0) : new(0, 0, ValueReader.Numbers(text, 1)[0]); break;
                // "2" gives 2 on all axes, "2 3" leaves the third at 1.
                case "scale": box.Scale = text.Contains(' ') ? Three(text, 1) : new(ValueReader.Numbers(text, 1)[0]); break;
                // Margins to the parent's edges: left, bottom, right, top.
                case "fill":
                    // "10 20 30 40" gives OffsetMin (10, 20) and OffsetMax (-30, -40): the upper
                    // offsets are negated because a margin points inwards.
                    var margin = ValueReader.Numbers(text, 4);
                    (box.AnchorMin, box.AnchorMax) = (Vector2.Zero, Vector2.One);
                    (box.OffsetMin, box.OffsetMax) = (new(margin[0], margin[1]), new(-margin[2], -margin[3]));
                    break;
                default: setting.Report($"an object has no {setting.Name}"); break;
            }
        }
        catch (FormatException wrong) { setting.Report($"{setting.Name}: {wrong.Message}"); }
    }

    static Vector2 Two(string text) => ValueReader.Numbers(text, 2) is var numbers ? new(numbers[0], numbers[1]) : default;

    /// <summary>
    /// Two numbers are completed by the third given here, and one number stands for the first two:
    /// position "5" becomes (5, 5, 0). Four are refused.
    /// </summary>
    static Vector3 Three(string text, float third)
    {
        var numbers = ValueReader.Numbers(text, text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length == 3 ? 3 : 2);
        return new(numbers[0], numbers[1], numbers.Length == 3 ? numbers[2] : third);
    }
}
