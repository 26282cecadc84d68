/*
 * Checks the chat room's message store: what survives a sudden end of the game, and which messages
 * alter or remove others. Room is a singleton that outlives a single test, so it is released
 * before the game is disposed. The first test goes through a real lobby connection and Kill; the
 * second feeds batches straight into Room.OnPush. Both read the store back through the room and
 * compare it with what was visible before.
 */
using System.Text;
using Lobby;
using static WordSort.IMPush;

namespace WordSort.Tests;

public sealed class ChatTests : IDisposable
{
    /// <summary>
    /// The pts that Push puts on its batches; reading it back as Room.pts shows that the position
    /// was stored with the messages.
    /// </summary>
    const long Pushed = 99_000_000_000_000;

    readonly KeptGame kept = new();

    public void Dispose()
    {
        Room.Release();
        kept.Dispose();
    }

    static IMMgr Room => IMMgr.Instance;
    string Folder => Path.GetDirectoryName(kept.PreferencesFile)!;

    /// <summary>
    /// Signs in first and waits for the socket, so that a test can send at once.
    /// </summary>
    void Open()
    {
        kept.SignInAtLobby();
        Room.Init();
        Room.StartChat();
        kept.Game.RunUntil(() => IMSocket.Instance!.IsConnected());
    }

    /// <summary>Ends the game with the store as it lies on the disk at this moment.</summary>
    void Kill()
    {
        // The bytes are copied while the room is still open. Whatever Release and the restart
        // write afterwards is deleted again in the callback and replaced by these copies, so an
        // orderly shutdown can't rescue data that had not reached the disk.
        var left = Store().ToDictionary(path => path, Read);
        Room.Release();
        kept.Restart(() =>
        {
            foreach (var path in Store()) File.Delete(path);
            foreach (var (path, bytes) in left) File.WriteAllBytes(path, bytes);
        }, kept.Game.Time.GetUtcNow().AddSeconds(1));

        // The pattern may match more than one file; they are taken and put back together, so that
        // they belong to the same moment.
        string[] Store() => Directory.GetFiles(Folder, "game*.db");

        static byte[] Read(string path)
        {
            // The room may still hold the file open for writing, which FileShare.ReadWrite
            // permits.
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes;
        }
    }

    [Fact]
    public void What_was_said_is_there_again_after_a_kill()
    {
        const string Hello = "Hello? <b>'; \"ä\" مرحبا";
        Assert.Empty(Directory.GetFiles(Folder, "game*.db"));
        Open();
        // The seed is computed from the same device id and registration time that the request
        // carries, so the three values must be changed together.
        var friend = kept.Await(LobbyApi.LoginByDevice(new() { deviceId = "another", regTime = 1780000000000, seed = LoginMgr.ComputeSeed("another", "1780000000000") })).result!;
        Room.SendChat(Hello);
        kept.Game.RunUntil(() => Room.Messages.Count == 1);
        Assert.True(Room.Messages[0] is { IsMine: true, needPlayAnim: true });
        kept.Lobby.Get<Chat>().Say(new Account { Info = friend }, "Here I am!");
        kept.Game.RunUntil(() => Room.Messages.Count == 2);
        // The names hold "%41", which percent-decoding would turn into "A". They must come back as
        // written, and for user 8 the later entry wins over the earlier.
        Room.CacheUser(friend.userId, wordmsg.AvatarType.BUILT_IN, "7", "100%41 <i>");
        Room.CacheUser(8, wordmsg.AvatarType.BUILT_IN, "7", "A");
        Room.CacheUser(8, wordmsg.AvatarType.BUILT_IN, "7", "%41");
        // What can't be read costs only itself, here and in the store.
        Push((1, "{"), (9, "{}"), (2, """{"mid":"x","content":"?"}"""), (1, """{"mid":"last","msgTime":9999999999999,"content":"Bye"}"""));

        Kill();
        // Puts a row with broken content straight into the store while the room is closed; the
        // next Open has to pass over it and still show the rest.
        using (var store = new LiteDBHelper(PathDefine.LiteDBConnectionString)) store.InsertMessage(new() { type = 1, msgContent = "{", deviceId = LoginMgr.Instance.deviceId });
        Open();
        // Of the four pushed messages "Bye" alone remains: "{" is broken JSON, and the ones with
        // heads 9 and 2 are not shown either.
        Assert.Equal([Hello, "Here I am!", "Bye"], Room.Messages.Select(message => message.msgContent!.content));
        Assert.Equal(("100%41 <i>", "%41", Pushed), (UserMgr.Instance.GetUserName(friend.userId, ""), UserMgr.Instance.GetUserName(8, ""), Room.pts));

        // Another player on this computer has his own.
        KeptGame.SignIn("somebody else");
        // Reads the store again for the player now signed in, who starts with no messages and pts
        // 0. After his own push the same call finds his one message.
        Room.InitMessages();
        Assert.Equal((0, 0), (Room.Messages.Count, Room.pts));
        Push((1, """{"mid":"his","content":"Mine"}"""));
        Room.InitMessages();
        Assert.Equal(("his", Pushed), (Assert.Single(Room.Messages).Mid, Room.pts));
    }

    // --- What messages do to others

    static void Push(params (int Head, string Text)[] messages)
    {
        // The whole array goes out as one batch with one pts, whatever the number of messages.
        var batch = new PushMessages { pts = Pushed };
        batch.msgs.AddRange(messages.Select(each => new Message { msg_content = new() { content_head = each.Head, content_body = Encoding.UTF8.GetBytes(each.Text) } }));
        Room.OnPush(batch);
    }

