using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Lobby;

/// <summary>One room for everybody: what a player writes goes to all who are connected, and is kept by their games alone.</summary>
public sealed class Chat(Lobby lobby) : Feature
{
    const int Text = 1, LongestText = 200;

    /// <summary>Has a text in the game's table.</summary>
    const int TooLong = 111013;

    /// <summary>Never the same twice, also after a restart.</summary>
    long last;

    public override void Serve()
    {
        Answer<ImGetTokenRequest, ImGetTokenResponse>("api/Token/imGetToken", (player, _) => new() { result = lobby.Get<ChatSocket>().Admit(player.Id) });
        Answer<GroupChatReq, GroupChatReply>("api/Message/groupChat", (player, asked) => Say(player, asked.msgBody));
    }

    public GroupChatReply Say(Account player, string text)
    {
        if (string.IsNullOrWhiteSpace(text) || new StringInfo(text).LengthInTextElements > LongestText) throw new Refusal(TooLong, "No text has this length");
        last = Math.Max(last + 1, lobby.Now);
        var (info, mid) = (player.Info, RandomNumberGenerator.GetHexString(32, lowercase: true));
        var body = JsonSerializer.SerializeToUtf8Bytes(new
        {
            content = text, mid, sourceUserId = player.Id, sourceUserName = info.nickName, type = Text, msgTime = last,
            info.avatar, info.avatarType, info.avatarFrame, info.avatarFrameType, info.nameFacade, info.nameFacadeType, info.badge, info.badgeType,
        });
        lobby.Get<ChatSocket>().PushToAll(last, new() { pts = last, msgs = { new Message { mid = mid, timestamp = last, MsgType = Text, msg_content = new() { content_head = Text, content_body = body } } } });
        return new();
    }
}
