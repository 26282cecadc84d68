using System.Reflection;
using System.Text;

namespace WordSort;

/// <summary>All that an object holds, as text, for people at work on the game: it may be private, so players' builds say nothing.</summary>
public static class ObjectDump
{
    /// <param name="withPrivate">also what others can't see</param>
    public static string DumpObject(object? shown, bool withPrivate)
    {
        if (!GameDefine.LogEnabled) return "";
        if (shown == null) return "NULL";
        var (which, text) = (BindingFlags.Instance | BindingFlags.Public | (withPrivate ? BindingFlags.NonPublic : 0), new StringBuilder($"[{shown.GetType().Name}]\nFields:\n"));
        foreach (var field in shown.GetType().GetFields(which)) Add(field.FieldType, field.Name, () => field.GetValue(shown));
        text.Append("Properties:\n");
        foreach (var property in shown.GetType().GetProperties(which).Where(static property => property.CanRead && property.GetIndexParameters().Length == 0))
            Add(property.PropertyType, property.Name, () => property.GetValue(shown));
        return text.ToString();

        void Add(Type type, string name, Func<object?> read)
        {
            // What can't be read is left out.
            try { text.Append($"  {type.Name} {name} = {read()}\n"); }
            catch (TargetInvocationException) { }
        }
    }
}
