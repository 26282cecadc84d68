/*
 * Checks that custom level events are kept on disk in files of at most ten records, outlast a
 * restart, and leave for the lobby one file per upload.
 */
namespace WordSort.Tests;

public sealed class OfferEventTests
{
    [Fact]
    public void Events_wait_in_files_of_ten_until_a_lobby_takes_them()
    {
        using var kept = new KeptGame();
        kept.SignInAtLobby();
        for (var number = 1; number <= 11; number++) CustomLevelEventTracking.Instance.SaveRecord(CustomLevelEventTracking.NewRecord(number, "offer", "{}"));
        var folder = Assert.Single(Directory.GetDirectories(PathDefine.LevelEventTracking));
        Assert.Equal(2, Directory.GetFiles(folder).Length);
        kept.Restart(time: kept.Game.Time.GetUtcNow().AddSeconds(1));
        kept.SignInAtLobby();
        var events = CustomLevelEventTracking.Instance;
        events.LoadFiles();
        // Record 12 joins record 11 in the file that LoadFiles found half empty, so there is still
        // no third file.
        events.SaveRecord(CustomLevelEventTracking.NewRecord(12, "offer", "{}"));
        Assert.Equal(2, Directory.GetFiles(folder).Length);
        foreach (var left in new[] { 1, 0 })
        {
            // ContinueWith hides a failed upload from Await, so the file count is what shows
            // success: 2, then 1, then 0.
            kept.Await(events.UploadAsync().ContinueWith(_ => true));
            Assert.Equal(left, Directory.GetFiles(folder).Length);
        }
    }
}
