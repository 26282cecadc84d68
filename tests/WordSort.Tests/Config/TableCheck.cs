using System.Text.Json;
using Engine;

namespace WordSort.Tests;

/// <summary>Finds what reading a table forgives: columns that no record has, and those that a row forgot.</summary>
static class TableCheck
{
    /// <summary>Says what is wrong with a built-in table; nothing is the best answer.</summary>
    /// <param name="optional">columns, as "Type.column", that may stay away</param>
    public static List<string> Run<T>(string path, params string[] optional)
    {
        if (World.Current.Assets.Text(path) is not { } text) return [path + " is missing"];
        var faults = new List<string>();
        Check(typeof(T), JsonDocument.Parse(text).RootElement, path);
        return faults;

        void Check(Type type, JsonElement json, string place)
        {
            if (json.ValueKind == JsonValueKind.Array)
            {
                var item = type.GetElementType() ?? type.GetGenericArguments()[0];
                foreach (var (index, element) in json.EnumerateArray().Index()) Check(item, element, $"{place}[{index}]");
                return;
            }
            if (json.ValueKind != JsonValueKind.Object) return;
            var columns = JsonConvertUtils.Options.GetTypeInfo(type).Properties.Where(column => column.Set != null || column.AssociatedParameter != null).ToDictionary(column => column.Name);
            foreach (var member in json.EnumerateObject())
            {
                if (columns.Remove(member.Name, out var column)) Check(column.PropertyType, member.Value, $"{place}.{member.Name}");
                else faults.Add($"{place}.{member.Name} is unknown");
            }
            faults.AddRange(columns.Keys.Where(name => !optional.Contains($"{type.Name}.{name}")).Select(name => $"{place}.{name} is missing"));
        }
    }
}
