namespace WordSort;

/// <summary>
/// One small value with a tag that says of which kind it is: what windows and scenes are given along. A getter for another kind answers 0,
/// false, nothing or an empty text.
/// </summary>
public partial struct SValue
{
    public enum eType
    {
        Nil, Boolean, Int8, UInt8, Char, Int16, UInt16, Int32, UInt32, Int64, UInt64, Single, Double,
        String, Object, Vector2, Vector3, Quaternion, Color, SingleNull, ColorNull, BooleanNull, Enum,
    }

    public static readonly SValue Nil = default;

    /// <summary>Whole numbers, truth values and letters; all else is in <see cref="obj"/>.</summary>
    readonly long _val;
    readonly object? obj;

    SValue(eType type, long number = 0, object? reference = null, Type? enumType = null) =>
        (Type, _val, obj, EnumType) = (type, number, reference, enumType);

    public eType Type { readonly get; set; }

    /// <summary>The enumeration that a value was made from.</summary>
    public Type? EnumType { get; }

    // --- Into a value

    public static SValue Create(bool value) => new(eType.Boolean, value ? 1 : 0);
    public static SValue Create(int value) => new(eType.Int32, value);
    public static SValue Create(long value) => new(eType.Int64, value);
    public static SValue Create(string? value) => new(eType.String, reference: value);

    public static implicit operator SValue(bool value) => Create(value);
    public static implicit operator SValue(int value) => Create(value);
    public static implicit operator SValue(long value) => Create(value);
    public static implicit operator SValue(string? value) => Create(value);

    public static SValue FromObject(object? value)
    {
        if (value == null) return Nil;
        if (value is Enum) Debug.LogError($"SValue {value} is  Enum ");
        else if (value is ValueType) Debug.LogWarning($"SValue {value} is ValueType");
        return new SValue(eType.Object, reference: value);
    }

    public static SValue FromEnum<T>(T value) where T : struct, Enum => FromEnum<T>(unchecked((int)Convert.ToInt64(value)));
    public static SValue FromEnum<T>(int value) where T : struct, Enum => new(eType.Int32, value, enumType: typeof(T));

    // --- Out of it

    public readonly bool GetBool() => Type == eType.Boolean && _val != 0;

    /// <summary>Of every kind whose numbers all have room.</summary>
    public readonly int GetInt() => Type is >= eType.Int8 and <= eType.Int32 and not eType.Char ? (int)_val : 0;

    /// <inheritdoc cref="GetInt"/>
    public readonly long GetLong() => Type is >= eType.Int8 and <= eType.Int64 and not eType.Char ? _val : 0;

    /// <summary>The zero value when it was made from another enumeration.</summary>
    public readonly T GetEnum<T>() where T : struct, Enum =>
        EnumType == null || EnumType == typeof(T) ? (T)Enum.ToObject(typeof(T), GetInt()) : default;

    public readonly object? ToObject()
    {
        if (Type == eType.Object) return obj;
        if (Type != eType.Nil) Debug.LogError($"SValue {Type} is not  ObjType ");
        return null;
    }

    public readonly override string ToString() => Type == eType.String && obj is string text ? text : "";
}
