using wordmsg;
using static WordSort.IMPush;
using static WordSort.PathDefine;

namespace WordSort;

/// <summary>Whom the chat knows, and who helps whom.</summary>
public sealed partial class IMMgr
{
    /// <summary>Requests of others that the player has answered; the lobby may not have told so yet.</summary>
    readonly Dictionary<long, HelpMsg> _cacheHelpOtherMsgs = [];

    /// <summary>The player's own request, until the lobby tells it to everybody.</summary>
    public HelpMsg? MyHelpMessage { get; set; }

    // --- Players

    public Dictionary<long, UserCacheTable> userCache { get; } = [];

    void LoadUserCache()
    {
        foreach (var row in dbHelper?.Find<UserCacheTable>(TableName.UserCache) ?? [])
        {
            (row.avatar, row.userName) = (Uri.UnescapeDataString(row.avatar), Uri.UnescapeDataString(row.userName));
            userCache.TryAdd(row.userId, row);
        }
    }

    /// <summary>How somebody looks who is spoken of.</summary>
    public void CacheUser(long userId, AvatarType avatarType, string avatar, string name)
    {
        if (dbHelper == null) return;
        var known = userCache.GetValueOrDefault(userId);
        if (known != null && (known.avatarType, known.avatar, known.userName) == ((int)avatarType, avatar, name)) return;
        userCache[userId] = new() { userId = userId, avatarType = (int)avatarType, avatar = avatar, userName = name };
        var (keptAvatar, keptName) = (Uri.EscapeDataString(avatar), Uri.EscapeDataString(name));
        if (known == null) dbHelper.InsertUser(new() { userId = userId, avatarType = (int)avatarType, avatar = keptAvatar, userName = keptName });
        else dbHelper.BuildUpdate(TableName.UserCache, "userId", userId, ("avatarType", (int)avatarType), ("avatar", keptAvatar), ("userName", keptName));
    }

    // --- Help

    public bool HasHelped(long helpId) => _cacheHelpOtherMsgs.ContainsKey(helpId);
    public void ForgetHelped(long helpId) => _cacheHelpOtherMsgs.Remove(helpId);
    public void ClearMyHelp() => MyHelpMessage = null;

    /// <summary>The player has answered it.</summary>
    public void RememberHelped(HelpMsg request) => _cacheHelpOtherMsgs[request.Body.helpId] = request;

    public void ResetHelpCache()
    {
        foreach (var request in _cacheHelpOtherMsgs.Values) request.IsClicked = false;
        _cacheHelpOtherMsgs.Clear();
        ClearMyHelp();
    }

    public bool CanHelp(IMMessage message) =>
        message.msgContent is HelpMsg help && !HasHelped(message.helpId) && !help.IsMineOrAnswered() && !help.IsFull();

    public int CountApplications() => imMsgs.Count(each => each.joinType == JoinKind.Application);
    public int RedDotCount() => imMsgs.Count(CanHelp) + CountApplications();

    /// <summary>The lines that a player sees, his own open request last.</summary>
    public List<IMMessage> BuildShowList()
    {
        List<IMMessage> shown = [.. imMsgs.Where(each => each.msgContent switch
        {
            AskCardMsg asked => asked.IsMine(),
            HelpMsg help => !help.IsFull(),
            _ => true,
        })];
        if (MyHelpMessage != null) shown.Add(new(MsgHead.GuildHelp, MyHelpMessage));
        return shown;
    }
}
