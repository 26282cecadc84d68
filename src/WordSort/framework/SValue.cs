using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;

namespace WordSort;

/// <summary>
/// One small value of any kind, with a tag that says which: what windows, timers and events are given along.
/// A getter for another kind answers 0, false, nothing or an empty text.
/// </summary>
public struct SValue : IEquatable<SValue>
{
    public enum eType
    {
        Nil, Boolean, Int8, UInt8, Char, Int16, UInt16, Int32, UInt32, Int64, UInt64, Single, Double,
        String, Object, Vector2, Vector3, Quaternion, Color, SingleNull, ColorNull, BooleanNull, Enum,
    }

    [StructLayout(LayoutKind.Explicit)]
    struct ValueUnion
    {
        [FieldOffset(0)] public bool _bool;
        [FieldOffset(0)] public sbyte _int8;
        [FieldOffset(0)] public byte _uint8;
        [FieldOffset(0)] public char _char;
        [FieldOffset(0)] public short _int16;
        [FieldOffset(0)] public ushort _uint16;
        [FieldOffset(0)] public int _int32;
        [FieldOffset(0)] public uint _uint32;
        [FieldOffset(0)] public long _int64;
        [FieldOffset(0)] public ulong _uint64;
        [FieldOffset(0)] public float _single;
        [FieldOffset(0)] public double _double;
        [FieldOffset(0)] public Vector2 _vector2;
        [FieldOffset(0)] public Vector3 _vector3;
        [FieldOffset(0)] public Quaternion _quaternion;
        [FieldOffset(0)] public Color _color;
        [FieldOffset(0)] public float? _singleNull;
        [FieldOffset(0)] public Color? _colorNull;
        [FieldOffset(0)] public bool? _booleanNull;
    }

    const float SameVector = 9.9999994e-11f;
    const float SameRotation = 0.999999f;

    public static readonly SValue Nil = default;
    public static readonly SValue Default = default;

    readonly ValueUnion _val;
    readonly object? obj;

    SValue(eType type, ValueUnion payload = default, object? reference = null, Type? enumType = null)
    {
        (Type, EnumType) = (type, enumType);
        (_val, obj) = (payload, reference);
    }

    public eType Type { readonly get; set; }

    /// <summary>The enumeration that a value was made from.</summary>
    public Type? EnumType { get; }

    // --- Into a value

    public static SValue Create(bool value) => new(eType.Boolean, new() { _bool = value });
    public static SValue Create(sbyte value) => new(eType.Int8, new() { _int8 = value });
    public static SValue Create(byte value) => new(eType.UInt8, new() { _uint8 = value });
    public static SValue Create(char value) => new(eType.Char, new() { _char = value });
    public static SValue Create(short value) => new(eType.Int16, new() { _int16 = value });
    public static SValue Create(ushort value) => new(eType.UInt16, new() { _uint16 = value });
    public static SValue Create(int value) => new(eType.Int32, new() { _int32 = value });
    public static SValue Create(uint value) => new(eType.UInt32, new() { _uint32 = value });
    public static SValue Create(long value) => new(eType.Int64, new() { _int64 = value });
    public static SValue Create(ulong value) => new(eType.UInt64, new() { _uint64 = value });
    public static SValue Create(float value) => new(eType.Single, new() { _single = value });
    public static SValue Create(double value) => new(eType.Double, new() { _double = value });
    public static SValue Create(string? value) => new(eType.String, reference: value);
    public static SValue Create(Vector2 value) => new(eType.Vector2, new() { _vector2 = value });
    public static SValue Create(Vector3 value) => new(eType.Vector3, new() { _vector3 = value });
    public static SValue Create(Quaternion value) => new(eType.Quaternion, new() { _quaternion = value });
    public static SValue Create(Color value) => new(eType.Color, new() { _color = value });
    public static SValue Create(float? value) => new(eType.SingleNull, new() { _singleNull = value });
    public static SValue Create(Color? value) => new(eType.ColorNull, new() { _colorNull = value });
    public static SValue Create(bool? value) => new(eType.BooleanNull, new() { _booleanNull = value });

