/*
 * Answers the three config queries with new, empty replies in finished tasks, and only notes a
 * change of language. The level query goes through LobbyClient, which notes the address and
 * returns an empty reply too.
 */
using wordmsg.game;

namespace WordSort;

/// <summary>The lobby's services.</summary>
public static class LobbyApi
{
    public static void ChangeLanguage(ChangeLanguageReq request) => Unavailable.Note("telling the lobby the language");

    public static Task<GetCfgResp> GetCfg() => Task.FromResult(new GetCfgResp());
    public static Task<GetGiftPackResp> GetGiftPackCfg() => Task.FromResult(new GetGiftPackResp());
    public static Task<GetCfgResp> GetActivityCfg() => Task.FromResult(new GetCfgResp());

    public static Task<LevelResourceResp> QueryLevelResource(LevelResourceReq request) =>
        LobbyClient.Request<LevelResourceReq, LevelResourceResp>(request, GameDefine.GetApiBaseUrl() + "api/WordGameService/LevelResource");
}
