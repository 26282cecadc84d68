using wordmsg;

namespace WordSort;

/// <summary>Players as the chat knows them.</summary>
public sealed partial class UserMgr
{
    static Dictionary<long, UserCacheTable> Cache => IMMgr.Instance.userCache;

    /// <summary>Null while the chat is closed.</summary>
    /// <param name="avatar">what the chat takes over if it doesn't know the player; so it is with the type and the name</param>
    public UserCacheTable? GetUserCache(long userId, AvatarType avatarType = default, string avatar = "", string name = "")
    {
        if (userId == UserId)
        {
            GetLocalHead(out var own, out var type);
            return new() { userId = userId, avatarType = (int)type, avatar = own, userName = GetNickname() };
        }
        if (Cache.GetValueOrDefault(userId) == null) SendImUserInfo(userId, avatarType, avatar, name);
        return Cache.GetValueOrDefault(userId);
    }

    public string GetUserName(long userId, string fallback) => Cache.GetValueOrDefault(userId)?.userName ?? fallback;

    public void SendImUserInfo(long userId, AvatarType avatarType, string avatar, string name) => IMMgr.Instance.CacheUser(userId, avatarType, avatar, name);
}