    public static implicit operator SValue(bool value) => Create(value);
    public static implicit operator SValue(int value) => Create(value);
    public static implicit operator SValue(uint value) => Create(value);
    public static implicit operator SValue(long value) => Create(value);
    public static implicit operator SValue(ulong value) => Create(value);
    public static implicit operator SValue(float value) => Create(value);
    public static implicit operator SValue(double value) => Create(value);
    public static implicit operator SValue(string? value) => Create(value);
    public static implicit operator SValue(Vector2 value) => Create(value);
    public static implicit operator SValue(Vector3 value) => Create(value);
    public static implicit operator SValue(Quaternion value) => Create(value);
    public static implicit operator SValue(Color value) => Create(value);
    public static implicit operator SValue(float? value) => Create(value);
    public static implicit operator SValue(Color? value) => Create(value);
    public static implicit operator SValue(bool? value) => Create(value);

    /// <summary>Spells out one of the implicit conversions.</summary>
    public static SValue From(SValue value) => value;

    public static SValue FromObject(object? value)
    {
        if (value == null) return Nil;
        if (value is Enum) Debug.LogError($"SValue {value} is  Enum ");
        else if (value is ValueType) Debug.LogWarning($"SValue {value} is ValueType");
        return new SValue(eType.Object, reference: value);
    }

    public static SValue FromEnum<T>(T value) where T : struct, Enum => FromEnum<T>(unchecked((int)Convert.ToInt64(value)));

    public static SValue FromEnum<T>(int value) where T : struct, Enum =>
        new(eType.Int32, new() { _int32 = value }, enumType: typeof(T));

    // --- Out of it

    public readonly bool GetBool() => Type == eType.Boolean && _val._bool;
    public readonly sbyte GetSByte() => Type == eType.Int8 ? _val._int8 : default;
    public readonly byte GetByte() => Type == eType.UInt8 ? _val._uint8 : default;
    public readonly char GetChar() => Type == eType.Char ? _val._char : default;

    public readonly short GetShort() => Type switch
    {
        eType.Int8 => _val._int8,
        eType.UInt8 => _val._uint8,
        eType.Int16 => _val._int16,
        _ => 0,
    };

    public readonly ushort GetUShort() => Type == eType.UInt16 ? _val._uint16 : GetByte();

    public readonly int GetInt() => Type switch
    {
        eType.UInt16 => _val._uint16,
        eType.Int32 => _val._int32,
        _ => GetShort(),
    };

    public readonly uint GetUInt() => Type == eType.UInt32 ? _val._uint32 : GetUShort();

    public readonly long GetLong() => Type switch
    {
        eType.UInt32 => _val._uint32,
        eType.Int64 => _val._int64,
        _ => GetInt(),
    };

    public readonly ulong GetULong() => Type == eType.UInt64 ? _val._uint64 : GetUInt();

    public readonly float GetFloat() => Type switch
    {
        eType.Single => _val._single,
        eType.UInt64 => _val._uint64,
        _ => GetLong(),
    };

    public readonly double GetDouble() => Type switch
    {
        eType.Double => _val._double,
        eType.Single => _val._single,
        eType.UInt64 => _val._uint64,
        _ => GetLong(),
    };

    public readonly Vector2 GetVector2() => Type == eType.Vector2 ? _val._vector2 : default;
    public readonly Vector3 GetVector3() => Type == eType.Vector3 ? _val._vector3 : default;
    public readonly Quaternion GetQuaternion() => Type == eType.Quaternion ? _val._quaternion : default;
    public readonly Color GetColor() => Type == eType.Color ? _val._color : default;
    public readonly float? GetSingleNull() => Type == eType.SingleNull ? _val._singleNull : null;
    public readonly Color? GetColorNull() => Type == eType.ColorNull ? _val._colorNull : null;
    public readonly bool? GetBoolNull() => Type == eType.BooleanNull ? _val._booleanNull : null;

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

    public readonly int AsInt() => GetInt();
    public readonly int ToInt() => GetInt();
    public readonly bool ToBool() => GetBool();
    public readonly string ToText() => ToString();

    // --- Equality

    /// <summary>Values of different kinds differ, except that an object is compared with what the other side holds, and what holds nothing with nothing.</summary>
    public static bool operator ==(SValue a, SValue b)
    {
        if (a.Type == b.Type) return PayloadEquals(a, b);
        if (a.Type == eType.Object) return EqualsObject(b, a.obj);
        if (b.Type == eType.Object) return EqualsObject(a, b.obj);
        if (a.Type == eType.Nil) return IsNull(b);
        return b.Type == eType.Nil && IsNull(a);
    }

    public static bool operator !=(SValue a, SValue b) => !(a == b);
    public static bool Equals(SValue a, SValue b) => a == b;
    public static bool NotEquals(SValue a, SValue b) => a != b;

