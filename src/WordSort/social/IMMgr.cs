using wordmsg;

namespace WordSort;

/// <summary>The chat of guilds, as the rest of the game knows it. Nothing starts it: then there is nothing to forget either.</summary>
public sealed partial class IMMgr : Singleton<IMMgr>
{
    /// <summary>The player has switched the chat off. What waits for an answer stays.</summary>
    public void ClearMessages() => ForgetTalk();

    /// <summary>Who came and went is old news once the home page shows itself anew.</summary>
    public void RemoveMemberMessages() => ForgetMemberChanges();

    /// <summary>How somebody looks who is spoken of.</summary>
    public void CacheUser(long userId, AvatarType avatarType, string avatar, string name) => Remember(userId, avatarType, avatar, name);

    partial void ForgetTalk();
    partial void ForgetMemberChanges();
    partial void Remember(long userId, AvatarType avatarType, string avatar, string name);
}
