/*
 * Turns an object into a dictionary by way of a JSON tree, so JsonConvertUtils.Options decides
 * names and members; null gives an empty one, and a list or plain number throws.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace WordSort;

public static class ObjectToDictionaryHelper
{
    public static Dictionary<string, object?> ToObjectDictionary(object? value) =>
        Members(value).ToDictionary(member => member.Key, member => (object?)member.Value);

    public static Dictionary<string, string?> ToStringDictionary(object? value) =>
        Members(value).ToDictionary(member => member.Key, member => member.Value?.ToString());

    static JsonObject Members(object? value) => JsonSerializer.SerializeToNode(value, JsonConvertUtils.Options)?.AsObject() ?? [];
}
