/*
 * Turns objects into text by reflection, in two ways. LogList and LogFields write one flat line
 * per value to the log, while DumpObject walks nested values into the shared sb and leaves it to
 * the caller to read them there. Dump and DumpMembers call each other, one level deeper each time,
 * until DeepestDump stops them. As sb is a single static buffer, only one dump may run at a time.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace WordSort;

/// <summary>Dumps whole objects, for people at work on the game.</summary>
public static partial class Debuger
{
    /// <summary>Objects may point back to themselves.</summary>
    const int DeepestDump = 12;

    /// <summary>
    /// Takes GameDefine.LogEnabled at the first use in a world; after that only EnableLog changes
    /// it.
    /// </summary>
    static readonly PerWorld<StrongBox<bool>> log = new(() => new(GameDefine.LogEnabled));

    public static bool EnableLog { get => log.Value.Value; set => log.Value.Value = value; }

    /// <summary>Holds the last dump.</summary>
    public static StringBuilder sb { get; } = new();

    public static void LogBanner(object? message, int depth = 0, Color color = Color.none)
    {
        // The bars shrink as the indent grows: depth 3 gives 6 spaces and 10 signs on either side,
        // and from depth 8 on there are none. Max keeps the count from going negative, which the
        // string constructor rejects; depth itself must not be negative for the same reason.
        var line = new string('=', Math.Max(0, 16 - 2 * depth));
        Log(FormatMessage(new string(' ', 2 * depth) + line + message + line, color));
    }

    /// <summary>An array or a list, with what each element holds.</summary>
    public static void LogList<T>(IEnumerable<T> values)
    {
        if (EnableLog) Log(string.Join('\n', values.Select(Describe)));
    }

    public static void LogFields<T>(T value)
    {
        if (EnableLog) Log(Describe(value));
    }

    /// <summary>
    /// Reads the members of the static type T, so a derived object in a list of its base type shows
    /// only what the base has. Indexers are left out because they can't be read without arguments.
    /// </summary>
    static string Describe<T>(T value) => string.Join(", ",
        typeof(T).GetFields().Where(field => !field.IsStatic).Select(field => $"{field.Name} = {field.GetValue(value)}")
            .Concat(typeof(T).GetProperties(BindingFlags.Instance | BindingFlags.Public).Where(property => property.GetIndexParameters().Length == 0)
                .Select(property => $"{property.Name} = {property.GetValue(value)}")));

    public static void DumpObject(object? value, string title = "")
    {
        // With logging off, sb keeps the text of the dump before.
        if (!EnableLog) return;
        sb.Clear();
        var titled = !string.IsNullOrWhiteSpace(title);
        if (titled) sb.Append(title).Append("\n{");
        Dump(value, 2);
        if (titled) sb.Append("\n}");
    }

    static void Dump(object? value, int level)
    {
        switch (value)
        {
            case null:
                sb.Append("null\n");
                break;
            case string text:
                sb.Append($"\"{text}\"\n");
                break;
            // These end the walk with their own ToString, so a struct's fields are not listed one
            // by one.
            case ValueType or Type or Delegate:
                sb.Append($"{value}\n");
                break;
            case IDictionary map:
                DumpMembers(map.Keys.Cast<object>().Select(key => ($"{key}", map[key])), '{', '}', level);
                break;
            case IList list:
                DumpMembers(list.Cast<object?>().Select((item, index) => ($"{index}", item)), '[', ']', level);
                break;
            default:
                // Properties are not looked at; an object without public instance fields is shown
                // by its ToString in braces.
                var fields = value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public);
                if (fields.Length == 0) sb.Append($"{{ {value} }}\n");
                else DumpMembers(fields.Select(field => (field.Name, field.GetValue(value))), '{', '}', level);
                break;
        }
    }

    static void DumpMembers(IEnumerable<(string Name, object? Value)> members, char open, char close, int level)
    {
        sb.Append(open).Append('\n');
        foreach (var (name, value) in members)
        {
            sb.Append(' ', 2 * level).Append(name).Append(" = ");
            // DumpObject starts at level 2, so members are named down to level 12, and there even
            // a plain number is written as "...". This is what ends a cycle.
            if (level < DeepestDump) Dump(value, level + 1);
            else sb.Append("...\n");
        }
        sb.Append(' ', 2 * (level - 1)).Append(close).Append('\n');
    }
}
