/*
 * Extends SValue, a tagged value whose Type says which field counts: whole numbers and characters
 * lie in the long _val, while floats, vectors, colours and nullables are boxed in obj. Create and
 * the implicit conversions set the tag, and the getters check it before they read. The == operator
 * sorts out mixed kinds and leaves equal kinds to PayloadEquals; EqualsObject compares with a
 * plain object by turning it into a value through FromExact. A new kind needs its place in Create,
 * a getter, PayloadEquals, EqualsObject, IsNull and the hash together.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>Numbers of every width, vectors and colours, what may be missing, and the comparison of values.</summary>
public partial struct SValue : IEquatable<SValue>
{
    /// <summary>
    /// Compared with a squared distance, so vectors and colours are the same when they are less
    /// than about 0.00001 apart.
    /// </summary>
    const float SameVector = 9.9999994e-11f;
    /// <summary>
    /// Compared with the dot product, the cosine of half the angle between two unit rotations: they
    /// may differ by about 0.16 degrees.
    /// </summary>
    const float SameRotation = 0.999999f;

    public static readonly SValue Default = default;

    // --- Into a value

    public static SValue Create(sbyte value) => new(eType.Int8, value);
    public static SValue Create(byte value) => new(eType.UInt8, value);
    public static SValue Create(char value) => new(eType.Char, value);
    public static SValue Create(short value) => new(eType.Int16, value);
    public static SValue Create(ushort value) => new(eType.UInt16, value);
    public static SValue Create(uint value) => new(eType.UInt32, value);
    /// <summary>
    /// Keeps the bits, not the number: ulong.MaxValue lies in _val as -1, and GetULong casts it
    /// back.
    /// </summary>
    public static SValue Create(ulong value) => new(eType.UInt64, unchecked((long)value));
    public static SValue Create(float value) => new(eType.Single, reference: value);
    public static SValue Create(double value) => new(eType.Double, reference: value);
    public static SValue Create(Vector2 value) => new(eType.Vector2, reference: value);
    public static SValue Create(Vector3 value) => new(eType.Vector3, reference: value);
    public static SValue Create(Quaternion value) => new(eType.Quaternion, reference: value);
    public static SValue Create(Color value) => new(eType.Color, reference: value);
    /// <summary>
    /// Boxing an empty nullable gives a null reference, which is how IsNull and the getter
    /// recognise it. The kind stays SingleNull, not Nil.
    /// </summary>
    public static SValue Create(float? value) => new(eType.SingleNull, reference: value);
    public static SValue Create(Color? value) => new(eType.ColorNull, reference: value);
    public static SValue Create(bool? value) => new(eType.BooleanNull, reference: value);

    public static implicit operator SValue(uint value) => Create(value);
    public static implicit operator SValue(ulong value) => Create(value);
    public static implicit operator SValue(float value) => Create(value);
    public static implicit operator SValue(double value) => Create(value);
    public static implicit operator SValue(Vector2 value) => Create(value);
    public static implicit operator SValue(Vector3 value) => Create(value);
    public static implicit operator SValue(Quaternion value) => Create(value);
    public static implicit operator SValue(Color value) => Create(value);
    public static implicit operator SValue(float? value) => Create(value);
    public static implicit operator SValue(Color? value) => Create(value);
    public static implicit operator SValue(bool? value) => Create(value);

    /// <summary>Spells out one of the implicit conversions.</summary>
    public static SValue From(SValue value) => value;

    // --- Out of it

    public readonly sbyte GetSByte() => Type == eType.Int8 ? (sbyte)_val : default;
    /// <summary>
    /// Another kind gives 0 and no error, so check Type first where 0 is a real value.
    /// </summary>
    public readonly byte GetByte() => Type == eType.UInt8 ? (byte)_val : default;
    public readonly char GetChar() => Type == eType.Char ? (char)_val : default;
    /// <summary>
    /// Takes the kinds whose whole range fits into a short. UInt16 is left out because 40000 would
    /// turn negative.
    /// </summary>
    public readonly short GetShort() => Type is eType.Int8 or eType.UInt8 or eType.Int16 ? (short)_val : default;
    public readonly ushort GetUShort() => Type is eType.UInt8 or eType.UInt16 ? (ushort)_val : default;
    public readonly uint GetUInt() => Type is eType.UInt8 or eType.UInt16 or eType.UInt32 ? (uint)_val : default;
    /// <summary>
    /// Narrower unsigned kinds widen through GetUInt; signed ones give 0.
    /// </summary>
    public readonly ulong GetULong() => Type == eType.UInt64 ? unchecked((ulong)_val) : GetUInt();

    /// <summary>
    /// UInt64 needs its own arm: read as a long, a number above long.MaxValue would come out
    /// negative.
    /// </summary>
    public readonly float GetFloat() => Type switch
    {
        eType.Single => Held<float>(),
        eType.UInt64 => GetULong(),
        _ => GetLong(),
    };

    public readonly double GetDouble() => Type switch
    {
        eType.Double => Held<double>(),
        eType.Single => Held<float>(),
        eType.UInt64 => GetULong(),
        _ => GetLong(),
    };

    public readonly Vector2 GetVector2() => Type == eType.Vector2 ? Held<Vector2>() : default;
    public readonly Vector3 GetVector3() => Type == eType.Vector3 ? Held<Vector3>() : default;
    public readonly Quaternion GetQuaternion() => Type == eType.Quaternion ? Held<Quaternion>() : default;
    public readonly Color GetColor() => Type == eType.Color ? Held<Color>() : default;
    public readonly float? GetSingleNull() => Type == eType.SingleNull ? obj as float? : null;
    public readonly Color? GetColorNull() => Type == eType.ColorNull ? obj as Color? : null;
    public readonly bool? GetBoolNull() => Type == eType.BooleanNull ? obj as bool? : null;

    public readonly int AsInt() => GetInt();
    public readonly int ToInt() => GetInt();
    public readonly bool ToBool() => GetBool();
    public readonly string ToText() => ToString();

    /// <summary>
    /// Gives the default when the box holds another type, where a cast would throw.
    /// </summary>
    readonly T Held<T>() where T : struct => obj is T held ? held : default;

    // --- Equality

    /// <summary>Values of different kinds differ, except that an object is compared with what the other side holds, and what holds nothing with nothing.</summary>
    public static bool operator ==(SValue a, SValue b)
    {
        // The order matters. Equal kinds are settled first, so below this line one side at most is
        // an Object and one at most is Nil. Object comes before Nil, so that an Object around null
        // equals Nil by way of EqualsObject.
        if (a.Type == b.Type) return PayloadEquals(a, b);
        if (a.Type == eType.Object) return EqualsObject(b, a.obj);
        if (b.Type == eType.Object) return EqualsObject(a, b.obj);
        // An empty float? equals Nil here, though their kinds differ.
        if (a.Type == eType.Nil) return IsNull(b);
        return b.Type == eType.Nil && IsNull(a);
    }

    public static bool operator !=(SValue a, SValue b) => !(a == b);
    public static bool Equals(SValue a, SValue b) => a == b;
    public static bool NotEquals(SValue a, SValue b) => a != b;

    /// <summary>
    /// The strict comparison: an Int32 5 and an Int64 5 differ because the kinds do.
    /// </summary>
    public static bool PayloadEquals(SValue a, SValue b)
    {
        if (a.Type != b.Type) return false;
        switch (a.Type)
        {
            case eType.Nil: return true;
            case eType.Single or eType.Double: return a.GetDouble() == b.GetDouble();
            // Rests on the order of eType: a kind between these two is compared by _val alone, so
            // one that keeps its payload in obj must not be put there.
            case >= eType.Boolean and <= eType.UInt64: return a._val == b._val;
            case eType.String: return a.ToString() == b.ToString();
            // By identity: two boxes with the same content are different.
            case eType.Object or eType.Enum: return ReferenceEquals(a.obj, b.obj);
            case eType.Vector2: return Vector2.DistanceSquared(a.GetVector2(), b.GetVector2()) < SameVector;
            case eType.Vector3: return Vector3.DistanceSquared(a.GetVector3(), b.GetVector3()) < SameVector;
            case eType.Quaternion: return Quaternion.Dot(a.GetQuaternion(), b.GetQuaternion()) > SameRotation;
            case eType.Color: return AreSame(a.GetColor(), b.GetColor());
            case eType.SingleNull: return a.GetSingleNull() == b.GetSingleNull();
            case eType.BooleanNull: return a.GetBoolNull() == b.GetBoolNull();
            // With a colour on both sides the tolerance applies. Otherwise the references are
            // compared, which is true only when both are null.
            case eType.ColorNull: return a.obj is Color one && b.obj is Color other ? AreSame(one, other) : a.obj == b.obj;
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
            // The pattern covers null and float together, and the cast turns null into an empty
            // float?, so null equals an empty value.
            case eType.SingleNull: return other is null or float && PayloadEquals(value, Create((float?)other));
            case eType.ColorNull: return other is null or Color && PayloadEquals(value, Create((Color?)other));
            case eType.BooleanNull: return other is null or bool && PayloadEquals(value, Create((bool?)other));
            // FromExact picks the kind by exact type, so an Int32 5 doesn't equal a boxed long 5.
            // A type without a kind becomes Nil, which fails the kind check in PayloadEquals.
            case > eType.Nil and < eType.Enum and not eType.Object: return other != null && PayloadEquals(value, FromExact(other));
            default:
                Debug.LogWarning("SValue type undef");
                return false;
        }
    }

    /// <summary>
    /// The == operator has settled Nil against Nil before it asks here, so it passes only other
    /// kinds. Numbers, vectors and the like always hold something.
    /// </summary>
    public static bool IsNull(SValue value)
    {
        switch (value.Type)
        {
            case eType.String or eType.Object or eType.Enum or eType.SingleNull or eType.ColorNull or eType.BooleanNull: return value.obj == null;
            case > eType.Nil and < eType.Enum: return false;
            default:
                Debug.LogWarning($"SValue type undef {value.Type}");
                return false;
        }
    }

    /// <summary>
    /// Stricter than ==: kinds must match, so an empty float? and Nil are == but not Equals.
    /// Dictionaries and sets go by this one, and the hash mixes in the kind to agree with it.
    /// </summary>
    public readonly bool Equals(SValue other) => PayloadEquals(this, other);
    public readonly override bool Equals(object? other) => other is SValue value ? PayloadEquals(this, value) : EqualsObject(this, other);

    /// <summary>
    /// Has to follow PayloadEquals: text is hashed by content, objects and enums by identity, as
    /// they are compared there. Large whole numbers may share a hash after rounding to double,
    /// which costs a collision but never separates equal ones.
    /// </summary>
    public readonly override int GetHashCode() => HashCode.Combine(Type, Type switch
    {
        eType.String => ToString().GetHashCode(),
        eType.Object or eType.Enum => RuntimeHelpers.GetHashCode(obj),
        eType.Boolean or eType.Char => _val.GetHashCode(),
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

    /// <summary>
    /// Treats the four channels as one 4D point, so small differences in several channels add up.
    /// </summary>
    static bool AreSame(Color a, Color b) => Vector4.DistanceSquared(new(a.R, a.G, a.B, a.A), new(b.R, b.G, b.B, b.A)) < SameVector;
}
