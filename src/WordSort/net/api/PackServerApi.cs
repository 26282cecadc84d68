/*
 * Queries two kinds of pack, setback and recommended. Neither call sends a message, so nothing
 * about the moment is passed on here.
 */
using static WordSort.LobbyClient;
using static WordSort.LobbyRoute;
using static WordSort.PackServerApiDefine;

namespace WordSort;

/// <summary>Packs that are offered at the right moment.</summary>
public static class PackServerApi
{
    public static Promise<SetbackPackQueryResponse> QuerySetbackPack() => Request<SetbackPackQueryResponse>(null, Api_QuerySetbackPack);
    public static Promise<RecommendPackQueryResponse> QueryRecommendPack() => Request<RecommendPackQueryResponse>(null, Api_QueryRecommendPack);
}

/// <summary>
/// Both routes share PackService and differ in the last part.
/// </summary>
public static class PackServerApiDefine
{
    public static string Api_QuerySetbackPack => At("api/PackService/querySetbackPack");
    public static string Api_QueryRecommendPack => At("api/PackService/queryRecommendPack");
}
