/*
 * Checks how JsonReader converts, defaults and writes values, and how an object's members become a
 * dictionary of texts.
 */
namespace WordSort.Tests;

public sealed partial class JsonTests
{
    [Fact]
    public void A_reader_answers_what_is_missing_with_nothing()
    {
        var reader = new JsonReader("""{ "a/b": ["x", 2, "3"], "none": null, "n": "-7", "bad": "12a", "yes": "True", "at": "1,2.5,-3" }""");
        // The slash is part of the key and doesn't lead into a nested object.
        var items = reader.Get("a/b");
        // Items are converted to the type asked for, so the text "3" reads as the number 3, and an
        // index past the end gives an empty text.
        Assert.Equal((3, "x", 2, 3d, ""), (items.Count, items.ReadStringAt(0), items.ReadIntAt(1), items.ReadDoubleAt(2), items.ReadStringAt(3)));
        Assert.Null(items.GetAt(3));
        // A text that isn't a number as a whole reads as 0, the same as a key that isn't there.
        Assert.Equal((-7, 0, 0, true), (reader.ReadInt("n"), reader.ReadInt("bad"), reader.ReadInt("missing"), reader.ReadBoolen("yes")));
        Assert.Equal(new System.Numerics.Vector3(1, 2.5f, -3), reader.ReadVector3("at"));
        Assert.Equal((0, 0), (reader.Get("none").Count, reader.Get("missing").Count));
        Assert.Empty(game.Errors);
        // Reading a text under an unknown key gives an empty one too, but this read leaves an
        // error in the log, unlike the ones above.
        Assert.Equal("", reader.Get("missing").ReadString("key"));
        Assert.Equal(["JsonReader.ReadString() Error key not found key"], game.Errors);

        var written = new JsonReader();
        written.WriteVector3("v", new(1, 2.5f, 3.14159f));
        written.WriteReader("items", items);
        // Vector parts are rounded to two decimals, so 3.14159 becomes 3.14, while the item "3"
        // stays a text.
        Assert.Equal("""{"v":"1,2.5,3.14","items":["x",2,"3"]}""", written.ToJson());

        // What is put into a document goes on growing there.
        var later = new JsonReader();
        written.WriteReader("later", later);
        // Written after later was put in and yet seen through written: the document holds the
        // reader itself, not a copy.
        later.WriteInt("one", 1);
        items.Add(later);
        Assert.Equal(1, written.Get("later").ReadInt("one"));
        Assert.Equal(4, written.Get("items").Count);
    }

    [Fact]
    public void A_records_members_become_texts_by_their_name() =>
        Assert.Equal("7", ObjectToDictionaryHelper.ToStringDictionary(new Row { id = 7 })["id"]);
}
