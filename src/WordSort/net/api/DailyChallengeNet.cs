/*
 * Asks for the daily challenge without a message. The route ends in "userDesigner", and the reply
 * is a GetCfgResp.
 */
using wordmsg.game;
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>The daily challenge.</summary>
public static class DailyChallengeNet
{
    public static string Api_DailyChallengeData => At("api/DailyChallengeService/userDesigner");

    public static Promise<GetCfgResp> QueryDailyChallenge() => LobbyClient.Request<GetCfgResp>(null, Api_DailyChallengeData);
}
