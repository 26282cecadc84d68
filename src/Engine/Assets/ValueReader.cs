/*
 * Turns the text of an attribute into a value of the type its member has. Read picks the way by
 * type, calls itself for nullables and list entries, and falls back to a static Parse method of
 * the type. Numbers and ToList also serve TemplateBuild, for placements and for lists that it
 * fills itself. Text that does not fit ends in a FormatException, whose message TemplateBuild
 * reports with the place in the file.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Reads values written in templates. Numbers of one value are separated by blanks, entries of a list by semicolons.</summary>
static class ValueReader
{
    /// <exception cref="FormatException">the text is no such value; the message says why</exception>
    public static object? Read(Type type, string text)
    {
        // Only a nullable takes "" for null here; "5" for an int? is read as an int.
        if (Nullable.GetUnderlyingType(type) is { } inner) return text == "" ? null : Read(inner, text);
        if (type == typeof(string)) return text;
        // Case does not matter. Enum.TryParse also accepts a number or several names separated by
        // commas.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var named) ? named : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
        if (type == typeof(Vector2)) return Numbers(text, 2) is var v2 ? new Vector2(v2[0], v2[1]) : default;
        if (type == typeof(Vector3)) return Numbers(text, 3) is var v3 ? new Vector3(v3[0], v3[1], v3[2]) : default;
        if (type == typeof(Vector4)) return Numbers(text, 4) is var v4 ? new Vector4(v4[0], v4[1], v4[2], v4[3]) : default;
        // The cast cuts off fractions: "1.9" becomes 1.
        if (type == typeof(Padding)) return Numbers(text, 4) is var p ? new Padding((int)p[0], (int)p[1], (int)p[2], (int)p[3]) : default;
        if (type == typeof(Rect)) return Numbers(text, 4) is var r ? new Rect(r[0], r[1], r[2], r[3]) : default;
        // Empty text means no sprite, while a path that leads to none is an error.
        if (type == typeof(Sprite))
            return text == "" ? null : World.Current.Assets.Sprite(text) ?? throw new FormatException($"there is no sprite '{text}'");
        if (type == typeof(Material)) return text == "" ? null : ReadMaterial(text);
        // Entries are split at semicolons first, so each may contain blanks: "1 2; 3 4" for a List
        // of Vector2 gives two vectors.
        if (ElementType(type) is { } element)
            return ToList(type, element, [.. text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(part => Read(element, part))]);
        // Everything that can parse itself: numbers, bool, colours, curves.
        var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string), typeof(IFormatProvider)])
            ?? type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)])
            ?? throw new FormatException($"a {type.Name} can't be written in a template");
        // The overload with a provider is preferred, so that "0.5" means the same under every
        // system language. Reflection wraps the failure of Parse; it is unwrapped to show the real
        // cause.
        try { return parse.Invoke(null, parse.GetParameters().Length == 2 ? [text, CultureInfo.InvariantCulture] : [text]); }
        catch (TargetInvocationException failure) { throw new FormatException($"'{text}' is no {type.Name}: {failure.InnerException!.Message}"); }
    }

    /// <summary>One number stands for all.</summary>
    public static float[] Numbers(string text, int count)
    {
        // For a count of 2, "5" gives 5 and 5, "1 2" gives both, and "1 2 3" fails. Empty text has
        // no parts and fails as well.
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[count];
        if (parts.Length != count && parts.Length != 1) throw new FormatException($"'{text}' should be {count} numbers");
        for (var i = 0; i < count; i++)
        {
            if (!float.TryParse(parts[parts.Length == 1 ? 0 : i], CultureInfo.InvariantCulture, out numbers[i]))
                throw new FormatException($"'{text}' should be {count} numbers");
        }
        return numbers;
    }

    /// <summary>"Grey", or with values: "Sweep width=0.2 color=#ffffff".</summary>
    static Material ReadMaterial(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Checked before the material is made, so that a wrong name is reported as such.
        if (World.Current.Assets.Find("Shaders/" + parts[0]) == null) throw new FormatException($"there is no shader '{parts[0]}'");
        var material = new Material(parts[0]);
        foreach (var value in parts[1..])
        {
            // Exactly one equals sign is allowed. Blanks already separate the pairs, which is why
            // the numbers of one value are joined by commas.
            if (value.Split('=') is not [var name, var written]) throw new FormatException($"'{value}' should be name=value");
            // A colour is tried first. Otherwise the commas tell the count: "0.5,2" has one and
            // gives two numbers, "0.2" gives one.
            if (Color.TryParse(written, out var color)) material.Set(name, color);
            else material.Set(name, Numbers(written.Replace(',', ' '), written.Count(c => c == ',') + 1));
        }
        return material;
    }

    /// <summary>
    /// Null for everything but arrays and List itself, so callers also use it to ask whether a type
    /// is a list they can fill.
    /// </summary>
    public static Type? ElementType(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>
    /// The type must be one that ElementType accepts. Each call makes a new list or array, so no
    /// two copies share one.
    /// </summary>
    public static object ToList(Type type, Type element, IReadOnlyCollection<object?> values)
    {
        if (!type.IsArray)
        {
            // The untyped interface lets values be added though the element type is known only at
            // run time.
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var value in values) list.Add(value);
            return list;
        }
        var array = Array.CreateInstance(element, values.Count);
        var i = 0;
        foreach (var value in values) array.SetValue(value, i++);
        return array;
    }
}
