using System.Text;
using static WordSort.IMPush;

namespace WordSort;

/// <summary>One message of the chat, with what it says.</summary>
public sealed class IMMessage
{
    public const long NoHelp = -1;

    /// <param name="text">as it is kept, escaped</param>
    /// <exception cref="System.Text.Json.JsonException">The text is no message of its kind.</exception>
    public IMMessage(int head, string text)
    {
        (msgHead, msgString) = ((MsgHead)head, Uri.UnescapeDataString(text));
        msgContent = Read(msgHead, msgString);
    }

    /// <param name="body">as the lobby sends it</param>
    /// <inheritdoc cref="IMMessage(int, string)"/>
    public IMMessage(int head, byte[]? body)
    {
        (msgHead, msgString) = ((MsgHead)head, Encoding.UTF8.GetString(body ?? []));
        msgContent = Read(msgHead, msgString);
    }

    /// <summary>Only shown, never kept.</summary>
    public IMMessage(MsgHead head, MsgBase content) => (msgHead, msgString, msgContent) = (head, "", content);

    public MsgHead msgHead { get; }
    public string msgString { get; }

    /// <summary>Null for a kind that this game doesn't know.</summary>
    public MsgBase? msgContent { get; }

    /// <summary>It has just come, and moves in.</summary>
    public bool needPlayAnim { get; set; }

    public long msgTime => msgContent?.msgTime ?? 0;
    public long SourceUserId => msgContent?.sourceUserId ?? 0;
    public long GuildId => msgContent?.guildId ?? 0;
    public string Mid => msgContent?.mid ?? "";
    public bool IsMine => msgContent?.IsMine() == true;

    /// <summary>Each is that of a message without, where the message has none.</summary>
    public long helpId => (msgContent as HelpMsg)?.Body.helpId ?? NoHelp;
    public HelpKind helpType => (msgContent as HelpMsg)?.Body.helpType ?? 0;
    public JoinKind joinType => (msgContent as JoinMsg)?.Body.type ?? 0;
    public int giftType => (msgContent as IGift)?.Gift.type ?? 0;
    public string giftId => (msgContent as IGift)?.Gift.giftId ?? "";
    public long inviteId => (msgContent as AdoptMsg)?.Body.businessId ?? 0;
    public long cardBusinessId => (msgContent as AskCardMsg)?.Body.businessId ?? 0;

    /// <summary>The template of its row in a list.</summary>
    /// <exception cref="InvalidOperationException">Nothing shows this kind.</exception>
    public string ItemTemplateName => msgHead switch
    {
        MsgHead.GuildChat => IsMine ? "GuildMineMsgItem" : "GuildOtherMsgItem",
        MsgHead.MemberChange => msgContent is MemberMsg { Body.type: MemberKind.Joined or MemberKind.Accepted } ? "GuildJoinItem" : "GuildKickItem",
        MsgHead.GuildHelp => IsMine ? "GuildMineHelpItem" : "GuildOtherHelpItem",
        MsgHead.GuildGift => "GuildRewardItem",
        MsgHead.GuildApply => "GuildApplyItem",
        MsgHead.GuildAdopt => IsMine ? "GuildMineAdoptPetsItem" : "GuildOtherAdoptPetsItem",
        MsgHead.GuildPayGift => IsMine ? "GuildGiftMineItem" : "GuildGiftOtherItem",
        MsgHead.GuildCard => IsMine ? "GuildMineAskCardItem" : "GuildOtherAskCardItem",
        _ => throw new InvalidOperationException("Message Prefab null!"),
    };

    public IMMessageTable ToTableRow() => new()
    {
        mid = Mid,
        timestamp = msgTime,
        sourceUserId = SourceUserId,
        type = (int)msgHead,
        guildId = GuildId,
        helpId = helpId,
        helpType = (int)helpType,
        joinType = (int)joinType,
        giftId = giftId,
        giftType = giftType,
        msgContent = Uri.EscapeDataString(msgString),
        deviceId = LoginMgr.Instance.deviceId,
    };
}
