using wordmsg.user;

namespace Lobby;

/// <summary>What each player has taken from the tower of gifts, and what the game's records call the places where it offers adverts.</summary>
sealed class Adverts(Lobby lobby) : Feature
{
    const int Steps = 1, Items = 3;

    public override void Serve()
    {
        Answer<VoidRequest, GetDailyADResp>("api/WordUserService/GetUserDailyAD", (player, _) => new() { archive = lobby.Get<Archives>().Of(player).Gifts });
        Answer<UploadDailyADReq, UploadDailyADResp>("api/WordUserService/UploadDailyAD", (player, asked) =>
            lobby.Get<Archives>().Keep(player, owned => owned.Gifts = Archives.Newer(asked.archive, owned.Gifts), new UploadDailyADResp()));
        // Everybody gets the same adverts.
        Answer<LabelRequest, LabelResponse>("api/UserLabelService/queryUserLabel", (_, _) => new());
        Answer<QueryAdRequest, QueryAdTypeResponse>("api/AdService/queryAdConfig", (_, asked) => Describe(asked.adModule));
    }

    /// <param name="place">unknown = all of them</param>
    static QueryAdTypeResponse Describe(AdModule place)
    {
        var reply = new QueryAdTypeResponse();
        AdInfo[] all =
        [
            Place(AdModule.AD_MODULE_CONTINUE_STEP, "Keep going", 0, 3, Steps, "2"),
            Place(AdModule.AD_MODULE_RECOVER_ENERGY, "Lives", 0, 3, Items, Each(3, 1002, 1)),
            Place(AdModule.AD_MODULE_ADS_TOWER, "Bonus gifts", 8, 5, Items, Each(5, 6001, 1)),
        ];
        reply.result.AddRange(all.Where(info => place == AdModule.AD_MODULE_UNKNOWN || info.adModule == place));
        return reply;
    }

    static AdInfo Place(AdModule place, string name, int level, int count, int reward, string value) => new()
    {
        adModule = place, name = name, level = level, adCount = count, adRewardType = reward, adRewardValue = value,
        totalSwitch = true, androidSwitch = true, iosSwitch = true,
    };

    /// <summary>The same for each advert of a day.</summary>
    static string Each(int adverts, int goods, int count) =>
        $"[{string.Join(",", Enumerable.Range(0, adverts).Select(advert => $$"""{"Level":{{advert}},"GoodId":{{goods}},"GoodNum":{{count}}}"""))}]";
}
