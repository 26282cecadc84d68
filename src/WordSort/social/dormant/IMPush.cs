using System.Text.Json;
using System.Text.Json.Serialization;

namespace WordSort;

/// <summary>What chat messages say: a JSON text for each, and inside it another one with what only its kind has.</summary>
public static class IMPush
{
    public enum MsgHead { GuildChat = 1, MemberChange, GuildHelp, GuildGift, GuildApply, GuildAdopt, GuildPayGift, GuildCard }

    static readonly Dictionary<MsgHead, Func<string, MsgBase?>> kinds = new()
    {
        [MsgHead.GuildChat] = JsonConvertUtils.FromJson<GroupMsg>,
        [MsgHead.MemberChange] = JsonConvertUtils.FromJson<MemberMsg>,
        [MsgHead.GuildHelp] = JsonConvertUtils.FromJson<HelpMsg>,
        [MsgHead.GuildGift] = JsonConvertUtils.FromJson<GiftMsg>,
        [MsgHead.GuildApply] = JsonConvertUtils.FromJson<JoinMsg>,
        [MsgHead.GuildAdopt] = JsonConvertUtils.FromJson<AdoptMsg>,
        [MsgHead.GuildPayGift] = JsonConvertUtils.FromJson<GuildPayGiftMsg>,
        [MsgHead.GuildCard] = JsonConvertUtils.FromJson<AskCardMsg>,
    };

    /// <returns>null for a kind that this game doesn't know</returns>
    /// <exception cref="JsonException">The text is no message of its kind.</exception>
    public static MsgBase? Read(MsgHead head, string text)
    {
        if (!kinds.TryGetValue(head, out var read)) return null;
        var message = read(text) ?? throw new JsonException("A message of nothing");
        message.Init();
        return message;
    }

    /// <summary>For a text with markup of ours: that of players is shown as they typed it.</summary>
    public static string WithoutMarkup(string written) => written.Replace("<", "<\u200b");

    static long Self => UserMgr.Instance.UserId;

    public abstract class MsgBase
    {
        /// <summary>The JSON text of what only this kind has.</summary>
        public string content = "";

        public long guildId;

        /// <summary>No two messages have the same.</summary>
        public string mid = "";

        public long sourceUserId;
        public string sourceUserName = "";
        public int type;

        /// <summary>Milliseconds since 1970.</summary>
        public long msgTime;

        public bool isPassport;
        public string avatar = "";
        public int avatarType;
        public long avatarFrame;
        public int avatarFrameType;
        public long nameFacade;
        public int nameFacadeType;
        public long badge;
        public int badgeType;

        public virtual void Init() { }
        public virtual bool Passport() => false;
        public bool IsMine() => sourceUserId == Self;
    }

    /// <summary>What a player has written; it stands in <see cref="MsgBase.content"/> as it is. Show it in an <see cref="EmojiText"/>.</summary>
    public sealed class GroupMsg : MsgBase;

    public abstract class MsgBase<T> : MsgBase where T : class, new()
    {
        [JsonIgnore] public T Body { get; private set; } = new();

        public override void Init() => Body = JsonConvertUtils.FromJson<T>(content) ?? new();

        /// <summary>The whole message as it is kept.</summary>
        public string ToStoredText()
        {
            content = JsonConvertUtils.ToJson(Body);
            return Uri.EscapeDataString(JsonConvertUtils.ToJson<object>(this));
        }
    }

    // --- Who came and went

    public enum MemberKind { Joined = 1, Left, Removed, Accepted, Withdrawn }

    public sealed class MemberContent
    {
        public string msg = "";
        public MemberKind type;
        public long targetUserId;
        public string targetUserName = "";
    }

    public sealed class MemberMsg : MsgBase<MemberContent>
    {
        const string LucencyPrefix = "<color=#00000000>", lucencySuffix = "</color>";
        const int LongestName = 12, CutName = 6;

        public enum Part { All, Names, Words }

        public string DisplayName(long userId) => userId == sourceUserId && IsMine() ? UserMgr.Instance.GetNickname() : sourceUserName;

        /// <summary>What happened, in the player's language; empty where there is nothing to tell.</summary>
        /// <param name="seen">the rest keeps its room, so that two texts in one place can have a look each</param>
        public string Line(Part seen = Part.All)
        {
            var key = Body.type switch
            {
                MemberKind.Joined => "im_joined_club",
                MemberKind.Left => "im_leave_club",
                MemberKind.Removed => "im_kicked_club",
                MemberKind.Accepted => "im_accepted_club",
                _ => "",
            };
            if (key == "") return "";
            var line = LangMgr.Instance.GetUIText(key, Name(DisplayName(sourceUserId)), Name(Body.targetUserName));
            return seen == Part.Names ? LucencyPrefix + line + lucencySuffix : line;

            string Name(string name)
            {
                var shown = WithoutMarkup(name.Length > LongestName ? name[..CutName] + "..." : name);
                return seen switch
                {
                    Part.Names => lucencySuffix + shown + LucencyPrefix,
                    Part.Words => LucencyPrefix + shown + lucencySuffix,
                    _ => shown,
                };
            }
        }
    }

