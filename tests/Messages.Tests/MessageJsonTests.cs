/*
 * Covers MessageJson, which turns messages into JSON for keeping and back. Property names serve as
 * keys, and fields that a class does not declare have to come through the text as well, so that a
 * message can go from bytes to JSON and back to the same bytes.
 */
using ProtoBuf;
using wordmsg.game;

namespace Messages.Tests;

public class MessageJsonTests
{
    [Fact]
    public void AnArchiveIsKeptUnderItsPropertyNames()
    {
        // Numbers that were not set are still written as 0, while a message that is null, as data
        // is in the second check, is left out.
        var archive = new GameLevelArchive { version = 3, data = new GameLevel { level = 7, straight_win_count = 2 } };

        Assert.Equal(
            """{"version":3,"data":{"level":7,"straight_win_count":2,"max_streak":0,"current_level_scheme":0,"straight_fail_count":0,"week_win_count":0,"week_tick":0,"failure_count":0}}""",
            MessageJson.Write(archive));
        Assert.Equal("""{"version":0}""", MessageJson.Write(new GameLevelArchive()));
    }

    [Fact]
    public void WhatANewerLobbyWroteSurvivesSaveRestartAndUpload()
    {
        var received = new GameLevelArchive { version = 3, data = new GameLevel { level = 7 } };
        // Numbers 50 and 9 play fields that these classes do not declare, one on the outer message
        // and one on the inner, since both levels must keep them.
        Extensible.AppendValue(received, 50, "season");
        Extensible.AppendValue(received.data, 9, 1234);
        var bytes = MessageBytes.Write(received);

        var saved = MessageJson.Write(MessageBytes.Read<GameLevelArchive>(bytes));
        var restored = MessageJson.Read<GameLevelArchive>(saved)!;

        // Comparing bytes and not properties also catches an unknown field that was lost or moved.
        Assert.Equal(bytes, MessageBytes.Write(restored));
        Assert.Equal(1234, Extensible.GetValue<int>(restored.data!, 9));
    }

    [Fact]
    public void AFieldStoredAsUnknownIsFoundOnceItIsDeclared()
    {
        // Field 2 is stored through a class that does not declare it, then read as VersionInfo,
        // where it must turn up as version.
        var olderApp = new VersionReq();
        Extensible.AppendValue(olderApp, 2, "2.0");

        var newerApp = MessageJson.Read<VersionInfo>(MessageJson.Write(olderApp))!;

        Assert.Equal("2.0", newerApp.version);
    }

    [Fact]
    public void StoredNullsLeaveTextsAndListsEmpty()
    {
        // A stored null must not replace the empty list or text, or code that uses them would meet
        // null. The undeclared name "gone" must not make the read fail.
        var archive = MessageJson.Read<PropArchive>("""{"version":1,"data":null}""")!;
        var info = MessageJson.Read<wordmsg.user.LoginInfo>("""{"nickName":null,"gone":5}""")!;

        Assert.Empty(archive.data);
        Assert.Equal("", info.nickName);
    }
}