    public static bool PayloadEquals(SValue a, SValue b)
    {
        if (a.Type != b.Type) return false;
        switch (a.Type)
        {
            case eType.Nil: return true;
            case eType.Boolean: return a._val._bool == b._val._bool;
            case eType.Char: return a._val._char == b._val._char;
            case eType.UInt64: return a._val._uint64 == b._val._uint64;
            case eType.Single or eType.Double: return a.GetDouble() == b.GetDouble();
            case >= eType.Int8 and <= eType.Int64: return a.GetLong() == b.GetLong();
            case eType.String: return a.ToString() == b.ToString();
            case eType.Object or eType.Enum: return ReferenceEquals(a.obj, b.obj);
            case eType.Vector2: return Vector2.DistanceSquared(a._val._vector2, b._val._vector2) < SameVector;
            case eType.Vector3: return Vector3.DistanceSquared(a._val._vector3, b._val._vector3) < SameVector;
            case eType.Quaternion: return Quaternion.Dot(a._val._quaternion, b._val._quaternion) > SameRotation;
            case eType.Color: return AreSame(a._val._color, b._val._color);
            case eType.SingleNull: return a._val._singleNull == b._val._singleNull;
            case eType.BooleanNull: return a._val._booleanNull == b._val._booleanNull;
            case eType.ColorNull:
                return a._val._colorNull is { } one && b._val._colorNull is { } other
                    ? AreSame(one, other)
                    : a._val._colorNull.HasValue == b._val._colorNull.HasValue;
            default:
                Debug.LogWarning($"SValue type undef {a.Type}");
                return false;
        }
    }

    /// <summary>Whether a plain object is of the kind's own type and has its value.</summary>
    public static bool EqualsObject(SValue value, object? other)
    {
        switch (value.Type)
        {
            case eType.Nil: return other == null;
            case eType.Enum: return ReferenceEquals(value.obj, other);
            case eType.SingleNull: return other is null or float && PayloadEquals(value, Create((float?)other));
            case eType.ColorNull: return other is null or Color && PayloadEquals(value, Create((Color?)other));
            case eType.BooleanNull: return other is null or bool && PayloadEquals(value, Create((bool?)other));
            case > eType.Nil and < eType.Enum and not eType.Object: return other != null && PayloadEquals(value, FromExact(other));
            default:
                Debug.LogWarning("SValue type undef");
                return false;
        }
    }

    public static bool IsNull(SValue value)
    {
        switch (value.Type)
        {
            case eType.String or eType.Object or eType.Enum: return value.obj == null;
            case eType.SingleNull: return value._val._singleNull == null;
            case eType.ColorNull: return value._val._colorNull == null;
            case eType.BooleanNull: return value._val._booleanNull == null;
            case > eType.Nil and < eType.Enum: return false;
            default:
                Debug.LogWarning($"SValue type undef {value.Type}");
                return false;
        }
    }

    public readonly bool Equals(SValue other) => PayloadEquals(this, other);
    public readonly override bool Equals(object? other) => other is SValue value ? PayloadEquals(this, value) : EqualsObject(this, other);

    public readonly override int GetHashCode() => HashCode.Combine(Type, Type switch
    {
        eType.String => ToString().GetHashCode(),
        eType.Object or eType.Enum => RuntimeHelpers.GetHashCode(obj),
        eType.Boolean => _val._bool ? 1 : 0,
        eType.Char => _val._char,
        // Vectors and colours are equal within a tolerance: only their kind counts.
        _ => GetDouble().GetHashCode(),
    });

    /// <summary>By the object's exact type; Nil for a type that no kind holds.</summary>
    internal static SValue FromExact(object value) => value switch
    {
        bool it => Create(it),
        sbyte it => Create(it),
        byte it => Create(it),
        char it => Create(it),
        short it => Create(it),
        ushort it => Create(it),
        int it => Create(it),
        uint it => Create(it),
        long it => Create(it),
        ulong it => Create(it),
        float it => Create(it),
        double it => Create(it),
        string it => Create(it),
        Vector2 it => Create(it),
        Vector3 it => Create(it),
        Quaternion it => Create(it),
        Color it => Create(it),
        _ => Nil,
    };

    static bool AreSame(Color a, Color b) => Vector4.DistanceSquared(new(a.R, a.G, a.B, a.A), new(b.R, b.G, b.B, b.A)) < SameVector;
}
