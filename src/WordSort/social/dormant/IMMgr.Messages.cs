/*
 * Keeps the chat's messages in memory and in the store, and tells the screens when they change.
 * Pushes and history pages go through Add, which filters, lists and stores them; then the list is
 * sorted and trimmed, the reading record is moved on, and events are raised. A push of one message
 * can also have effects beyond the list, through React. Removals go through IMFilter.Remove or
 * pair a deletion in the store with one in the list, so both must be changed together.
 */
using static WordSort.IMPush;
using static WordSort.PathDefine;

namespace WordSort;

/// <summary>What comes, what is sent, and what goes.</summary>
public sealed partial class IMMgr
{
    /// <summary>
    /// Kept in order of time, which TrimMessages relies on. The store may hold more than this list,
    /// as trimming leaves the rows alone.
    /// </summary>
    readonly List<IMMessage> imMsgs = [];

    /// <summary>What was found so far reaches back to here.</summary>
    long miniId;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<IMMessage> Messages => imMsgs;

    public int unReadNum { get; private set; }

    /// <summary>Nobody is in a guild.</summary>
    public static long GuildId => 0;

    /// <summary>Messages have come or gone since the last look; whoever looks takes it back.</summary>
    public bool hasNew { get; set; } = true;

    // --- What comes

    public void OnPush(PushMessages batch)
    {
        // Whatever TryRead yields as null is left out here, so one such message doesn't stop the
        // rest of the batch.
        var told = batch.msgs.Select(each => TryRead(() => new IMMessage(each.msg_content?.content_head ?? 0, each.msg_content?.content_body))).OfType<IMMessage>().ToArray();
        var added = Add(told);
        // A lone message is simply appended; several may come in any order and need sorting before
        // the trim.
        if (batch.msgs.Count > 1) imMsgs.Sort(CompareByTime);
        TrimMessages();
        ChangeRecord((nameof(pts), batch.pts));
        hasNew = true;
        // Looks at what was told, not at what was added: progress and handled applications are
        // dropped by the filter, yet React must still see them.
        if (batch.msgs.Count == 1 && told is [var only])
        {
            React(only);
            // The player's own progress is shown already.
            if (only is { helpType: HelpKind.Progress, IsMine: true })
            {
                // Leaves before RefreshIM, so the list is not drawn again.
                EventDefine.RefreshIMRed.Invoke();
                return;
            }
        }
        // Holds also for a larger batch of which a single message got through the filter.
        if (added is [var news]) news.needPlayAnim = MovesIn(news);
        Tell(added.Count > 1);
    }

    public void HandleHistory(PullGroupMsgHistoryReply page)
    {
        // Older messages land behind newer ones here, hence the sort that follows even for a
        // single one.
        var added = Add(page.groupMsg.Select(each => TryRead(() => new IMMessage(each.msgHead, each.msgBody))).OfType<IMMessage>());
        imMsgs.Sort(CompareByTime);
        TrimMessages();
        hasNew = true;
        // The next page is to go on from here, so the value is kept in the record as well.
        miniId = page.miniId;
        ChangeRecord((nameof(miniId), miniId));
        Tell(added.Count > 1);
    }

    /// <returns>those that were no news of others</returns>
    List<IMMessage> Add(IEnumerable<IMMessage> told)
    {
        var added = new List<IMMessage>();
        foreach (var message in told)
        {
            // Filtered one by one against a list that already holds the earlier ones of the batch.
            // A later message can therefore end an earlier one, which still counts in the result.
            if (FilterIncoming(message)) continue;
            imMsgs.Add(message);
            added.Add(message);
            dbHelper?.InsertMessage(message.ToTableRow());
        }
        return added;
    }

    /// <returns>whether it is dropped</returns>
    bool FilterIncoming(IMMessage message) => imMsgs.Exists(each => each.Mid == message.Mid) || IMFilter.Drops(imMsgs, dbHelper, message);

    /// <summary>
    /// Messages of equal time may change places, as List.Sort is not stable. One without content
    /// counts as time 0 and comes first.
    /// </summary>
    static int CompareByTime(IMMessage one, IMMessage other) => one.msgTime.CompareTo(other.msgTime);

    /// <summary>
    /// Cuts from the front, where the oldest are. With a limit of 100, 103 messages lose the first
    /// three; with 90, Max turns -10 into 0, which RemoveRange needs.
    /// </summary>
    void TrimMessages() => imMsgs.RemoveRange(0, Math.Max(0, imMsgs.Count - GameDefine.MaxMessageCount));

    void React(IMMessage message)
    {
        // Runs for any lone push, before its own effects; it does nothing unless somebody has left
        // or was removed.
        IMFilter.PurgeLeaver(imMsgs, dbHelper, message);
        switch (message.msgContent)
        {
            case MemberMsg { Body.type: MemberKind.Accepted } member when member.Body.targetUserId == UserMgr.Instance.UserId:
                EventDefine.GuildAllow.Invoke();
                break;
            case JoinMsg { Body.type: JoinKind.Removed }:
                EventDefine.GuildKicked.Invoke();
                ClearGuild(message.GuildId);
                break;
            case HelpMsg { Body.helpType: HelpKind.Progress } help when help.IsMyRequest():
                UserStatisticsMgr.Instance.AddValue(UserInfoType.BeHelpedNum, 1);
                break;
        }
    }

    /// <summary>
    /// A help request moves in while nobody has helped: a null and an empty helpedUserIds both
    /// count as that.
    /// </summary>
    static bool MovesIn(IMMessage news) => news.msgContent switch
    {
        IMPush.GroupMsg or MemberMsg => true,
        HelpMsg help => help.Body.helpedUserIds is not { Count: > 0 },
        JoinMsg join => join.Body.type == JoinKind.Application,
        IGift gift => gift.Gift.type == 1,
        _ => false,
    };

