namespace Lobby;

/// <summary>What a player thinks of the game.</summary>
/// <param name="Given">every answer with its comment, the oldest first</param>
sealed record PlayerRating(UserAppRatingInfo Info, List<UserAppRatingCommentRequest> Given);

/// <summary>Keeps the ratings that players give the game. It has nobody asked for one.</summary>
sealed class Rating(Lobby lobby) : Feature
{
    const int KnownAlready = 180004;

    public override void Serve()
    {
        Answer<VoidRequest, AppRatingQueryResponse>("api/AppRatingService/query", (_, _) => new() { result = new() { open = false, redirectStar = 5 } });
        Answer<VoidRequest, UserAppRatingQueryResponse>("api/AppRatingService/queryUser", (player, _) => new() { result = Of(player).Info });
        Answer<UserAppRatingUploadScheduleRequest, VoidResponse>("api/AppRatingService/uploadSchedule", (player, asked) =>
        {
            var rating = Of(player);
            rating.Info.schedule.Clear();
            rating.Info.schedule.AddRange(asked.schedule);
            lobby.Store.Put(player.Id, rating);
            return new();
        });
        Answer<UserAppRatingCommentRequest, VoidResponse>("api/AppRatingService/comment", Keep);
    }

    internal PlayerRating Of(Account player) => lobby.Store.Find<PlayerRating>(player.Id) ?? new(new(), []);

    VoidResponse Keep(Account player, UserAppRatingCommentRequest asked)
    {
        var rating = Of(player);
        // Its answer was lost, or a later one has overtaken it.
        if (asked.lastTotalCount < rating.Info.totalCount) throw new Refusal(KnownAlready, "This rating is known");
        (rating.Info.star, rating.Info.totalCount, rating.Info.operateTime) = (asked.star, asked.lastTotalCount + 1, asked.operateTime);
        rating.Given.Add(asked);
        lobby.Store.Put(player.Id, rating);
        return new();
    }
}
