using wordmsg.activity;

namespace WordSort;

/// <summary>Who of the other players is left. It follows from the climb alone, so that every look, now and after a restart, finds the same.</summary>
public static class DesignerField
{
    /// <summary>Levels above it are those that come again when all are passed.</summary>
    const int RoundLvTag = 100_000;

    /// <summary>Players who go before the first share of them is taken; later it is one.</summary>
    const int FirstFailNum = 7;

    const float Usual = 0.8f;

    /// <param name="players">at the start</param>
    /// <param name="levels">won</param>
    /// <returns>with the player, so at least 1</returns>
    public static int RemainingPlayers(DesignerUserRecord record, int players, int levels)
    {
        for (var stage = 0; stage < levels; stage++)
        {
            var share = stage < record.passLevel.Count ? ShareAfter(record.passLevel[stage], SeedOf(record)) : Usual;
            players = Math.Max(1, (int)MathF.Ceiling(share * (players - (stage == 0 ? FirstFailNum : 1))));
        }
        return players;
    }

    /// <summary>The others, all faces that there are before any of them comes again.</summary>
    public static DesignerUserRecord[] OthersOf(IEnumerable<DesignerUserRecord> field) =>
        [.. field.Where(player => player.userId != UserMgr.Instance.UserId).GroupBy(player => player.avatar).SelectMany(alike => alike.Index()).OrderBy(each => each.Index).Select(each => each.Item)];

    /// <summary>Each one's part of the gold, in whole tens.</summary>
    public static int ShareOf(int pool, int players) => (int)MathF.Ceiling(pool / 10f / players) * 10;

    /// <summary>The seconds of its deadline.</summary>
    public static int SeedOf(DesignerUserRecord record) => (int)(record.finishedTime / 1000 % 10_000_000);

    /// <summary>Every fifth level is harder, and every tenth but one is hardest; few fail at a round one.</summary>
    static float ShareAfter(int level, int seed)
    {
        if (level % 10 != 0) return RandomOffset(seed + level, 0.05f, (level % 10) switch { 9 => 0.4f, 5 => 0.5f, _ => 0.77f });
        var round = level <= 300 ? level % 20 : level <= RoundLvTag ? level % 50 : (level - RoundLvTag) % 100;
        return round == 0 ? 1 : Usual;
    }

    /// <summary>A number near the centre, off it by less than the range.</summary>
    static float RandomOffset(int seed, float range, float center)
    {
        var dice = new RandomSeed(seed);
        var offset = dice.Draw(1, (int)(range * 10_000)) / 10_000f;
        return dice.Draw(0, 2) == 1 ? center + offset : center - offset;
    }
}
