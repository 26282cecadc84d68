/*
 * Checks that changes to the player's record outlast Kill and that reading it again makes no new
 * one.
 */
namespace WordSort.Tests;

public sealed partial class WordMatchGameTests
{
    // --- The player

    [Fact]
    public void The_players_record_is_made_once()
    {
        var start = WordPlayerDataMgr.Instance.GetPlayerData().startTime;
        WordPlayerDataMgr.Instance.ToggleSound();
        WordPlayerDataMgr.Instance.AddMedal(7);
        Kill();
        var record = WordPlayerDataMgr.Instance.GetPlayerData();
        // One toggle leaves sound at 0.
        Assert.Equal((start, 0, 12), (record.startTime, record.sound, record.dailyDayCount.Count));
        Assert.Equal([7], record.MedalCounts);
    }
}
