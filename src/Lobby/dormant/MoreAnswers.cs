/*
 * Answers the domain and extension queries with empty results, keeps the badges that a player
 * claims, and shows the final ranking of a season. Badges lie in the store as one record under the
 * player's number. The ranking goes to ShowFinal in Seasons, which relies on that class's other
 * methods to find, rank and show the season.
 */
using wordmsg;
using wordmsg.activity;
using wordmsg.user;

namespace Lobby;

/// <summary>Badges that a player has won without the lobby.</summary>
sealed record WonBadges(List<UserBadgeInfo> Badges);

/// <summary>What games could ask besides.</summary>
sealed class MoreAnswers(Lobby lobby) : Feature
{
    public override void Serve()
    {
        // All servers are this one, which the game knows.
        AnswerAll<GetDomainReq, GetDomainResp>("api/WordUserService/GetDomain", static _ => new());
        Answer<VoidRequest, GameExtendQueryResponse>("api/GameInitService/queryExtend", static (_, _) => new() { result = new() });
        Answer<ClaimUserBadgeRequest, VoidResponse>("api/UserBadgeService/claim", Claim);
        Answer<WinSteakRankFinalPageReq, WinSteakRankFinalPageResponse>("api/WordWinningService/WinSteakRankFinalPage", (player, asked) => lobby.Get<Seasons>().ShowFinal(player, asked));
    }

    /// <summary>Each once, and only for oneself.</summary>
    VoidResponse Claim(Account player, ClaimUserBadgeRequest asked)
    {
        if (asked.userId != player.Id) throw new Refusal((int)HttpCode.ParamsError, "Badges are for who has won them");
        var own = lobby.Store.Find<WonBadges>(player.Id) ?? new([]);
        // Only the badge number is compared, so the entry kept first wins. With 3 known, a claim
        // of 3, 4 and 4 adds a single 4, because the list grows while the loop looks into it.
        foreach (var badge in asked.badgeInfo)
            if (!own.Badges.Exists(known => known.badge == badge.badge)) own.Badges.Add(badge);
        lobby.Store.Put(player.Id, own);
        return new();
    }
}

sealed partial class Seasons
{
    /// <summary>How a season has ended.</summary>
    internal WinSteakRankFinalPageResponse ShowFinal(Account player, WinSteakRankFinalPageReq asked)
    {
        var season = Find(asked.activityId);
        if (!IsOver(season)) throw new Refusal((int)HttpCode.ActivityWinSteakQueryError, "The season isn't over");
        // Show answers with another message type, so its result and page details are carried over.
        var told = Show(player, RaceOf(season), Rank(season), new() { page = asked.page, activityId = asked.activityId });
        return new() { result = told.result, pageInfo = told.pageInfo };
    }
}
