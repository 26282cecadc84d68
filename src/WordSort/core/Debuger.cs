using System.Collections;
using System.Reflection;
using System.Text;

namespace WordSort;

/// <summary>Log lines in colour, and the dump of whole objects for people at work on the game.</summary>
public static class Debuger
{
    public enum Color { none, green, black, blue, cyan, white, yellow, red, grey, magenta }

    /// <summary>Objects may point back to themselves.</summary>
    const int DeepestDump = 12;

    sealed class Switches
    {
        public bool Log = true, TopInfo = true;
    }

    static readonly PerWorld<Switches> switches = new(() => new());

    /// <summary>A development build; the start of the game sets it.</summary>
    public static bool EnableLog { get => switches.Value.Log; set => switches.Value.Log = value; }

    /// <summary>Whether the debug window shows its line at the top.</summary>
    public static bool EnableTopInfo { get => switches.Value.TopInfo; set => switches.Value.TopInfo = value; }

    /// <summary>Holds the last dump.</summary>
    public static StringBuilder sb { get; } = new();

    public static void LogError(object? message, Color color = Color.red) => Debug.LogError(FormatMessage(message, color));

    /// <summary>Writes nothing in any build: only errors reach the log.</summary>
    public static void Log(object? message, Color color = Color.none, string tag = "") { }

    public static void LogBanner(object? message, int depth = 0, Color color = Color.none)
    {
        var line = new string('=', Math.Max(0, 16 - 2 * depth));
        Log(FormatMessage(new string(' ', 2 * depth) + line + message + line, color));
    }

    public static string FormatMessage(object? message, Color color = Color.none, bool bold = false, bool italic = false)
    {
        var text = color == Color.none ? $"{message}" : $"<color={color}>{message}</color>";
        if (bold) text = $"<b>{text}</b>";
        return italic ? $"<i>{text}</i>" : text;
    }

    public static void DumpObject(object? value, string title = "")
    {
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
            if (level < DeepestDump) Dump(value, level + 1);
            else sb.Append("...\n");
        }
        sb.Append(' ', 2 * (level - 1)).Append(close).Append('\n');
    }
}
