/*
 * Converts boxed objects to SValue and back. ToSValue makes null, DBNull, decimal and DateTime
 * Nil, turns enums into their underlying number and wraps as an object whatever FromBoxed doesn't
 * know. FromBoxed widens sbyte and short to Int32, while byte and ushort keep their kinds. With
 * doubleAsInt, 3.9 becomes 3 and -3.9 becomes -3; floats are not affected. ToValue boxes what the
 * getter returns and unboxes it as T, so an Int32 asked for as long throws InvalidCastException,
 * and a kind without an arm gives T's default.
 */
namespace WordSort;

/// <summary>Between plain objects and values.</summary>
public static class SValueUtility
{
    public static string? LastError { get; set; }

    /// <summary>What no kind holds is wrapped as an object.</summary>
    /// <param name="doubleAsInt">cut the decimals off</param>
    public static SValue ToSValue(object? value, bool doubleAsInt = false) => value switch
    {
        null or DBNull or decimal or DateTime => SValue.Nil,
        double number when doubleAsInt => SValue.Create((int)number),
        Enum => FromBoxed(Convert.ChangeType(value, Enum.GetUnderlyingType(value.GetType()))),
        _ => FromBoxed(value) is { Type: not SValue.eType.Nil } known ? known : SValue.FromObject(value),
    };

    /// <summary>What no kind holds is nothing.</summary>
    public static SValue FromBoxed(object? value) => value switch
    {
        null => SValue.Nil,
        sbyte number => SValue.Create((int)number),
        short number => SValue.Create((int)number),
        _ => SValue.FromExact(value),
    };

    /// <summary>T has to be exactly the type that the value's kind holds.</summary>
    public static T? ToValue<T>(SValue value) => (T?)(value.Type switch
    {
        SValue.eType.Boolean => value.GetBool(),
        SValue.eType.Int8 => value.GetSByte(),
        SValue.eType.UInt8 => value.GetByte(),
        SValue.eType.Char => value.GetChar(),
        SValue.eType.Int16 => value.GetShort(),
        SValue.eType.UInt16 => value.GetUShort(),
        SValue.eType.Int32 => value.GetInt(),
        SValue.eType.UInt32 => value.GetUInt(),
        SValue.eType.Int64 => value.GetLong(),
        SValue.eType.UInt64 => value.GetULong(),
        SValue.eType.Single => value.GetFloat(),
        SValue.eType.Double => value.GetDouble(),
        SValue.eType.String => value.ToText(),
        SValue.eType.Object => value.ToObject(),
        SValue.eType.Vector2 => value.GetVector2(),
        SValue.eType.Vector3 => value.GetVector3(),
        SValue.eType.Quaternion => value.GetQuaternion(),
        SValue.eType.Color => value.GetColor(),
        _ => (object?)default(T),
    });
}
