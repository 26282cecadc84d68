/*
 * Keeps live copies in step with their files while the program runs. File events are passed to the
 * main thread and gathered into one Reload, which reads the templates again and calls Update for
 * each living copy that Template.Build has noted. Update walks the old plan, the new plan and the
 * live tree side by side and applies the differences, so values that the game changed meanwhile
 * stay unless their text in the file changed too; lists are the exception and are set anew.
 */
namespace Engine;

/// <summary>For development: lays changes of template files over the copies that are in the scene.</summary>
sealed class TemplateWatch : IDisposable
{
    readonly FileSystemWatcher watcher;
    /// <summary>
    /// Weak, so that being watched keeps no copy in memory; Reload drops the dead ones.
    /// </summary>
    readonly List<(Template Template, WeakReference<SceneObject> Copy)> copies = [];
    readonly Func<IEnumerable<Template>> templates;
    /// <summary>
    /// True from the first event until Reload begins, so that the events in between start no second
    /// one.
    /// </summary>
    bool waiting;

    public TemplateWatch(string folder, Func<IEnumerable<Template>> templates)
    {
        this.templates = templates;
        // Taken here because the watcher raises its events on other threads.
        var main = World.Current.MainThread;
        watcher = new FileSystemWatcher(folder, "*" + Template.Kind) { IncludeSubdirectories = true, EnableRaisingEvents = true };
        watcher.Changed += Report;
        watcher.Created += Report;
        watcher.Renamed += Report;

        // An editor writes in several steps: look a little later, once.
        void Report(object sender, FileSystemEventArgs change) => main.Post(() =>
        {
            if (waiting) return;
            waiting = true;
            World.Current.Tweens.Call(0.1f, Reload, realTime: true);
        });
    }

    internal void Note(Template template, SceneObject copy) => copies.Add((template, new(copy)));

    internal void Reload()
    {
        waiting = false;
        copies.RemoveAll(copy => !copy.Copy.TryGetTarget(out var node) || !node.Alive());
        // Any template may contain the changed one, so all are read anew and compared.
        foreach (var template in templates())
        {
            // Must be taken before Read, which replaces Root. After an XML error Root is still
            // this plan and no setting differs.
            var before = template.Root;
            template.Read();
            // Only copies of the template itself are noted. One nested in another template is
            // reached through the plan of the outer one, which contains it.
            foreach (var (owner, copy) in copies)
                if (owner == template && copy.TryGetTarget(out var node)) Update(node, before, template.Root, null);
        }
    }

    static void Update(SceneObject node, NodePlan before, NodePlan after, TemplateScope? scope)
    {
        scope = TemplateScope.Enter(scope, after, node);
        foreach (var setting in Changed(before.Settings, after.Settings)) TemplateBuild.Place(node, setting);
        // A component whose type name is gone from the plan is destroyed before new ones are
        // added.
        foreach (var component in before.Components.Where(old => after.Components.All(other => other.TypeName != old.TypeName)))
            Find(node, component)?.Destroy();
        foreach (var component in after.Components)
        {
            var old = before.Components.Find(other => other.TypeName == component.TypeName);
            // An old component that the live object no longer has is skipped, not made again.
            if ((old == null ? TemplateBuild.AddComponent(node, component) : Find(node, component)) is not { } live) continue;
            // A new component gets all its values, an old one those whose text changed, and its
            // lists in any case.
            TemplateBuild.SetValues(live, old == null ? component : component.With(Changed(old.Settings, component.Settings)), scope!);
        }
        // Live children already matched. With this, siblings of one name are paired in their
        // order, and none of them is destroyed below.
        var taken = new List<SceneObject>();
        // Old plans without a partner so far; what is left after the loop was removed from the
        // file.
        var gone = new List<NodePlan>(before.Children);
        foreach (var child in after.Children)
        {
            // Two "Item" before and three after: the first two use up the old plans and are
            // updated, the third finds none and is added.
            var old = gone.Find(other => other.Name == child.Name);
            var live = old == null ? null : node.Children.FirstOrDefault(other => other.Name == child.Name && !taken.Contains(other));
            if (old != null) gone.Remove(old);
            if (live != null) Update(live, old!, child, scope);
            else if (old == null) live = AddChild(node, child, scope!);
            if (live != null) taken.Add(live);
        }
        foreach (var child in gone) node.Children.FirstOrDefault(other => other.Name == child.Name && !taken.Contains(other))?.Destroy();
    }

    static SceneObject AddChild(SceneObject parent, NodePlan plan, TemplateScope scope)
    {
        // In its place but switched off, so that its references are found and no hook runs before its values are set.
        var building = new TemplateBuild();
        var child = building.Add(plan, null, scope);
        // What the plan asked for, so that a child written as inactive is inactive in the end as
        // well.
        var active = child.ActiveSelf;
        child.ActiveSelf = false;
        child.SetParent(parent);
        building.SetValues();
        child.ActiveSelf = active;
        return child;
    }

    static Component? Find(SceneObject node, ComponentPlan plan) => ComponentTypes.Find(plan.TypeName) is { } type ? node.Get(type) : null;

    /// <summary>
    /// Compared by text. A setting that is new has no old text and counts as changed; one that was
    /// taken out is not returned, so the copy keeps its last value.
    /// </summary>
    static List<Setting> Changed(List<Setting> before, List<Setting> after) =>
        [.. after.Where(setting => before.Find(other => other.Name == setting.Name)?.Text != setting.Text)];

    public void Dispose() => watcher.Dispose();
}
