using System.Globalization;
using wordmsg;
using wordmsg.game;
using wordmsg.user;

namespace Lobby;

/// <summary>What a player owns and has reached, as his game sent it last.</summary>
public sealed class Belongings
{
    public GameLevelArchive? Levels { get; set; }
    public DailyLevelArchive? Days { get; set; }
    public PropArchive? Props { get; set; }

    /// <summary>Taken from the day's tower.</summary>
    public DailyADArchive? Gifts { get; set; }

    /// <summary>Levels won without a loss before.</summary>
    public int FirstTries { get; set; }

    /// <summary>When the lobby learned of the last level, in milliseconds since 1970.</summary>
    public long LevelSince { get; set; }
}

/// <summary>Keeps a second copy of what players own. They get it back with each sign-in.</summary>
public sealed class Archives(Lobby lobby) : Feature
{
    public override void Serve()
    {
        Answer<UploadGameLevelReq, UploadGameLevelResp>("api/WordGameService/UploadGameLevel", (player, asked) => Keep(player, owned =>
        {
            var before = owned.Levels?.data ?? new();
            owned.Levels = Newer(asked.archive, owned.Levels);
            owned.FirstTries += CountFirstTries(before, owned.Levels.data!);
            if (owned.Levels.data!.level != before.level) owned.LevelSince = lobby.Now;
        }, new UploadGameLevelResp()));
        Answer<UploadDailyLevelReq, UploadDailyLevelResp>("api/WordGameService/UploadDailyLevel", (player, asked) =>
            Keep(player, owned => owned.Days = Newer(asked.archive, owned.Days), new UploadDailyLevelResp()));
        Answer<UploadPropAssetsReq, UploadPropAssetsResp>("api/WordAssetsService/UploadPropAssets", (player, asked) =>
            Keep(player, owned => owned.Props = Newer(asked.archive, owned.Props), new UploadPropAssetsResp()));
    }

    public Belongings Of(Account player) => lobby.Store.Find<Belongings>(player.Id) ?? new();

    /// <summary>Of everybody who has played.</summary>
    internal IEnumerable<(Account Player, Belongings Owned)> All() =>
        from kept in lobby.Store.All<Belongings>()
        let player = lobby.Get<Accounts>().Find(long.Parse(kept.Key, CultureInfo.InvariantCulture))
        where player != null
        select (player, kept.Record);

    internal TReply Keep<TReply>(Account player, Action<Belongings> change, TReply reply)
    {
        var owned = Of(player);
        change(owned);
        lobby.Store.Put(player.Id, owned);
        return reply;
    }

    internal static T Newer<T>(T? sent, T? kept) where T : class, IArchive =>
        sent is not { IsEmpty: false } ? throw new Refusal((int)HttpCode.ParamsError, "An empty archive")
        : sent.version < kept?.version ? throw new Refusal((int)HttpCode.ArchiveIdError, "Older than what is kept")
        : sent;

    /// <summary>The game counts levels and losses, but not which levels took more than one try.</summary>
    static int CountFirstTries(GameLevel before, GameLevel now)
    {
        var lostBefore = before.straight_fail_count > 0 ? 1 : 0;
        return Math.Max(0, now.level - before.level - (now.failure_count - before.failure_count) - lostBefore);
    }
}
