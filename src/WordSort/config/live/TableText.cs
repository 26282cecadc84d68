using System.Text.Json;

namespace WordSort;

/// <summary>Reads the texts of tables, which may come from anywhere. Safe on every thread.</summary>
static class TableText
{
    static readonly JsonDocumentOptions forgiving = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <exception cref="JsonException">The text is no such table.</exception>
    public static T Parse<T>(string text) where T : class
    {
        using var json = JsonDocument.Parse(text, forgiving);
        // Any object can be read as a table full of zeros, also the apology of a server.
        if (json.RootElement.ValueKind == JsonValueKind.Object && !json.RootElement.EnumerateObject().Any(member => IsIn<T>(member.Name)))
            throw new JsonException($"There is nothing of {typeof(T).Name} in it");
        return json.Deserialize<T>(JsonConvertUtils.Options) ?? throw new JsonException("There is nothing in it");
    }

    static bool IsIn<T>(string name) =>
        JsonConvertUtils.Options.GetTypeInfo(typeof(T)).Properties.Any(known => known.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
