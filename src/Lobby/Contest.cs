using Messages;
using wordmsg;
using wordmsg.activity;

namespace Lobby;

/// <summary>The last climb of a player in the design contest.</summary>
public sealed class Climb
{
    /// <summary>In milliseconds since 1970; 0 before the first one.</summary>
    public long SignedUp { get; set; }

    /// <summary>The computer players in the field.</summary>
    public long[] Others { get; set; } = [];

    /// <summary>The numbers of the levels won, in their order.</summary>
    public List<int> Levels { get; set; } = [];

    /// <summary>Levels won.</summary>
    public int Steps { get; set; }

    public bool IsLost { get; set; }

    /// <summary>The player has seen its end, or taken the share.</summary>
    public bool IsClosed { get; set; }

    /// <summary>The game's count of its changes, as it was told last. It outlives the climb: the game takes no field with a lower one.</summary>
    public long Version { get; set; }
}

/// <summary>
/// The design contest: who wins seven levels in a row before the day is over shares the gold with those who are left. The game plays it alone
/// and reports how far it is; who of the others is left follows there from the levels won.
/// </summary>
public sealed class Contest(Lobby lobby) : Feature
{
    const int Players = 100;

    /// <summary>There is only this one.</summary>
    const int Period = 1;

    /// <summary>To be raised with each change of the table.</summary>
    const long TableVersion = 1;

    // A share is 60 to 270 coins, on average 125: as much as the seven levels bring.
    static readonly string table = $$"""
        { "id": 1, "sMOnstate": true, "sMLevel": 12, "startTime": 0, "endTime": 0, "period": {{Period}}, "peopleNum": {{Players}}, "levelCount": 7,
          "reward": { "rewardId": 1, "goodsInfos": [ { "rewardId": 1, "goodsId": 1001, "count": 800 } ] } }
        """;

    public override void Serve()
    {
        lobby.Get<Files>().Publish(TableList.Activities, (int)ActivityCfgType.ActivityDesigner, "Designer", () => (TableVersion, table));
        Answer<DesignerStartReq, CommonResp>("api/WordDesignerService/DesignerStart", (player, _) => Start(player));
        Answer<UserDesignerReq, UserDesignerResponse>("api/WordDesignerService/UserDesigner", (player, _) => new() { result = Describe(player) });
        Answer<SyncDesignerRewardReq, VoidResponse>("api/WordDesignerService/SyncDesignerReward", Take);
    }

    Climb Of(Account player)
    {
        var climb = lobby.Store.Find<Climb>(player.Id) ?? new();
        if (Season.IsBeyondTomorrow(climb.SignedUp, lobby.Now))
        {
            climb.SignedUp = lobby.Now;
            lobby.Store.Put(player.Id, climb);
        }
        return climb;
    }

    /// <summary>The game has a climb until it has told of its end, however late.</summary>
    static bool IsOpen(Climb climb) => climb is { SignedUp: > 0, IsLost: false, IsClosed: false };

    bool IsDayOver(Climb climb) => lobby.Now >= EndOf(climb);

    CommonResp Start(Account player)
    {
        var last = Of(player);
        // The answer to the first request was lost.
        if (IsOpen(last)) return new();
        if (last.IsClosed && !IsDayOver(last)) throw new Refusal(ErrorCode.ContestOver, "One share a day");
        var field = lobby.Players.At(lobby.Now).Select(other => other.Id).ToArray();
        Random.Shared.Shuffle(field);
        lobby.Store.Put(player.Id, new Climb { SignedUp = lobby.Now, Others = field[..(Players - 1)], Version = last.Version });
        return new();
    }

    VoidResponse Take(Account player, SyncDesignerRewardReq told)
    {
        var climb = Of(player);
        // Two reports may be under way, and the older one arrive last.
        if (told.version <= climb.Version) return new();
        climb.Version = told.version;
        if (IsOpen(climb))
        {
            (climb.IsLost, climb.IsClosed) = (told.isFail, told.isClosed);
            if (!told.isFail) (climb.Steps, climb.Levels) = (told.collectNum, told.passLevel);
        }
        lobby.Store.Put(player.Id, climb);
        return new();
    }

    UserDesignerInfo Describe(Account player)
    {
        var climb = Of(player);
        // An empty answer would end the player's rest after a lost climb.
        if (!IsOpen(climb) && (!climb.IsClosed || IsDayOver(climb))) throw new Refusal(ErrorCode.ContestNotJoined, "The player is in no contest");
        var info = player.Info;
        var reply = new UserDesignerInfo { accessDetailTime = lobby.Now, version = climb.Version };
        reply.record.Add(new()
        {
            userId = player.Id, userName = info.nickName, avatarType = info.avatarType, avatar = info.avatar,
            avatarFrameType = info.avatarFrameType, avatarFrame = info.avatarFrame, nameFacadeType = info.nameFacadeType, nameFacade = info.nameFacade,
            currentNum = climb.Steps, passLevel = climb.Levels, received = climb.IsClosed ? 1 : 0,
            period = Period, signUpTime = climb.SignedUp, finishedTime = EndOf(climb),
        });
        reply.record.AddRange(climb.Others.Select(lobby.Players.Find).OfType<ComputerPlayer>().Select(other => new DesignerUserRecord
        {
            userId = other.Id, userName = other.Name, avatarType = AvatarType.BUILT_IN, avatar = other.Portrait,
            period = Period, signUpTime = climb.SignedUp, finishedTime = EndOf(climb),
        }));
        return reply;
    }

    /// <summary>The next midnight of the server.</summary>
    static long EndOf(Climb climb) => Season.DayStart(climb.SignedUp) + ComputerPlayers.Day;
}
