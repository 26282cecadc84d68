/*
 * Checks how records and lobby messages are read and written, as JSON through the two JSON helpers
 * and as bytes through Utils. Reading is lenient about form but strict about meaning: a value that
 * doesn't fit its member throws. DeserializeV2 differs by logging a failure and returning null.
 */
using System.Text.Json;
using Engine;
using ProtoBuf;
using wordmsg.game;

namespace WordSort.Tests;

public sealed partial class JsonTests : IDisposable
{
    sealed class Row
    {
        public int id = -1;
        public string Name { get; set; } = "";
        public Dictionary<int, float[]> Steps { get; init; } = [];
    }

    sealed record Upload(long Time, GameLevelArchive Archive);

    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Records_are_read_forgivingly_and_written_briefly()
    {
        // Holds a name in other case, a number in quotes, a comment, an unknown member and a
        // trailing comma, all of which must be accepted.
        var row = JsonConvertUtils.FromJson<Row>("""{ "ID": "7", "name": "كلمة", /* by hand */ "steps": { "2": [0.5, 1] }, "more": {}, }""")!;
        Assert.Equal((7, "كلمة", 0.5f), (row.id, row.Name, row.Steps[2][0]));
        // Properties come before fields, so id is last although it is declared first. Arabic
        // letters are written as they are, not escaped.
        Assert.Equal("""{"Name":"كلمة","Steps":{"2":[0.5,1]},"id":7}""", JsonSDUtils.ToJson(row));
        Assert.Throws<JsonException>(() => JsonSDUtils.FromJson<Row>("{}x"));
        Assert.Throws<JsonException>(() => JsonConvertUtils.FromJson<Row>("{"));
    }

    /// <summary>
    /// Each row writes the same values in another form: bools as numbers or words, whole numbers
    /// with a fraction of zero, enums by number or name, and a text as a bare number.
    /// </summary>
    [Theory]
    [InlineData("1", "8.0", "8.0e0", "1.0", "15", true)]
    [InlineData("\"True\"", "\"8\"", "8", "\"ITEM_TYPE_ENUM_GOLD\"", "\"15\"", true)]
    [InlineData("0", "8", "\"8.0\"", "\"1\"", "15", false)]
    public void Values_may_be_written_as_other_tools_write_them(string yes, string whole, string large, string type, string text, bool expected)
    {
        Assert.Equal(expected, JsonConvertUtils.FromJson<WiningStreakConfig>($$"""{ "winOnstate": {{yes}} }""")!.winOnstate);
        var item = JsonConvertUtils.FromJson<MallItem>($$"""{ "sort": {{whole}}, "price": {{large}}, "type": {{type}}, "googleOutId": {{text}} }""")!;
        Assert.Equal((8, 8L, ItemTypeEnum.ITEM_TYPE_ENUM_GOLD, "15"), (item.sort, item.price, item.type, item.googleOutId));
        Assert.Contains("\"type\":1", JsonConvertUtils.ToJson(item));
    }

    /// <summary>
    /// 8.5 isn't whole and 1e12 is beyond the range of int, so neither may be rounded or cut to
    /// fit.
    /// </summary>
    [Theory]
    [InlineData("8.5")]
    [InlineData("\"eight\"")]
    [InlineData("1e12")]
    [InlineData("[8]")]
    public void A_value_that_can_mean_nothing_is_refused(string whole) =>
        Assert.Throws<JsonException>(() => JsonConvertUtils.FromJson<MallItem>($$"""{ "sort": {{whole}} }"""));

    [Fact]
    public void Records_may_hold_lobby_messages()
    {
        var archive = new GameLevelArchive { version = 3, data = new GameLevel { level = 7 } };
        // Field 50 isn't a member of the message, yet it must survive the way through JSON;
        // comparing the serialized bytes below shows whether it did.
        Extensible.AppendValue(archive, 50, "a field of a newer lobby");
        var restored = JsonConvertUtils.FromJson<Upload>(JsonConvertUtils.ToJson(new Upload(5, archive)))!;
        Assert.Equal(Utils.SerializeProto(archive), Utils.SerializeProto(restored.Archive));

        // Names in any case must not make two members of a message one.
        var messages = typeof(GameLevel).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IExtensible))).ToArray();
        Assert.NotEmpty(messages);
        // Even an empty object makes the serializer set up the type's members, and it throws if
        // two names differ only in case.
        Assert.All(messages, type => JsonSerializer.Deserialize("{}", type, JsonConvertUtils.Options));
    }

    [Fact]
    public void Messages_travel_as_bytes()
    {
        var sent = new GameLevel { level = 7 };
        Assert.Equal(7, Utils.DeserializeProto<GameLevel>(Utils.SerializeProto(sent)).level);
        // Null counts as a message without fields, while the lone byte 0xff is the start of a
        // number that never ends.
        Assert.Equal(0, Utils.DeserializeProto<GameLevel>(null).level);
        Assert.Throws<InvalidDataException>(() => Utils.DeserializeProto<GameLevel>([0xff]));
        Assert.Null(Utils.DeserializeV2<GameLevel>([0xff]));
        Assert.StartsWith("DeserializeV2 Failed. exception = ", Assert.Single(game.Errors));
    }
}
