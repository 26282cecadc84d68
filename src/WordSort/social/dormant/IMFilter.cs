/*
 * Decides for a chat message that has come whether it enters the list, and lets it change or end
 * earlier ones. Drops passes it through the rules before the caller adds it; gift filtering,
 * leaver purging and help answers are separate entry points. The caller owns both the list and the
 * store, and a null store means that the list alone changes. Contents are changed in place in the
 * list, then their stored text is rewritten or the message is removed from both.
 */
using static WordSort.IMPush;
using static WordSort.PathDefine;

namespace WordSort;

/// <summary>
/// Many messages are no new lines, but change or end earlier ones. Each rule says whether a message that has come is dropped; with it goes
/// what it ends, from the list and from the store.
/// </summary>
public static class IMFilter
{
    /// <summary>
    /// True means dropped. A rule may remove from the list, so it must not be called while that
    /// list is being enumerated. The message itself must not be in the list yet: a new help request
    /// removes its sender's earlier ones by sender and kind, and would match itself.
    /// </summary>
    public delegate bool Rule(List<IMMessage> list, LiteDBHelper? store, IMMessage message);

    /// <summary>Invitations from before were for things that no longer are.</summary>
    const long AdoptSince = 1751007599999, CardSince = 1760950178999;

    /// <summary>In this order; the first that drops a message ends it.</summary>
    static readonly Rule[] rules = [FilterHelp, FilterJoin, FilterMember, FilterAdopt, FilterCard];

    /// <summary>
    /// Milliseconds on the server's clock, so a wrong clock on the player's computer ends nothing
    /// early.
    /// </summary>
    static long Now => TimeHelper.GetServerTimeMs();

    /// <summary>
    /// A rule returns false for content that is not of its kind, which passes the message on to the
    /// next one.
    /// </summary>
    public static bool Drops(List<IMMessage> list, LiteDBHelper? store, IMMessage message) => rules.Any(rule => rule(list, store, message));

    public static bool FilterHelp(List<IMMessage> list, LiteDBHelper? store, IMMessage message)
    {
        if (message.msgContent is not HelpMsg help || message.helpId == IMMessage.NoHelp) return false;
        switch (help.Body.helpType)
        {
            case HelpKind.Removed:
                // Takes away whatever carries this help number, the request included.
                Remove(list, store, each => each.helpId == message.helpId);
                return Drop(store, message);
            case HelpKind.Progress:
                // Progress for a request that is not in the list changes nothing, but is dropped
                // all the same: it never becomes a line of its own.
                if (FindRequest(list, message.helpId) is { } request)
                {
                    IMMgr.Instance.ForgetHelped(message.helpId);
                    request.MergeProgress(help.Body);
                    EndOrRewrite(list, store, request);
                }
                return Drop(store, message);
            case HelpKind.Request:
                IMMgr.Instance.ClearMyHelp();
                // Tested before the removal below, so a request that comes already full doesn't
                // push out its sender's earlier one.
                if (help.IsFull()) return Drop(store, message);
                // One open request for each.
                Remove(list, store, each => each.SourceUserId == message.SourceUserId && each.helpType == HelpKind.Request);
                return false;
            default: return false;
        }
    }

    public static bool FilterJoin(List<IMMessage> list, LiteDBHelper? store, IMMessage message)
    {
        if (message.msgContent is not JoinMsg join) return false;
        switch (join.Body.type)
        {
            // This expiry is in seconds, and 0 means none. Dividing by 1000.0 keeps the fraction:
            // at 1700000000500 ms an expiry of 1700000000 is over, as 1700000000 < 1700000000.5;
            // whole numbers would call them equal.
            case JoinKind.Application when join.msgExpireTime > 0 && join.msgExpireTime < Now / 1000.0:
                return Drop(store, message);
            case JoinKind.Handled:
                // The rows are deleted by sender and not by the mids found here, so applications
                // that were trimmed from the list leave the store too.
                list.RemoveAll(each => each.SourceUserId == message.SourceUserId && each.joinType == JoinKind.Application);
                DeleteJoinRows(store, message.SourceUserId, JoinKind.Application);
                return Drop(store, message);
            default: return false;
        }
    }

    public static bool FilterMember(List<IMMessage> list, LiteDBHelper? store, IMMessage message)
    {
        if (message.msgContent is not MemberMsg member) return false;
        // An acceptance ends the application of the player it names as target, but stays as a line
        // itself; a withdrawal is dropped.
        if (member.Body.type == MemberKind.Accepted)
            Remove(list, store, each => each.msgHead == MsgHead.GuildApply && each.SourceUserId == member.Body.targetUserId);
        return member.Body.type == MemberKind.Withdrawn && Drop(store, message);
    }

    public static bool FilterAdopt(List<IMMessage> list, LiteDBHelper? store, IMMessage message) => FilterInvitation<AdoptMsg>(list, store, message, AdoptSince);
    public static bool FilterCard(List<IMMessage> list, LiteDBHelper? store, IMMessage message) => FilterInvitation<AskCardMsg>(list, store, message, CardSince);