    // --- Help

    public enum HelpKind { Request = 1, Progress, Removed }

    public sealed class HelpContent
    {
        public HelpKind helpType;
        public long helpId;

        /// <summary>Who asks for it.</summary>
        public long userId;

        public int helpedCount, maxHelpCount;
        public bool passport;
        public List<long>? helpedUserIds;
    }

    public sealed class HelpMsg : MsgBase<HelpContent>
    {
        const int UsualHelp = 5;

        [JsonIgnore] public bool IsClicked { get; set; }

        /// <summary>Made here, and not known to the lobby yet.</summary>
        [JsonIgnore] public bool isFakeHelp { get; private set; }

        public override bool Passport() => Body.passport;

        public int HelpedCount() => Body.helpedUserIds == null ? 0 : Body.helpedCount + (IMMgr.Instance.HasHelped(Body.helpId) ? 1 : 0);
        public bool IsFull() => HelpedCount() >= Body.maxHelpCount;
        public float Progress() => (float)HelpedCount() / Math.Max(1, Body.maxHelpCount);
        public bool IsRequester(long userId) => Body.userId == userId;
        public bool IsMyRequest() => IsRequester(Self);
        public bool IsMineOrAnswered() => IsMine() || Body.helpedUserIds?.Contains(Self) == true;

        public void AddHelper(long userId)
        {
            var helpers = Body.helpedUserIds ??= [];
            if (helpers.Contains(userId)) return;
            helpers.Add(userId);
            Body.helpedCount++;
        }

        /// <summary>Nobody helps himself.</summary>
        public void MergeProgress(HelpContent news)
        {
            Body.helpedUserIds = [.. (Body.helpedUserIds ?? []).Union(news.helpedUserIds ?? []).Where(helper => !IsRequester(helper))];
            Body.helpedCount = news.helpedCount;
        }

        public static HelpMsg CreateOwnRequest()
        {
            var now = TimeHelper.GetServerTimeMs();
            var made = new HelpMsg { sourceUserId = Self, sourceUserName = UserMgr.Instance.GetNickname(), type = (int)MsgHead.GuildHelp, msgTime = now, isFakeHelp = true };
            (made.Body.helpId, made.Body.helpType, made.Body.userId, made.Body.maxHelpCount) = (now, HelpKind.Request, Self, UsualHelp);
            return made;
        }
    }

    // --- Gifts

    public class GiftContent
    {
        /// <summary>A text for a guild's gift, a number for a bought one.</summary>
        public string giftId = "";

        public long createUserId, guildId;

        /// <summary>1 a new gift, 2 somebody has taken his share.</summary>
        public int type;

        public List<long>? receiveUserIds;

        /// <summary>Milliseconds since 1970; 0 = never.</summary>
        public long expireTime;
    }

    public abstract class GiftMsg<T> : MsgBase<T>, IGift where T : GiftContent, new()
    {
        [JsonIgnore] public GiftContent Gift => Body;

        public bool HasReceived() => Body.receiveUserIds?.Contains(Self) == true;

        public void AddReceiver(long userId)
        {
            var receivers = Body.receiveUserIds ??= [];
            if (!receivers.Contains(userId)) receivers.Add(userId);
        }
    }

    public interface IGift
    {
        GiftContent Gift { get; }
        bool HasReceived();
        void AddReceiver(long userId);
        string ToStoredText();
    }

    public sealed class GiftMsg : GiftMsg<GiftContent>;

    public sealed class GoodsInfoMsg
    {
        public long goodsId;
        public int goodsNum, duration;
    }

    public sealed class GuildPayGiftContent : GiftContent
    {
        public List<GoodsInfoMsg> goods = [];
        public int gearPosition;
    }

    public sealed class GuildPayGiftMsg : GiftMsg<GuildPayGiftContent>;

    // --- Applications and invitations

    public enum JoinKind { Application = 1, Handled, Removed }

    public sealed class JoinContent
    {
        public JoinKind type;
    }

    public sealed class JoinMsg : MsgBase<JoinContent>
    {
        /// <summary>Seconds since 1970; 0 = never.</summary>
        public long msgExpireTime;

        public long targetUserId;
    }

    public sealed class InviteContent
    {
        const int Completed = 2;

        public int type;
        public long businessId, activityId, cardId, seasonId;

        /// <summary>Milliseconds since 1970; below 1 = never.</summary>
        public long expireTime;

        public bool IsCompleted() => type == Completed;
    }

    /// <summary>Asks others for something until it is done or too late.</summary>
    public abstract class InviteMsg : MsgBase<InviteContent>
    {
        public long targetUserId;

        /// <summary>The player has said yes.</summary>
        [JsonIgnore] public bool IsAnswered { get; set; }
    }

    public sealed class AdoptMsg : InviteMsg;
    public sealed class AskCardMsg : InviteMsg;
}
