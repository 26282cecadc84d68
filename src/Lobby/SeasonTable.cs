using System.Text.Json;

namespace Lobby;

/// <summary>What the game knows of the seasons: when the last, this and the next one begin and end, and what is to be won.</summary>
static class SeasonTable
{
    /// <summary>Its number on the list of activities.</summary>
    public const int Type = 1;

    public const string Name = "WiningStreakRank";

    /// <summary>Like the page that shows the race.</summary>
    const int UnlockLevel = 10;

    const int Coins = 1001, Hint = 2001, Connect = 2002, Pass = 2003;

    /// <summary>Up to which place one gets how many coins, and how many of each tool.</summary>
    static readonly (int Last, int Coins, int Tools)[] prizes = [(1, 600, 3), (3, 400, 2), (10, 200, 1), (50, 100, 0)];

    public static bool HasPrize(int place) => place >= 1 && place <= prizes[^1].Last;

    public static string Write(Season now) => JsonSerializer.Serialize(new
    {
        activityId = Type, unlockLevel = UnlockLevel, previous = Describe(now.Before), current = Describe(now), next = Describe(now.Next),
    });

    static object Describe(Season season) => new
    {
        startTime = season.Start, endTime = season.End, period = season.Number,
        reward = prizes.Select((prize, index) => new
        {
            minIndex = index == 0 ? 1 : prizes[index - 1].Last + 1, maxIndex = prize.Last,
            goods = new { rewardId = index + 1, iconName = $"prize-{index + 1}", goodsInfos = Goods(index) },
        }),
    };

    static IEnumerable<object> Goods(int index)
    {
        var (_, coins, tools) = prizes[index];
        yield return new { rewardId = index + 1, goodsId = Coins, count = coins };
        if (tools == 0) yield break;
        foreach (var tool in new[] { Hint, Connect, Pass }) yield return new { rewardId = index + 1, goodsId = tool, count = tools };
    }
}
