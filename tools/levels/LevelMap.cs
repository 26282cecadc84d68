using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Levels;

/// <summary>One level as the game reads it; the short names are the file's.</summary>
sealed class LevelMap
{
    static readonly JsonSerializerOptions Compact = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>The level's number; of a daily level its date as yyyyMMdd.</summary>
    public int Level { get; set; }

    /// <summary>Groups that start on the board, one row each.</summary>
    [JsonPropertyName("r")] public int Rows { get; set; }

    [JsonPropertyName("d")] public int Hard { get; set; }

    [JsonPropertyName("g")] public List<LevelGroup> Groups { get; set; } = [];

    /// <summary>With curly apostrophes, like the game's other texts.</summary>
    public string ToJson() => JsonSerializer.Serialize(this, Compact).Replace('\'', '’');

    /// <summary>A changed file has another version, so that a saved game never goes on with changed words.</summary>
    public static string Version(string json) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(json)));
}

sealed class LevelGroup
{
    [JsonPropertyName("ws")] public List<string> Words { get; set; } = [];

    /// <summary>Cells that the words ask for, from 1 at the bottom right; without it the game deals them anywhere.</summary>
    [JsonPropertyName("p")] public int[]? Cells { get; set; }

    [JsonPropertyName("k")] public int Kind { get; set; }

    [JsonPropertyName("n")] public string Name { get; set; } = "";
}
