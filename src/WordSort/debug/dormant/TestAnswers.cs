/*
 * Builds made-up server answers for the race and the bank. Each builder goes through Only, which
 * runs its factory only while GameDefine.LogEnabled holds and otherwise gives null, so callers
 * must be ready for null. Times are based on Now, the server's time in milliseconds, read anew for
 * each answer.
 */
using wordmsg.activity;
using wordmsg.rank;

namespace WordSort;

/// <summary>Answers of a lobby that there isn't, for people at work on the game; players' builds have none.</summary>
public static class TestAnswers
{
    /// <summary>
    /// Seven days in milliseconds, the unit of Now: 7 * 86,400,000.
    /// </summary>
    const long Week = 604_800_000;

    static long Now => TimeHelper.GetServerTimeMs();

    static T? Only<T>(Func<T> make) where T : class => GameDefine.LogEnabled ? make() : null;

    // --- The race

    public static WinSteakQueryUserIndexResponse? BuildTestIndexResponse() => Only(static () => new WinSteakQueryUserIndexResponse
    {
        success = true, result = new() { index = 99, maxWinSteakNum = 50, activityId = WinSteakActivityMgr.Instance.CurrentPeriodId(), accessDetailTime = Now },
    });

    public static WinSteakConfigUpReceivedResponse? BuildTestConfigUpReceived() => Only(static () => new WinSteakConfigUpReceivedResponse
    {
        success = true, result = new() { hasFinal = true, hasReceived = false, accessDetailTime = Now },
    });

    /// <param name="page">from 1; each has fewer wins</param>
    public static WinSteakRankPageResponse? BuildTestPage(int page, int rows = 28) => Only(() =>
    {
        var told = new WinSteakRankPageResponse { success = true, result = new() { userPageIndex = 1000, accessDetailTime = Now } };
        // On page 2, row 3 gets user 1,000,203, index PageMaxCount + 4 and 670 - 40 - 6 = 624
        // wins. Ids leave room for 100 rows a page; with more, the next page would repeat some of
        // them.
        for (var row = 0; row < rows; row++) told.result.record.Add(new()
        {
            userId = 1_000_000 + page * 100 + row, userName = $"Guest{row}", index = (page - 1) * RankingV2Mgr.PageMaxCount + row + 1, winSteakNum = 670 - 20 * page - 2 * row,
        });
        return told;
    });

    public static PlayerResponse? MakeTestResponse() => Only(static () => new PlayerResponse { success = true });

    // --- The bank

    public static UserGoldBankInfo? TestBankInfo() => Only(static () => new UserGoldBankInfo
    {
        goldBankInfo = new()
        {
            level = 2, configStatus = GoldBankStatus.GOLD_BANK_START, goldMagnification = 4, refreshCycleTime = Now + Week,
            reward = new() { rewardId = 666, productId = 10001, goldMinNum = 7000, goldMaxNum = 12000 },
        },
        record = new() { period = 1 }, hasGuide = true,
    });

    /// <summary>
    /// TestBankInfo asks for the same switch again, but is called only after Only has let this
    /// answer through.
    /// </summary>
    public static UserGoldBankResponse? TestResponse() => Only(static () => new UserGoldBankResponse { success = true, result = TestBankInfo() });
}
