/*
 * Gives a reader over one JSON node access by position, typed reads and writing. Doubles, vectors
 * and colours are stored as comma-separated text by WriteNumbers, and ReadNumbers takes such text
 * apart again. The first write to an empty reader settles its kind: WriteNode makes an object, Add
 * an array. A node that already has a parent is cloned by Free before it is put in, because
 * System.Text.Json refuses a second parent.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Engine;

namespace WordSort;

public sealed partial class JsonReader
{
    public JsonReader() : this((JsonNode?)null) { }

    public int Count => json switch
    {
        JsonObject members => members.Count,
        JsonArray items => items.Count,
        _ => 0,
    };

    /// <summary>
    /// For a missing key the reader stands on a new object that is not attached here, so writes to
    /// it stay out of this one until WriteReader puts it in.
    /// </summary>
    public JsonReader Get(string key) => new(Child(key) ?? new JsonObject());
    public JsonReader? GetAt(int index) => index < Count ? new JsonReader(ChildAt(index)) : null;
    public string ToJson() => json?.ToJsonString(JsonConvertUtils.Options) ?? "null";

    public bool ReadBoolen(string key)
    {
        // Only "true", in any case, counts as true; "1" gives false, without the error that a
        // missing key logs.
        if (HasKey(key)) return bool.TryParse(Text(Child(key)), out var value) && value;
        Debug.LogError("JsonReader.ReadBoolen() Error key not found " + key);
        return false;
    }

    public double ReadDouble(string key) => Number(Text(Child(key)));

    public string ReadStringAt(int index) => Text(ChildAt(index));
    public int ReadIntAt(int index) => StringHelper.ParseInt(ReadStringAt(index));
    public double ReadDoubleAt(int index) => Number(ReadStringAt(index));

    public Vector2 ReadVector2(string key) => ReadVector4(key).AsVector2();
    public Vector3 ReadVector3(string key) => ReadVector4(key).AsVector3();
    public Vector4 ReadVector4(string key) => new(ReadNumbers(key));

    public Color ReadColor(string key)
    {
        var parts = ReadNumbers(key);
        // A text of three parts such as "1,0,0" leaves the fourth, A, at 0.
        return new Color(parts[0], parts[1], parts[2], parts[3]);
    }

    public void WriteInt(string key, int value) => WriteNode(key, value);
    public void WriteBool(string key, bool value) => WriteNode(key, value);
    public void WriteString(string key, string value) => WriteNode(key, value);
    /// <summary>
    /// Passes through float and FormatFloat, so 3.14159 is stored as the text "3.14".
    /// </summary>
    public void WriteDouble(string key, double value) => WriteNumbers(key, (float)value);
    public void WriteVector2(string key, Vector2 value) => WriteNumbers(key, value.X, value.Y);
    public void WriteVector3(string key, Vector3 value) => WriteNumbers(key, value.X, value.Y, value.Z);
    public void WriteVector4(string key, Vector4 value) => WriteNumbers(key, value.X, value.Y, value.Z, value.W);
    public void WriteColor(string key, Color value) => WriteNumbers(key, value.R, value.G, value.B, value.A);
    /// <summary>
    /// Move hands over the reader's own node, or a clone if that already has a parent; after a
    /// second put the reader follows the second place.
    /// </summary>
    public void WriteReader(string key, JsonReader reader) => WriteNode(key, reader.Move());
    public void WriteNode(string key, JsonNode? node) => (json ??= new JsonObject())[key] = Free(node);

    public void Add(JsonReader reader) => Add(reader.Move());
    /// <summary>
    /// AsArray throws when the reader already holds an object.
    /// </summary>
    public void Add(JsonNode? node) => (json ??= new JsonArray()).AsArray().Add(Free(node));

    /// <summary>With two decimals at most; a whole number has none.</summary>
    public static string FormatFloat(float value)
    {
        var (plain, rounded) = (value.ToString(CultureInfo.InvariantCulture), value.ToString("F2", CultureInfo.InvariantCulture));
        // 1.25 has 4 - 1 = 3 characters from the point on and stays; 2.001 becomes "2.00", then
        // "2". Without a point IndexOf is -1, so 100 goes through "100.00" and also ends as "100".
        return plain.Length - plain.IndexOf('.') <= 3 ? plain : rounded.EndsWith(".00") ? rounded[..^3] : rounded;
    }

    public static bool IsInteger(string text) => text.IsInteger();

    /// <summary>
    /// The cast turns a negative index into a huge one, so one comparison guards both ends. Count
    /// is 0 for anything but objects and arrays, so the last branch meets only arrays.
    /// </summary>
    JsonNode? ChildAt(int index) => (uint)index >= Count ? null : json is JsonObject members ? members.GetAt(index).Value : json![index];

    /// <summary>A node stands in one place only.</summary>
    static JsonNode? Free(JsonNode? node) => node?.Parent == null ? node : node.DeepClone();

    /// <summary>What the reader writes from now on is seen where it is put; an empty one is an object.</summary>
    JsonNode Move() => json = Free(json) ?? new JsonObject();

    static double Number(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : 0;

    /// <summary>Four numbers, 0 where the text has fewer.</summary>
    float[] ReadNumbers(string key)
    {
        var numbers = ReadString(key).Split(',').Select(part => (float)Number(part)).Take(4).ToArray();
        // Vector4 needs four values and ReadColor indexes four, so "1,2" becomes 1, 2, 0, 0.
        Array.Resize(ref numbers, 4);
        return numbers;
    }

    void WriteNumbers(string key, params float[] values) => WriteNode(key, string.Join(',', values.Select(FormatFloat)));

    /// <summary>
    /// A fraction such as "3.7" or a number too big for an int gives 0.
    /// </summary>
    public int ReadInt(string key) => int.TryParse(Text(Child(key)), CultureInfo.InvariantCulture, out var value) ? value : 0;
}