    /// <summary>
    /// The body is serialized on its own and put into the message as a string, so content is JSON
    /// within JSON. The default time lies after both age limits tested below, so a message isn't
    /// dropped for its age unless a case asks for it.
    /// </summary>
    static (int, string) Of(MsgHead head, string mid, int from, object body, long at = 1770000000000, long end = 0) =>
        ((int)head, JsonConvertUtils.ToJson(new { mid, sourceUserId = from, msgTime = at, msgExpireTime = end, content = JsonConvertUtils.ToJson(body) }));

    /// <summary>
    /// The count follows from the helpers given, against a maximum of 3: two helpers leave a
    /// request open, three complete it.
    /// </summary>
    static (int, string) Help(string mid, int from, HelpKind kind, int id = 1, params long[] helpers) =>
        Of(MsgHead.GuildHelp, mid, from, new { helpType = kind, helpId = id, userId = from, helpedCount = helpers.Length, maxHelpCount = 3, helpedUserIds = helpers });

    /// <summary>
    /// The end is given in seconds, as msgExpireTime of the message itself.
    /// </summary>
    static (int, string) Join(string mid, int from, JoinKind kind = JoinKind.Application, long end = 0) => Of(MsgHead.GuildApply, mid, from, new { type = kind }, end: end);
    static (int, string) Member(string mid, int from, MemberKind kind, int target = 0) => Of(MsgHead.MemberChange, mid, from, new { type = kind, targetUserId = target });

    /// <summary>
    /// Here the end goes into the body as expireTime and is in milliseconds, while the message's
    /// own msgExpireTime stays 0.
    /// </summary>
    static (int, string) Invite(string mid, int from, int business, long at = 1770000000000, long end = 0, int type = 1, MsgHead head = MsgHead.GuildAdopt) =>
        Of(head, mid, from, new { type, businessId = business, expireTime = end }, at);

    [Fact]
    public void Some_messages_only_change_others()
    {
        Room.Init();
        var now = TimeHelper.GetServerTimeMs();
        // A row holds the case, the messages in order and the ids that must remain, with "+2" for
        // two helpers so far. The age limits include their first millisecond: an invitation of
        // 1751007599999 goes, one of 1751007600000 stays. In the last row b replaces a, since both
        // come from player 1, and d with type 2 removes c, since both have business 3.
        foreach (var (what, messages, left) in new (string, (int, string)[], string)[]
        {
            ("the same one twice", [Join("a", 1), Join("a", 1)], "a"),
            ("a second request of one player", [Help("a", 1, HelpKind.Request), Help("b", 2, HelpKind.Request, 2), Help("c", 1, HelpKind.Request, 3)], "b c"),
            ("a request that has all it needs", [Help("a", 1, HelpKind.Request, 1, 7, 8, 9)], ""),
            ("the last help but one", [Help("a", 1, HelpKind.Request), Help("b", 2, HelpKind.Progress, 1, 7, 8)], "a+2"),
            ("the last help", [Help("a", 1, HelpKind.Request), Help("b", 2, HelpKind.Progress, 1, 7, 8, 9)], ""),
            ("help for an unknown request", [Help("b", 2, HelpKind.Progress, 1, 7)], ""),
            ("the end of a request", [Join("a", 1), Help("b", 1, HelpKind.Request), Help("c", 1, HelpKind.Removed)], "a"),
            ("an application in time, and one too late", [Join("a", 1, end: now / 1000 + 1), Join("b", 2, end: now / 1000 - 1)], "a"),
            ("an answered application", [Join("a", 1), Join("b", 2), Join("c", 1, JoinKind.Handled)], "b"),
            ("an accepted player", [Join("a", 1), Join("b", 2), Member("c", 3, MemberKind.Accepted, target: 1)], "b c"),
            ("an application taken back", [Member("a", 1, MemberKind.Withdrawn)], ""),
            ("a leaver", [Help("a", 1, HelpKind.Request), Help("b", 2, HelpKind.Request, 2), Member("c", 1, MemberKind.Left)], "b c"),
            ("old invitations", [Invite("a", 1, 1, at: 1751007599999), Invite("b", 2, 2, at: 1751007600000)], "b"),
            ("old wishes", [Invite("a", 1, 1, 1760950178999, head: MsgHead.GuildCard), Invite("b", 2, 2, 1760950179000, head: MsgHead.GuildCard)], "b"),
            ("an invitation too late", [Invite("a", 1, 1, end: now + 1), Invite("b", 2, 2, end: now - 1)], "a"),
            ("a second invitation, and one that is done", [Invite("a", 1, 1), Invite("b", 1, 2), Invite("c", 2, 3), Invite("d", 3, 3, type: 2)], "b"),
        })
        {
            // One batch for each: only then do others hear of what it tells.
            foreach (var message in messages) Push(message);
            // The case's name is part of the compared value, so a failure says which row it was.
            Assert.Equal((what, left), (what, Left()));
            // Loading from the store must give the same list; a message removed from view must not
            // come back.
            Room.InitMessages();
            Assert.Equal((what + ", kept", left), (what + ", kept", Left()));
            // Empties the room for the next row, which uses the same ids again.
            Room.LeaveGuild(0);
        }

        static string Left() => string.Join(' ', Room.Messages.Select(each => each.msgContent is HelpMsg help && help.HelpedCount() > 0 ? $"{each.Mid}+{help.HelpedCount()}" : each.Mid));
    }
}
