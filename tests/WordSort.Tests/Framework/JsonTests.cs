using System.Text.Json;
using Engine;

namespace WordSort.Tests;

public sealed class JsonTests : IDisposable
{
    sealed class Row
    {
        public int id = -1;
        public string Name { get; set; } = "";
        public Dictionary<int, float[]> Steps { get; init; } = [];
    }

    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Records_are_read_forgivingly_and_written_briefly()
    {
        var row = JsonConvertUtils.FromJson<Row>("""{ "ID": "7", "name": "كلمة", /* by hand */ "steps": { "2": [0.5, 1] }, "more": {}, }""")!;
        Assert.Equal((7, "كلمة", 0.5f), (row.id, row.Name, row.Steps[2][0]));
        Assert.Equal("""{"Name":"كلمة","Steps":{"2":[0.5,1]},"id":7}""", JsonSDUtils.ToJson(row));
        Assert.Throws<JsonException>(() => JsonSDUtils.FromJson<Row>("{}x"));
        Assert.Throws<JsonException>(() => JsonConvertUtils.FromJson<Row>("{"));
        Assert.Equal("7", ObjectToDictionaryHelper.ToStringDictionary(row)["id"]);
    }

    [Fact]
    public void A_reader_answers_what_is_missing_with_nothing()
    {
        var reader = new JsonReader("""{ "a/b": ["x", 2, "3"], "none": null, "n": "-7", "bad": "12a", "yes": "True", "at": "1,2.5,-3" }""");
        var items = reader.Get("a/b");
        Assert.Equal((3, "x", 2, 3d, ""), (items.Count, items.ReadStringAt(0), items.ReadIntAt(1), items.ReadDoubleAt(2), items.ReadStringAt(3)));
        Assert.Null(items.GetAt(3));
        Assert.Equal((-7, 0, 0, true), (reader.ReadInt("n"), reader.ReadInt("bad"), reader.ReadInt("missing"), reader.ReadBoolen("yes")));
        Assert.Equal(new System.Numerics.Vector3(1, 2.5f, -3), reader.ReadVector3("at"));
        Assert.Equal((0, 0), (reader.Get("none").Count, reader.Get("missing").Count));
        Assert.Empty(game.Errors);
        Assert.Equal("", reader.Get("missing").ReadString("key"));
        Assert.Equal(["JsonReader.ReadString() Error key not found key"], game.Errors);

        var written = new JsonReader();
        written.WriteVector3("v", new(1, 2.5f, 3.14159f));
        written.WriteReader("items", items);
        Assert.Equal("""{"v":"1,2.5,3.14","items":["x",2,"3"]}""", written.ToJson());
    }
}
