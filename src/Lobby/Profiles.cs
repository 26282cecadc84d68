/*
 * Changes the looks, language, name and notice setting of a player, and describes players to
 * others. Each change goes through Change, which alters the account in place and stores it. The
 * answer is then built from the same account, as a Card for the WordUserService routes and as a
 * shorter reply for those made by Save. Profile queries work for accounts and computer players
 * alike, each with a Describe of its own.
 */
using System.Globalization;
using Messages;
using wordmsg;
using wordmsg.profile;
using wordmsg.user;

namespace Lobby;

/// <summary>How players look and what others see of them.</summary>
sealed class Profiles(Lobby lobby) : Feature
{
    /// <summary>More than the game's editor takes: it draws some names itself.</summary>
    const int LongestName = 30;

    /// <summary>Looked at first, because counting the letters of a long text takes much memory.</summary>
    const int MostCharacters = 100;

    public override void Serve()
    {
        Answer<UpdateLangReq, QueryResp>("api/WordUserService/UpdateNickName", Rename);
        // This request sets all three pairs at once. The three routes below that share a request
        // type each take just one pair from theirs and leave the other two as they were.
        Answer<wordmsg.user.UpdateAvatarReq, QueryResp>("api/WordUserService/UpdateAvatar", (player, asked) => Card(Change(player, info =>
        {
            (info.avatarType, info.avatar) = (asked.avatarType, asked.avatar);
            (info.avatarFrameType, info.avatarFrame) = (asked.avatarFrameType, asked.avatarFrame);
            (info.nameFacadeType, info.nameFacade) = (asked.nameFacadeType, asked.nameFacade);
        })));
        Save<UpdateAvatarReq>("saveAvatar", (info, asked) => (info.avatarType, info.avatar) = (asked.avatarType, asked.avatar));
        Save<UpdateAvatarReq>("saveAvatarFrame", (info, asked) => (info.avatarFrameType, info.avatarFrame) = (asked.avatarFrameType, asked.avatarFrame));
        Save<UpdateAvatarReq>("saveNameFace", (info, asked) => (info.nameFacadeType, info.nameFacade) = (asked.nameFacadeType, asked.nameFacade));
        Save<UpdateBadgeReq>("saveBadge", (info, asked) => (info.badgeType, info.badge) = (asked.badgeType, asked.badge));
        Save<ChangeLanguageReq>("changeLanguage", (info, asked) => info.language = asked.language);
        // The game sends whether it wants notices, and the account keeps the opposite. Silent
        // belongs to the account and not to its info, so the argument is ignored.
        Answer<wordmsg.user.ChangeNoticeReq, QueryResp>("api/WordUserService/ChangeNotice", (player, asked) => Card(Change(player, _ => player.Silent = !asked.push)));
        // Outside accounts have no pictures here.
        Answer<VoidRequest, FbAvatarReply>("api/UserService/fbAvatar", (_, _) => new());
        Answer<UserProfileQueryRequest, UserProfileQueryResponse>("api/WordUserService/ProfileQuery", (_, asked) => new() { result = Describe(asked.targetUserId) });
    }

    /// <summary>
    /// Registers a route whose change needs only the info and the request. Answers that need the
    /// account or can refuse are registered directly.
    /// </summary>
    void Save<TRequest>(string route, Action<LoginInfo, TRequest> change) where TRequest : class, ProtoBuf.IExtensible, new() =>
        Answer<TRequest, QueryReply>("api/UserService/" + route, (player, asked) =>
        {
            var info = Change(player, info => change(info, asked));
            return new() { result = new() { userId = info.userId, nickName = info.nickName, language = info.language } };
        });

    /// <summary>
    /// Every change of an account in this class has to come through here: one made to the info
    /// alone would not be put into the store.
    /// </summary>
    LoginInfo Change(Account player, Action<LoginInfo> change)
    {
        change(player.Info);
        lobby.Store.Put(player.Id, player);
        return player.Info;
    }

    QueryResp Rename(Account player, UpdateLangReq asked)
    {
        // Letters are counted as a reader sees them: an emoji of a family joined from three people
        // is 8 characters but one letter. The cheap check of the length has to stay first. An
        // empty name is refused as well, because All is true when there is nothing to look at.
        if (asked.nickName.Length > MostCharacters || new StringInfo(asked.nickName).LengthInTextElements > LongestName
            || asked.nickName.All(static letter => char.IsWhiteSpace(letter) || char.IsControl(letter)))
            throw new Refusal(ErrorCode.NameRefused, "No name looks like this");
        return Card(Change(player, info => info.nickName = asked.nickName));
    }

    static QueryResp Card(LoginInfo info) => new()
    {
        userInfo = new()
        {
            userId = info.userId, prettyId = info.showId, nickName = info.nickName, language = info.language, area = info.area,
            avatar = info.avatar, avatarType = info.avatarType, lastLoginTime = info.lastLoginTime,
        },
    };

    // --- What others see

    UserProfileDisplayInfo Describe(long id)
    {
        // Computer players are looked up first, then accounts. A number that belongs to neither is
        // refused, and no empty profile is sent.
        if (lobby.Players.Find(id) is { } computer) return Describe(computer);
        if (lobby.Get<Accounts>().Find(id) is not { Info: var info } player) throw new Refusal((int)HttpCode.UserQueryError, "Nobody has this number");
        var owned = lobby.Get<Archives>().Of(player);
        // A player who has no levels stored yet, or none with data, is shown with level 0 and
        // streak 0.
        return new()
        {
            nickname = info.nickName, registerTime = info.createTime, avatarType = info.avatarType, avatar = info.avatar,
            avatarFrameType = info.avatarFrameType, avatarFrame = info.avatarFrame,
            nameFacadeType = info.nameFacadeType, nameFacade = info.nameFacade, badgeType = info.badgeType, badge = info.badge,
            currentLevel = owned.Levels?.data?.level ?? 0, winStreakTopCount = owned.Levels?.data?.max_streak ?? 0, firstTryWinCount = owned.FirstTries,
        };
    }

    /// <summary>
    /// Everything that grows is worked out from the present time, and nothing is read from the
    /// store. Frame, name facade and badge keep the defaults of the message.
    /// </summary>
    UserProfileDisplayInfo Describe(ComputerPlayer player)
    {
        var level = player.LevelAt(lobby.Now);
        // The level shown is one below that of LevelAt: at 12 it shows 11.
        return new()
        {
            nickname = player.Name, registerTime = player.Start, avatarType = AvatarType.BUILT_IN, avatar = player.Portrait,
            currentLevel = level - 1, firstTryWinCount = player.FirstTriesAt(lobby.Now), winStreakTopCount = player.StreakAt(lobby.Now),
        };
    }
}
