/*
 * Lets other code offer one activity per kind, and lets players see it, join it and report their
 * progress. What is offered is held in memory, while each player's standings are in the store
 * under the activity's number. A player has to pass through Start first: it creates the record
 * that Tell shows and that Keep updates.
 */
using wordmsg;

namespace Lobby;

/// <summary>Activities without a service of their own. There are none but those that somebody offers.</summary>
public sealed class SharedActivities(Lobby lobby) : Feature
{
    /// <summary>How a player stands, under the activity's number.</summary>
    sealed class Standings
    {
        public Dictionary<long, ActivityUserRecord> Of { get; set; } = [];
    }

    /// <summary>
    /// Lost when the lobby ends, so Offer has to be called again after each start.
    /// </summary>
    readonly Dictionary<ActivityCfgType, ActivityInfo> offered = [];

    public override void Serve()
    {
        Answer<UserActivityReq, UserActivityResponse>("api/ActivityService/userActivity", Tell);
        Answer<ActivityReq, ActivityStartResponse>("api/ActivityService/start", Start);
        Answer<SyncRewardReq, VoidResponse>("api/ActivityService/syncReward", Keep);
    }

    /// <param name="activity">null = it is over</param>
    public void Offer(ActivityCfgType kind, ActivityInfo? activity)
    {
        // Only the offer goes; the standings of those who joined stay in the store.
        if (activity == null) offered.Remove(kind);
        else offered[kind] = activity;
    }

    Standings Of(Account player) => lobby.Store.Find<Standings>(player.Id) ?? new();

    UserActivityResponse Tell(Account player, UserActivityReq asked)
    {
        // With nothing offered for this kind the reply has no result, which is no refusal.
        if (offered.GetValueOrDefault(asked.activityType) is not { } activity) return new();
        var told = new UserActivityInfo { activityInfo = activity, accessDetailTime = lobby.Now };
        if (Of(player).Of.GetValueOrDefault(activity.activityId) is { } own) told.record.Add(own);
        told.hasRecord = told.record.Count > 0;
        return new() { result = told };
    }

    /// <summary>Who joins twice is there already, and gets nothing more.</summary>
    ActivityStartResponse Start(Account player, ActivityReq asked)
    {
        var (activity, standings, reply) = (Find(asked.activityType, asked.activityId), Of(player), new ActivityStartResponse());
        // A new record is stored before the gifts are named. If there is one already, the reply
        // stays empty and nothing is written.
        if (!standings.Of.TryAdd(activity.activityId, new() { userId = player.Id, userName = player.Info.nickName, index = 1 })) return reply;
        lobby.Store.Put(player.Id, standings);
        // The gifts are only told to the game here; nothing is added to what the lobby keeps of
        // the player.
        reply.result.AddRange(activity.startReward.Select(static gift => new UserRewardInfo { rewardId = gift.rewardId, goodsId = gift.goodsId, goodsNum = gift.goodsNum, duration = gift.duration }));
        return reply;
    }

    VoidResponse Keep(Account player, SyncRewardReq asked)
    {
        // Looks at the standings and not at the offers, so progress is still taken after an
        // activity was withdrawn, as long as the player had joined it.
        var standings = Of(player);
        // Of what is over nothing is kept: the game would send it for ever.
        if (!standings.Of.TryGetValue(asked.activityId, out var own) || own.received != 0) return new();
        (own.currentNum, own.winStreak, own.received) = (asked.collectNum, asked.winStreak, asked.isClosed ? 1 : 0);
        // Adds only numbers that aren't there yet, each once: with 1 and 2 known, a report of 2, 3
        // and 3 adds one 3.
        own.rewardId.AddRange(asked.reward.Select(static reward => reward.rewardId).Except(own.rewardId.ToArray()));
        lobby.Store.Put(player.Id, standings);
        return new();
    }

    /// <summary>
    /// Kind and number must both fit, so a request for an earlier activity of the same kind is
    /// refused.
    /// </summary>
    ActivityInfo Find(ActivityCfgType kind, long id) =>
        offered.GetValueOrDefault(kind) is { } activity && activity.activityId == id ? activity : throw new Refusal((int)HttpCode.ParamsError, "There is no such activity");
}
