using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A public field or property that can be read and written.</summary>
public sealed record Member(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    static readonly ConcurrentDictionary<Type, Member[]> known = new();

    /// <summary>A type's members, those of its base types first.</summary>
    public static Member[] Of(Type type) => known.GetOrAdd(type, Collect);

    public static Member? Find(Type type, string name)
    {
        var members = Of(type);
        return Array.FindLast(members, member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    static Member[] Collect(Type type)
    {
        const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        if (type.BaseType == null) return [];
        var own = new List<Member>();
        foreach (var field in type.GetFields(Public))
            if (!field.IsInitOnly) own.Add(new(field.Name, field.FieldType, field.GetValue, field.SetValue));
        foreach (var property in type.GetProperties(Public))
            if (property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                own.Add(new(property.Name, property.PropertyType, property.GetValue, property.SetValue));
        // An overridden property is known once.
        return [.. Of(type.BaseType).Where(member => own.All(other => other.Name != member.Name)), .. own];
    }
}

/// <summary>Component types by their simple name, over all loaded programs that use the engine.</summary>
static class ComponentTypes
{
    static readonly Lock collecting = new();
    static int assemblies;

    /// <summary>Never changed, only replaced.</summary>
    static volatile Dictionary<string, Type> all = [];

    public static Type? Find(string name)
    {
        if (all.TryGetValue(name, out var type)) return type;
        lock (collecting)
        {
            // One that was loaded since may have it.
            var loaded = AppDomain.CurrentDomain.GetAssemblies();
            if (loaded.Length != assemblies)
            {
                all = Collect(loaded);
                assemblies = AppDomain.CurrentDomain.GetAssemblies().Length;
            }
            return all.GetValueOrDefault(name);
        }
    }

    static Dictionary<string, Type> Collect(Assembly[] loaded)
    {
        var engine = typeof(Component).Assembly;
        var users = new HashSet<Assembly> { engine };
        foreach (var assembly in loaded) AddUsers(assembly);
        var found = new Dictionary<string, Type>();
        foreach (var assembly in users)
        {
            foreach (var type in assembly.GetTypes())
                if (!type.IsAbstract && type.IsSubclassOf(typeof(Component)) && !found.TryAdd(type.Name, type))
                    Log.Error($"Templates can't tell {type.FullName} from {found[type.Name].FullName}");
        }
        return found;

        // Also those that nobody has called yet and that are therefore not loaded.
        void AddUsers(Assembly assembly)
        {
            var references = assembly.GetReferencedAssemblies();
            if (references.All(other => other.Name != engine.GetName().Name) || !users.Add(assembly)) return;
            foreach (var other in references)
                if (File.Exists(Path.Combine(AppContext.BaseDirectory, other.Name + ".dll"))) AddUsers(Assembly.Load(other));
        }
    }
}
