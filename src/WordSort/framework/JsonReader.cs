using System.Text.Json;
using System.Text.Json.Nodes;

namespace WordSort;

/// <summary>One node of a JSON text. What is missing reads as an empty text.</summary>
public sealed partial class JsonReader(JsonNode? json)
{
    static readonly JsonDocumentOptions forgiving = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    JsonNode? json = json;

    /// <exception cref="JsonException">The text is no JSON.</exception>
    public JsonReader(string text) : this(JsonNode.Parse(text, documentOptions: forgiving)) { }

    public bool HasKey(string key) => json is JsonObject members && members.ContainsKey(key);

    public string ReadString(string key)
    {
        if (HasKey(key)) return Text(Child(key));
        Debug.LogError("JsonReader.ReadString() Error key not found " + key);
        return "";
    }

    JsonNode? Child(string key) => json is JsonObject members ? members[key] : null;

    static string Text(JsonNode? node) => node?.ToString() ?? "";
}
