/*
 * Checks SValue, a value that carries its kind with it: how plain objects are turned into one,
 * which getters answer for which kind, when two values are equal, and that equal values share a
 * hash. A getter that does not fit the kind gives a default instead of throwing, so a wrong kind
 * shows up as 0, false or an empty text.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class SValueTests
{
    [Fact]
    public void Plain_objects_become_values_by_their_type()
    {
        Assert.Equal(SValue.eType.Int32, SValueUtility.ToSValue((short)5).Type);
        // The fraction is cut off, not rounded, so 3.9 becomes 3.
        Assert.Equal(3, SValueUtility.ToSValue(3.9, doubleAsInt: true).GetInt());
        // FromBoxed gives Nil for an object that is no plain value, while ToSValue keeps the
        // reference.
        Assert.Equal(SValue.eType.Nil, SValueUtility.FromBoxed(game).Type);
        Assert.Same(game, SValueUtility.ToSValue(game).ToObject());
        Assert.Equal(5L, SValueUtility.ToValue<long>(5L));
        // The boxed type must match exactly: an int is not widened to long here.
        Assert.Throws<InvalidCastException>(() => SValueUtility.ToValue<long>(5));
    }

    [Fact]
    public void Every_kind_has_its_getters()
    {
        SValue seven = 7;
        Assert.Equal((7, 7L, 7f, 7d), (seven.GetInt(), seven.GetLong(), seven.GetFloat(), seven.GetDouble()));
        // An Int32 answers as int, long, float and double, but not as an unsigned, short or bool,
        // even though 7 would fit.
        Assert.Equal((0u, 0ul, 0, false, ""), (seven.GetUInt(), seven.GetULong(), seven.GetShort(), seven.GetBool(), seven.ToString()));

        Assert.Equal((-1, -1L), (SValue.Create((sbyte)-1).GetInt(), SValue.Create((sbyte)-1).GetLong()));
        Assert.Equal((200, 200u, 200f), (SValue.Create((byte)200).GetInt(), SValue.Create((byte)200).GetUInt(), SValue.Create((byte)200).GetFloat()));
        // A double is not narrowed to float: GetFloat gives 0, not 2.5.
        Assert.Equal((0f, 2.5), (SValue.From(2.5).GetFloat(), SValue.From(2.5).GetDouble()));
        // An unsigned long does convert to float, but not to long.
        Assert.Equal((0L, 5f), (SValue.From(5ul).GetLong(), SValue.From(5ul).GetFloat()));
        Assert.Equal((0, 0d, 'x'), (SValue.Create('x').GetInt(), SValue.Create('x').GetDouble(), SValue.Create('x').GetChar()));

        var colour = new Color(0.1f, 0.2f, 0.3f, 0.4f);
        Assert.Equal((colour, null), (SValue.From(colour).GetColor(), SValue.From(colour).GetColorNull()));
        // Color and its nullable form are separate kinds, and neither getter reads the other's
        // value.
        Assert.Equal((colour, default), (SValue.From((Color?)colour).GetColorNull(), SValue.From((Color?)colour).GetColor()));
    }

    [Fact]
    public void What_holds_nothing_equals_nil_and_kinds_never_mix()
    {
        SValue[] nothing = [SValue.Default, SValue.Create((string?)null), SValue.FromObject(null), SValue.From((float?)null), SValue.From((bool?)null)];
        Assert.All(nothing, value => Assert.True(value == SValue.Nil && SValue.Nil == value));
        // Zero, false and the empty text are values and differ from Nil.
        SValue[] something = [0, false, "", 0f, 0L, Vector2.Zero, (float?)0f, SValue.FromObject("")];
        Assert.All(something, value => Assert.True(value != SValue.Nil && SValue.Nil != value));

        Assert.True(SValue.From(1) != SValue.From(1L));
        Assert.True(SValue.From(1f) != SValue.From(1d));
        // The new string is a different object with the same letters, so texts are compared by
        // content.
        Assert.True(SValue.From("word") == SValue.From(new string("word")));
        // Vectors are compared with a tolerance: a difference of about 0.000001 still counts as
        // equal, 0.0001 does not.
        Assert.True(SValue.From(new Vector3(1, 2, 3)) == SValue.From(new Vector3(1, 2, 3.000001f)));
        Assert.True(SValue.From(new Vector3(1, 2, 3)) != SValue.From(new Vector3(1, 2, 3.0001f)));
    }

    [Fact]
    public void A_value_compared_with_any_object_never_fails()
    {
        object[] objects = ["7", 7, 7L, 2.5f, Vector2.One, new object(), Fruit.Pear];
        SValue[] values = [SValue.Nil, 7, "7", 2.5f, 2.5d, true, Vector2.One, Color.White, (float?)2.5f, (Color?)null, (bool?)null];
        // Pairs eleven values with seven objects. Of the 77 comparisons five are true, among them
        // a nullable float with a plain one of the same value.
        var equal = from value in values from item in objects where value == SValue.FromObject(item) select $"{value.Type} {item}";
        Assert.Equal(["Int32 7", "String 7", "Single 2.5", $"Vector2 {Vector2.One}", "SingleNull 2.5"], equal);
    }

    [Fact]
    public void Equal_values_have_equal_hashes()
    {
        (SValue, SValue)[] pairs =
        [
            (SValue.Create((string?)null), ""), (0f, -0f), (SValue.FromEnum(Fruit.Pear), 1),
            (new Vector2(1, 1), new Vector2(1, 1.000001f)), (SValue.FromObject(game), SValue.FromObject(game)),
        ];
        // Equal values need equal hashes to be found in a hash table. That is harder where the
        // bits differ, as with 0 and -0 or two nearly equal vectors.
        Assert.All(pairs, pair => Assert.True(pair.Item1.Equals(pair.Item2) && pair.Item1.GetHashCode() == pair.Item2.GetHashCode()));
    }
}