    /// <summary>
    /// T keeps the two kinds of invitation apart. A completed one ends the open ones with its
    /// businessId; a live one replaces its sender's earlier one of the same kind. A msgTime equal
    /// to since is still too old, one millisecond later passes.
    /// </summary>
    static bool FilterInvitation<T>(List<IMMessage> list, LiteDBHelper? store, IMMessage message, long since) where T : InviteMsg
    {
        if (message.msgContent is not T invitation) return false;
        if (invitation.Body.IsCompleted())
        {
            Remove(list, store, each => each.msgContent is T open && open.Body.businessId == invitation.Body.businessId);
            return Drop(store, message);
        }
        if (IsOver(invitation.Body.expireTime) || message.msgTime <= since) return Drop(store, message);
        Remove(list, store, each => each.msgContent is T && each.SourceUserId == message.SourceUserId);
        return false;
    }

    /// <summary>Whoever has left needs no help any more.</summary>
    public static void PurgeLeaver(List<IMMessage> list, LiteDBHelper? store, IMMessage message)
    {
        // The time limit spares a request made after the departure: leaving at 5000 ends one from
        // 4000, while one from 6000 stays.
        if (message.msgContent is MemberMsg { Body.type: MemberKind.Left or MemberKind.Removed })
            Remove(list, store, each => each.SourceUserId == message.SourceUserId && each.helpType == HelpKind.Request && each.msgTime <= message.msgTime);
    }

    // --- For whoever shows gifts and requests

    /// <param name="since">gifts of others from before are dropped, but kept</param>
    public static bool FilterGift(List<IMMessage> list, LiteDBHelper? store, IMMessage message, long since)
    {
        const int Taken = 2;
        if (message.msgContent is not IGift gift) return false;
        if (IsOver(gift.Gift.expireTime)) return Drop(store, message);
        // Returns without Drop, so the row stays in the store. Standing before the test for Taken,
        // it holds for others' old gifts of either kind.
        if (!message.IsMine && message.msgTime < since) return true;
        if (message.giftType != Taken) return false;
        // The notice itself goes; what it says lives on as a receiver in the gift it belongs to.
        if (message.IsMine) AddGiftReceiver(list, store, message.giftId, message.SourceUserId);
        return Drop(store, message);
    }

    public static void AddGiftReceiver(List<IMMessage> list, LiteDBHelper? store, string giftId, long userId)
    {
        const int New = 1;
        // Without a matching new gift in the list nothing is written, even if the store holds one.
        if (list.Find(each => each.giftType == New && each.giftId == giftId) is not { msgContent: IGift gift } found) return;
        gift.AddReceiver(userId);
        UpdateContent(store, found.Mid, gift.ToStoredText());
    }

    /// <param name="userId">who has answered; -1 for nobody yet</param>
    public static void AddHelpAnswer(List<IMMessage> list, LiteDBHelper? store, long helpId, long userId)
    {
        if (FindRequest(list, helpId) is not { } request) return;
        request.IsClicked = false;
        if (userId == -1) return;
        request.AddHelper(userId);
        EndOrRewrite(list, store, request);
    }

    // --- The list and the store

    static HelpMsg? FindRequest(List<IMMessage> list, long helpId) =>
        list.Find(each => each.helpId == helpId && each.helpType == HelpKind.Request)?.msgContent as HelpMsg;

    static void EndOrRewrite(List<IMMessage> list, LiteDBHelper? store, HelpMsg request)
    {
        // Compares the content object, so this very request goes. Otherwise the list already shows
        // the change, and just the stored text has to follow.
        if (request.IsFull()) Remove(list, store, each => each.msgContent == request);
        else UpdateContent(store, request.mid, request.ToStoredText());
    }

    /// <summary>
    /// 0 means that it never ends; at the exact millisecond of its end it is not yet over.
    /// </summary>
    static bool IsOver(long time) => time > 0 && time < Now;

    /// <summary>
    /// Returns true so that a rule can end with it. For a message not yet stored the deletion finds
    /// no row.
    /// </summary>
    static bool Drop(LiteDBHelper? store, IMMessage message)
    {
        DeleteByMid(store, message.Mid);
        return true;
    }

    /// <returns>how many there were</returns>
    public static int Remove(List<IMMessage> list, LiteDBHelper? store, Predicate<IMMessage> which)
    {
        // The rows go first, because their mids are found through the list. The predicate runs
        // twice over it, so it must have no side effects.
        foreach (var each in list.FindAll(which)) DeleteByMid(store, each.Mid);
        return list.RemoveAll(which);
    }

    public static void DeleteByMid(LiteDBHelper? store, string mid) => store?.Execute($"DELETE {TableName.IMMessage} WHERE mid = @0", mid);

    /// <summary>
    /// The text must be escaped, since IMMessage unescapes it when it is read back.
    /// </summary>
    public static void UpdateContent(LiteDBHelper? store, string mid, string text) => store?.BuildUpdate(TableName.IMMessage, "mid", mid, ("msgContent", text));

    /// <summary>
    /// Bound to this deviceId, because several players may share the store.
    /// </summary>
    public static void DeleteJoinRows(LiteDBHelper? store, long sender, JoinKind kind) => store?.Execute(
        $"DELETE {TableName.IMMessage} WHERE deviceId = @0 AND sourceUserId = @1 AND joinType = @2", LoginMgr.Instance.deviceId, sender, (int)kind);

    public static void DeleteGiftRows(LiteDBHelper? store, string giftId, int kind) => store?.Execute(
        $"DELETE {TableName.IMMessage} WHERE deviceId = @0 AND giftId = @1 AND giftType = @2", LoginMgr.Instance.deviceId, giftId, kind);
}
