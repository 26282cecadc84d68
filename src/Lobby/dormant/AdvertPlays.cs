namespace Lobby;

/// <summary>The adverts that a player has seen on one day, by their places.</summary>
sealed record AdvertDay(long Day, Dictionary<AdModule, int> Plays);

/// <summary>Counts the adverts of each player's day.</summary>
sealed class AdvertPlays(Lobby lobby) : Feature
{
    public override void Serve()
    {
        Answer<PlayAdRequest, QueryAdPlayResponse>("api/AdService/queryAdPlayCount", (player, asked) =>
        {
            var reply = new QueryAdPlayResponse();
            reply.result.AddRange(Today(player).Plays.Where(played => asked.adModule is AdModule.AD_MODULE_UNKNOWN || asked.adModule == played.Key)
                .Select(played => new PlayAdInfo { adModule = played.Key, count = played.Value }));
            return reply;
        });
        Answer<PlayAdRequest, VoidResponse>("api/AdService/addPlayAd", (player, asked) =>
        {
            var today = Today(player);
            today.Plays[asked.adModule] = today.Plays.GetValueOrDefault(asked.adModule) + 1;
            lobby.Store.Put(player.Id, today);
            return new();
        });
        // What it has paid is in the player's archives.
        Answer<SyncRewardRequest, VoidResponse>("api/AdRewardService/syncReward", (_, _) => new());
    }

    AdvertDay Today(Account player)
    {
        var day = lobby.Now / ComputerPlayers.Day;
        return lobby.Store.Find<AdvertDay>(player.Id) is { } known && known.Day == day ? known : new(day, []);
    }
}