    /// <param name="several">more than one line has changed</param>
    static void Tell(bool several)
    {
        EventDefine.RefreshIM.Invoke(several);
        EventDefine.RefreshIMRed.Invoke();
    }

    /// <summary>When what is going on now is over.</summary>
    public static void RefreshRedLater() => Engine.World.Current.Tweens.Call(0, EventDefine.RefreshIMRed.Invoke);

    // --- What the player has not seen

    /// <summary>For a chat that is not on the screen.</summary>
    public void CountUnread(PushMessages batch)
    {
        // Counts a push of exactly one chat line. From 2 it goes to 3 and 3 is saved; a batch of
        // several lines leaves it at 2.
        if (batch.msgs is not [{ msg_content.content_head: (int)MsgHead.GuildChat }]) return;
        ChangeRecord((nameof(unReadNum), ++unReadNum));
    }

    public void ClearUnread()
    {
        ChangeRecord((nameof(unReadNum), unReadNum = 0));
        EventDefine.RefreshIMRed.Invoke();
    }

    // --- What is sent

    public void SendChat(string text) => LobbyApi.GroupChat(new() { msgBody = text }).Catch(failure => HandleError(failure));

    /// <returns>the lobby's code; 0 when it has told none</returns>
    public int HandleError(Exception failure)
    {
        // Failures other than the lobby's, and those without a code, show nothing and give 0.
        if (failure is not LobbyFailure { Error: { } told }) return 0;
        ShowChatError(told.Code);
        return told.Code;
    }

    static void ShowChatError(int code)
    {
        const int Silent = 111014, NotInGuild = 111012, GuildLevel = 22;
        // This text takes a level as its argument, so it can't go the general way, where code 5
        // would look up "guild_5".
        if (code == NotInGuild) UIManager.GetInstance()?.ShowToast(LangMgr.Instance.GetToastText("guild_notjoin_desc", GuildLevel));
        else if (code != Silent) UIManager.GetInstance()?.ShowToastForKey($"guild_{code}");
    }

    // --- What goes

    /// <summary>The player has switched the chat off. What waits for an answer stays.</summary>
    public void ClearMessages()
    {
        // The three kinds spared here must be the same as in the list below, or messages would
        // differ between the store and the screen.
        dbHelper?.Execute($"DELETE {TableName.IMMessage} WHERE deviceId = @0 AND type != @1 AND type != @2 AND type != @3",
            DeviceId, (int)MsgHead.GuildHelp, (int)MsgHead.GuildGift, (int)MsgHead.GuildApply);
        imMsgs.RemoveAll(each => each.msgHead is not (MsgHead.GuildHelp or MsgHead.GuildGift or MsgHead.GuildApply));
        Tell(true);
    }

    /// <summary>
    /// Removals from the guild are not among these and stay. No event is raised, so the caller must
    /// refresh what is shown.
    /// </summary>
    public void RemoveMemberMessages() =>
        Remove(each => each.msgContent is MemberMsg { Body.type: MemberKind.Joined or MemberKind.Left or MemberKind.Accepted });

    int Remove(Predicate<IMMessage> which) => IMFilter.Remove(imMsgs, dbHelper, which);

    public void RemoveMessageById(string mid) => RemoveOne(each => each.Mid == mid);
    public void RemoveMessage(MsgBase content) => RemoveOne(each => each.msgContent == content);

    void RemoveOne(Predicate<IMMessage> which)
    {
        // Stays quiet when nothing matched, so removing the same message twice is harmless.
        if (Remove(which) > 0) EventDefine.RefreshIM.Invoke(false);
    }

    public void RemoveApplicationsFrom(long userId) => RemoveApplications(join => join.sourceUserId == userId);
    public void RemoveMyApplications() => RemoveApplications(join => join.targetUserId == UserMgr.Instance.UserId);

    /// <summary>
    /// Unlike RemoveOne, it raises the events even when nothing was found.
    /// </summary>
    void RemoveApplications(Predicate<JoinMsg> which)
    {
        Remove(each => each.msgContent is JoinMsg { Body.type: JoinKind.Application } join && which(join));
        hasNew = true;
        Tell(false);
    }

    public void RemoveExpired()
    {
        const int New = 1;
        const long OldInvitation = 1751039999999;
        // Read once, so that all messages are judged by the same moment.
        var now = TimeHelper.GetServerTimeMs();
        Remove(each => each.msgContent switch
        {
            IGift gift => IsOver(gift.Gift.expireTime) || gift.Gift.type == New && gift.HasReceived(),
            AdoptMsg invitation => IsOver(invitation.Body.expireTime) || invitation.msgTime <= OldInvitation,
            _ => false,
        });

        // 0 stands for no end, so such a gift or invitation doesn't expire by time.
        bool IsOver(long time) => time > 0 && time < now;
    }

    public void ClearGuild(long guildId)
    {
        DeleteGuildRows(guildId);
        imMsgs.RemoveAll(each => each.GuildId == guildId);
        ResetRecord();
        // The cached users go for all players of this computer, as the rows carry no deviceId; the
        // copy in memory is cleared with them.
        dbHelper?.Execute($"DELETE {TableName.UserCache}");
        userCache.Clear();
        EventDefine.RefreshIMRed.Invoke();
    }

    public void LeaveGuild(long guildId)
    {
        // Empties the whole list, also of messages from another guild, whose rows stay in the
        // store.
        imMsgs.Clear();
        ClearGuild(guildId);
    }

    void DeleteGuildRows(long guildId) => dbHelper?.Execute($"DELETE {TableName.IMMessage} WHERE deviceId = @0 AND guildId = @1", DeviceId, guildId);
}
