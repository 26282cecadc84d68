/*
 * Checks which getters of an SValue answer for which kind of content. A getter that doesn't fit
 * gives a default instead of throwing, and misuse around objects goes to the log, where the test
 * reads it from the game's errors.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class SValueTests : IDisposable
{
    enum Fruit { Apple, Pear, Plum, Cherry }

    enum Other { None, One, Two, Three }

    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_getter_gives_what_the_kind_holds_and_otherwise_nothing()
    {
        SValue seven = 7;
        Assert.Equal((7, 7L, false, ""), (seven.GetInt(), seven.GetLong(), seven.GetBool(), seven.ToString()));
        // 1 << 40 doesn't fit into an int, so GetInt gives 0 instead of a cut-off number.
        Assert.Equal((0, 1L << 40), (SValue.Create(1L << 40).GetInt(), SValue.Create(1L << 40).GetLong()));
        Assert.Equal((true, 0, "word"), (SValue.Create(true).GetBool(), SValue.Create(true).GetInt(), SValue.Create("word").ToString()));

        var cherry = SValue.FromEnum(Fruit.Cherry);
        // The value remembers its enum type, so asking for Other gives None although Three is 3 as
        // well. A plain 3 turns into either.
        Assert.Equal((SValue.eType.Int32, 3, Fruit.Cherry, Other.None), (cherry.Type, cherry.GetInt(), cherry.GetEnum<Fruit>(), cherry.GetEnum<Other>()));
        Assert.Equal(Other.Three, SValue.Create(3).GetEnum<Other>());
    }

    [Fact]
    public void Objects_are_kept_and_misuse_is_logged()
    {
        Assert.Same(game, SValue.FromObject(game).ToObject());
        // Nil gives null without a log entry, unlike the text below.
        Assert.Null(SValue.Nil.ToObject());
        Assert.Empty(game.Errors);
        Assert.Null(SValue.Create("text").ToObject());
        // An enum passed as an object still comes back, but leaves an error.
        Assert.Equal(Fruit.Plum, SValue.FromObject(Fruit.Plum).ToObject());
        Assert.Equal(["SValue String is not  ObjType ", "SValue Plum is  Enum "], game.Errors);
    }
}
